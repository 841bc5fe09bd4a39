// Every item stands in some ten indexes and in the search, so a hundred thousand take seconds to delete, and nobody is
// answered meanwhile. So much work is done in steps, each a transaction of its own.
import { setTimeout as sleep } from 'node:timers/promises';
import type { Services } from '../context.ts';
import { log } from '../log.ts';
import type { Area } from '../operations.ts';
import { Turn } from '../turn.ts';
import type { Database } from './database.ts';

/** The search tidies its index when a step is committed, and the longer the more rows have gone. */
export const ROWS_A_STEP = 60;
/** Milliseconds. Sending a file takes several turns of the event loop, and must not meet a step in each. */
const REST = 5;
const AFTER_FAILURE = 10 * 60_000;

/** Changes rows until it has changed `ROWS_A_STEP` of them. */
export class Step {
  private left = ROWS_A_STEP;

  constructor(private readonly db: Database) {}

  /** Each of these answers whether it got to the end; once one has not, the step is used up. */
  delete(table: string, where: string, id: string) {
    return this.change(`DELETE FROM ${table}`, table, where, id);
  }

  clear(table: string, column: string, id: string) {
    return this.change(`UPDATE ${table} SET ${column} = NULL`, table, `${column} = ?`, id);
  }

  private change(statement: string, table: string, where: string, id: string) {
    const rows = `SELECT rowid FROM ${table} WHERE ${where} LIMIT ?`;
    this.left -= this.db.run(`${statement} WHERE rowid IN (${rows})`, id, this.left);
    return this.left > 0;
  }
}

/**
 * A deletion of any size; `deleteSome` answers whether all is gone. `begin` takes the first step in the caller's
 * transaction, which is enough for something small. Each step leaves a job for the next, so a stop loses nothing.
 */
export function deletionInSteps<Key extends string>(
  kind: string,
  key: Key,
  deleteSome: (step: Step, id: string, db: Database) => boolean,
) {
  function takeStep({ db, jobs }: Services, id: string) {
    if (!deleteSome(new Step(db), id, db)) jobs.add(kind, { [key]: id }, { subject: id });
  }
  async function run(payload: Record<Key, string>, services: Services) {
    await sleep(REST);
    const turn = new Turn();
    try {
      services.db.transaction(() => takeStep(services, payload[key]));
    } catch (error) {
      // A failing job is given up in the end, and nobody can ask for this one again.
      log.error('A deletion is held up; it is taken up again later.', error);
      services.jobs.add(kind, payload, { subject: payload[key], after: AFTER_FAILURE });
    }
    await turn.next();
  }
  const jobs: Area['jobs'] = { [kind]: { lane: 'deleting', run } };
  return { begin: takeStep, jobs };
}
