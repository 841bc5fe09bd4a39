import { dayOf, withDays } from '../days.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import type { Database } from './database.ts';

/** Where the days of each table stand, and whose home they are read in. */
const PLACES = [
  { table: 'tasks', column: 'due_date', home: 'home_id' },
  { table: 'pions', column: 'payload', home: 'home_id' },
  { table: 'homes', column: 'sections', home: 'id' },
];

/** A part of the update `0028_stored_days.sql`: since then every chosen day is kept as a day. */
export function storeDays(db: Database) {
  for (const { table, column, home } of PLACES) {
    const rows = db.all<{ id: string; homeId: string; value: string }>(
      `SELECT id, ${home} AS homeId, ${column} AS value FROM ${table} WHERE ${column} LIKE '%-__T__:__%'`,
    );
    for (const { id, homeId, value } of rows) {
      const timeZone = timeZoneOf(db, homeId);
      const days = table === 'tasks' ? dayOf(value, timeZone) : withDays(JSON.parse(value), timeZone);
      db.update(table, id, { [column]: days });
    }
  }
}
