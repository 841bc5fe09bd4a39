import { setImmediate as othersHaveRun, setTimeout as sleep } from 'node:timers/promises';

/** Milliseconds that one piece of work keeps the server to itself. */
const TURN = 10;

/** Long work looks at `isOver` between its steps, and lets everybody else go first with `next`. */
export class Turn {
  private ends = performance.now() + TURN;

  get isOver() {
    return performance.now() > this.ends;
  }

  /**
   * A turn that ran far over, as with a long statement or a collection of garbage, gives the others as much time.
   * Sending a file takes several rounds of the event loop, and must not meet such a turn in each.
   */
  async next() {
    const overrun = performance.now() - this.ends;
    await (overrun > TURN ? sleep(overrun) : othersHaveRun());
    this.ends = performance.now() + TURN;
  }
}
