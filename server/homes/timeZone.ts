import type { Database } from '../db/database.ts';

/** The home's own. Without a known one, that of the machine: it most likely stands in the same country. */
export function timeZoneOf(db: Database, homeId: string): string | undefined {
  const timeZone = db.value(`SELECT sections ->> '$.settings.timeZone' FROM homes WHERE id = ?`, homeId);
  try {
    return new Intl.DateTimeFormat('en', { timeZone: timeZone ?? undefined }).resolvedOptions().timeZone;
  } catch {
    return undefined;
  }
}
