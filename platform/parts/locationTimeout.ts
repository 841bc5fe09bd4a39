/** Neither the phone nor a browser whose question is unanswered gives up by itself. */
export const withTimeout = <Result>(locating: Promise<Result>, timeout: number) =>
  new Promise<Result | { status: 'timedOut' }>((resolve, reject) => {
    const timer = setTimeout(() => resolve({ status: 'timedOut' }), timeout);
    locating.then(resolve, reject).finally(() => clearTimeout(timer));
  });
