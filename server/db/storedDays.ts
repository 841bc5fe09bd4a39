import { dayOf, readDays } from '../days.ts';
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
    // One by one: together they may be more than a statement may read.
    for (const id of db.list(`SELECT id FROM ${table} WHERE ${column} LIKE '%-__T__:__%'`)) {
      const read = (name: string) => db.value(`SELECT ${name} FROM ${table} WHERE id = ?`, id) as string;
      const [value, timeZone] = [read(column), timeZoneOf(db, read(home))];
      const days = table === 'tasks' ? dayOf(value, timeZone) : JSON.parse(value, readDays(timeZone));
      if (JSON.stringify(days) !== value) db.update(table, id, { [column]: days });
    }
  }
}
