import { setImmediate as othersHaveRun, setTimeout as sleep } from 'node:timers/promises';

/** Milliseconds that one answer keeps the server to itself. */
const TURN = 10;
/**
 * Milliseconds, after a turn that ran far over, as with a long statement or a collection of garbage. Sending a file
 * takes several rounds of the event loop, and must not meet such a turn in each.
 */
const REST = 5;

/** Long work looks at `isOver` between its steps, and lets everybody else go first with `next`. */
export class Turn {
  private ends = performance.now() + TURN;

  get isOver() {
    return performance.now() > this.ends;
  }

  async next() {
    await (performance.now() > this.ends + TURN ? sleep(REST) : othersHaveRun());
    this.ends = performance.now() + TURN;
  }
}
