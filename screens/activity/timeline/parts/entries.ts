import type { DateValue } from '@/core/dates/dayjs';
import { ADD_TIMELINE_BUTTON, BUILT_PION, getTimelineInfo, MOVED_IN_PION } from '@/core/dates/timeline';
import { POSITIONS, type Position } from '@/data/general/constants';
import type { Row, Section } from '@/data/general/timelineSections';

/** What the list draws, from the top. A year may hold hundreds of events, so each is an entry of its own. */
export type Entry = { key: string } & (
  | { kind: 'start'; isFuture: boolean }
  | { kind: 'year'; title: string; isFuture: boolean }
  | { kind: 'now'; hasPastEventsInCurrentYear: boolean }
  /** `isPending`: a placeholder below all years. */
  | { kind: 'event'; row: Row; position: Position; isLast: boolean; isPending: boolean }
  | { kind: 'end' }
);

/** From so many rows on, the timeline is taken to reach beyond the screen. */
const MANY = 5;

const opposite = (position?: Position) => (position === POSITIONS.LEFT ? POSITIONS.RIGHT : POSITIONS.LEFT);

const eventEntry = (row: Row, position: Position, isLast: boolean, isPending = false): Entry => ({
  kind: 'event',
  key: row.id ?? `placeholder-${row.eventTypes}`,
  row,
  position,
  isLast,
  isPending,
});

export function toEntries(allSections: readonly Section[], now: DateValue): Entry[] {
  const { hasMovedInPion, hasBuiltInPion, eventsAmount, futureEventsAmount } = getTimelineInfo(
    allSections,
    now,
  );
  const sections = allSections.filter(({ data }) => data.length);
  const pending = [...(hasMovedInPion ? [] : [MOVED_IN_PION]), ...(hasBuiltInPion ? [] : [BUILT_PION])];
  const lastRow = sections.at(-1)?.data.at(-1);
  const entries: Entry[] = [];

  if (pending.length || (sections.length && (futureEventsAmount === 0 || futureEventsAmount >= MANY)))
    entries.push({ kind: 'start', key: 'start', isFuture: futureEventsAmount > 0 });

  for (const { title, data, isFuture = false, hasPastEventsInCurrentYear = false } of sections) {
    if (title) entries.push({ kind: 'year', key: title, title, isFuture });
    for (const row of data) {
      entries.push(
        row.type === ADD_TIMELINE_BUTTON
          ? { kind: 'now', key: 'now', hasPastEventsInCurrentYear }
          : eventEntry(row, row.position ?? POSITIONS.LEFT, row === lastRow && !pending.length),
      );
    }
  }

  // Right below today's mark, which has no side, they begin on the right.
  let position = lastRow && (lastRow.position ?? POSITIONS.LEFT);
  for (const row of pending) {
    position = opposite(position);
    entries.push(eventEntry(row, position, row === pending.at(-1), true));
  }

  if (eventsAmount >= MANY) entries.push({ kind: 'end', key: 'end' });
  return entries;
}
