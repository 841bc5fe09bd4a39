/** For work that may never end, as when a browser's question is ignored: gives `fallback` after `timeout` ms. */
export const withTimeout = <Result>(work: Promise<Result>, timeout: number, fallback: Result) =>
  new Promise<Result>((resolve, reject) => {
    const timer = setTimeout(() => resolve(fallback), timeout);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
