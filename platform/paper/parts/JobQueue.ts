import type { Answer, Job } from './CanvasPage';

/** Ample for a slow phone to start the web view and go through a large photo. A page that fails to load says nothing. */
const TIMEOUT = 30_000;

type Call = { id: number; prepare: () => Promise<Job>; settle: (answer: Answer) => void };

/** What the web view is to do now. A view that broke down cannot be used again: the next has a new `viewKey`. */
export type Order = { viewKey: number; job?: Job & { id: number } };

/**
 * Hands the web view one job at a time, and reads a job's picture only when its turn has come: a photo takes
 * megabytes as text. Every call ends, with its answer or with the failure of the view.
 */
export class JobQueue {
  private calls: Call[] = [];
  private lastId = 0;
  private viewKey = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private send?: (order: Order) => void;

  /** Gives the function that disconnects. */
  connect(send: (order: Order) => void) {
    this.send = send;
    return () => {
      this.send = undefined;
      this.failAll('The scanner was closed');
    };
  }

  run<Result>(prepare: Call['prepare']): Promise<Result> {
    return new Promise((resolve, reject) => {
      if (!this.send) throw new Error('The scanner is not open: its `hiddenView` is not drawn');
      const settle = (answer: Answer) =>
        'error' in answer ? reject(new Error(answer.error)) : resolve(answer.result as Result);
      this.calls.push({ id: ++this.lastId, prepare, settle });
      if (this.calls.length === 1) this.startNext();
    });
  }

  answer = (id: number, answer: Answer) => {
    if (this.calls[0]?.id !== id) return;
    clearTimeout(this.timer);
    this.calls.shift()?.settle(answer);
    this.startNext();
  };

  breakDown = () => {
    this.viewKey++;
    this.failAll('The scanner stopped working. Please try again.');
  };

  private startNext() {
    const [call] = this.calls;
    if (!call) return;
    this.timer = setTimeout(this.breakDown, TIMEOUT);
    call.prepare().then(
      (job) => this.calls[0] === call && this.send?.({ viewKey: this.viewKey, job: { ...job, id: call.id } }),
      (error: Error) => this.answer(call.id, { error: error.message }),
    );
  }

  private failAll(error: string) {
    clearTimeout(this.timer);
    for (const { settle } of this.calls.splice(0)) settle({ error });
  }
}
