import { setImmediate as nextTurn } from 'node:timers/promises';
import type { Services } from '../../context.ts';
import type { Area } from '../../operations.ts';
import { deleteHome } from '../homes.ts';

// Every item stands in some ten indexes and in the search, so a hundred thousand take seconds to delete. A large home
// is therefore emptied in steps, between which others are answered.

export const ROWS_A_STEP = 2000;
const JOB = 'deleteHome';
const FINISH_AFTER = 60_000;

/** A small home goes in one step. What a stop of the server leaves of a large one, a job deletes. */
export async function deleteHomeInSteps(services: Services, homeId: string) {
  const { db, jobs } = services;
  for (const table of ['pions', 'cards']) {
    const rows = `SELECT row FROM ${table} WHERE home_id = ?`;
    while (db.get(`${rows} LIMIT 1 OFFSET ?`, homeId, ROWS_A_STEP)) {
      db.transaction(() => {
        jobs.add(JOB, { homeId }, { subject: homeId, after: FINISH_AFTER });
        db.run(`DELETE FROM ${table} WHERE row IN (${rows} LIMIT ?)`, homeId, ROWS_A_STEP);
      });
      await nextTurn();
    }
  }
  db.transaction(() => {
    deleteHome(services, homeId);
    jobs.cancel(JOB, homeId);
  });
}

export const deletingJobs: Area['jobs'] = {
  [JOB]: ({ homeId }: { homeId: string }, services) => deleteHomeInSteps(services, homeId),
};
