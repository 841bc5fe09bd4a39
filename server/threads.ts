import { type ResourceLimits, Worker } from 'node:worker_threads';

/**
 * A program on a thread of its own that answers one question at a time. Files from outside are looked into there:
 * the server goes on answering meanwhile, and a file that takes too long or breaks its reader ends only the thread.
 * The program is plain JavaScript, because a thread starts without the loader that the rest of the server uses.
 */
export class Thread {
  private readonly worker: Worker;
  private readonly failed: Promise<never>;

  constructor(program: URL, workerData: object, resourceLimits?: ResourceLimits) {
    const options = { workerData, resourceLimits, execArgv: [], stdout: true, stderr: true };
    this.worker = new Worker(program, options);
    this.worker.stdout.resume(); // readers chatter, and what they say may quote the file
    this.worker.stderr.resume();
    this.failed = new Promise((_, reject) => {
      this.worker.on('error', reject).on('exit', () => reject(new Error('The thread has ended.')));
    });
    this.failed.catch(() => {}); // told to whoever asks
  }

  /** Fails after `patience` milliseconds. A thread that has failed is of no more use: end it. */
  ask<Answer>(question: object, patience: number): Promise<Answer> {
    let late: NodeJS.Timeout;
    const answered = new Promise<Answer>((resolve, reject) => {
      late = setTimeout(() => reject(new Error('The thread took too long.')), patience);
      this.worker.once('message', resolve).postMessage(question);
    });
    return Promise.race([answered, this.failed]).finally(() => clearTimeout(late));
  }

  async end() {
    await this.worker.terminate();
  }
}

/** Lets only so many pieces of work run at once; the others wait in the order they came. */
export function atMost(places: number) {
  let free = places;
  const waiting: (() => void)[] = [];
  return async <T>(work: () => Promise<T>): Promise<T> => {
    if (free > 0) free -= 1;
    else await new Promise<void>((resolve) => waiting.push(resolve));
    try {
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free += 1;
    }
  };
}

// Node has four threads for all that it does in the background, and every stored file is read through them.
// Pictures get two and passwords one, so one is always free. Work in a lane must not wait for the same lane.
export const pictureWork = atMost(2);
/** For pictures that take hundreds of megabytes. They wait here before they take a place in `pictureWork`. */
export const largePictureWork = atMost(1);
export const passwordWork = atMost(1);
