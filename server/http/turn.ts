import { setImmediate as othersHaveRun } from 'node:timers/promises';

/** Milliseconds that one answer keeps the server to itself. */
const TURN = 10;

/** Long work looks at `isOver` between its steps, and lets everybody else go first with `next`. */
export class Turn {
  private ends = performance.now() + TURN;

  get isOver() {
    return performance.now() > this.ends;
  }

  async next() {
    await othersHaveRun();
    this.ends = performance.now() + TURN;
  }
}
