/*
 * Checks how the stored events of a home become the flat list of entries that the timeline draws.
 * Each case puts a home, its events and its hidden filters into a state, reads the sections from
 * it and turns them into entries. These are sketched as one line of text, so that order, sides,
 * year titles and the end of the line are compared at once.
 */
import { fetchHomeTimeline, toggleTimelineFilter, updateTimelineFilters } from '@/data/general/actions';
import { getTimelineByHomeId } from '@/data/general/timelineSections';
import { home } from '@/data/homes/actions';
import type { Pion } from '@/data/records';
import { titleOf } from '@/pions/event/eventRecord';
import { stateAfter } from '@/tools/jest/state';
import { type Entry, toEntries } from './entries';

/**
 * Months count from 0, so this is 15 June 2024: the events of 2020 are past, those of 2030 ahead.
 */
const NOW = new Date(2024, 5, 15);

const event = (id: string, startDate: string, ...eventTypes: string[]) =>
  ({ id, type: 'timeline', eventTitle: id, startDate, eventTypes }) as Pion;
const BOTH = [event('in', '1990-06-01', 'movedIn'), event('built', '1990-02-01', 'homeCreated')];
const ahead = (...names: string[]) => names.map((name) => event(name, '2030-06-01'));

/** An event is written on its side of "|", which is "." where the line ends. */
function sketch(entry: Entry) {
  if (entry.kind === 'year') return entry.title;
  if (entry.kind === 'start') return entry.isFuture ? 'dashed' : 'solid';
  if (entry.kind !== 'event') return entry.kind;
  // A left event "a" reads "a|", or "a." as the last one; a right one reads "|a" or ".a".
  const [title, line] = [titleOf(entry.row), entry.isLast ? '.' : '|'];
  return entry.position === 'left' ? title + line : line + title;
}

// Two events ahead of past ones give no start, five give a dashed one. A single one ahead has it
// too, because placeholders are pending.
test.each<[string, Pion[], string[], string]>([
  ['a new home', [], [], 'solid, Moved in|, .House built'],
  ['one event', [event('a', '2020-06-01')], [], 'solid, 2020, a|, |Moved in, House built.'],
  ['built, not moved in', BOTH.slice(1), [], 'solid, 1990, Moved in|, .built'],
  ['only the future', ahead('a'), [], 'dashed, 2030, a|, now, |Moved in, House built.'],
  ['a little ahead', [...ahead('a', 'b'), ...BOTH], [], '2030, a|, |b, now, 1990, in|, .built, end'],
  [
    'much ahead',
    [...ahead('a', 'b', 'c', 'd', 'e'), ...BOTH],
    [],
    'dashed, 2030, a|, |b, c|, |d, e|, now, 1990, |in, built., end',
  ],
  [
    'a year that the filter empties',
    [event('a', '2020-06-01', 'other'), ...BOTH],
    ['other', 'homeCreated'],
    'solid, 1990, in.',
  ],
  ['everything hidden', BOTH, ['selectAll'], ''],
])('%s', (_, timelines, hidden, expected) => {
  const state = stateAfter(
    home.set({ id: 'h' }),
    fetchHomeTimeline.success({ homeId: 'h', timelines }),
    updateTimelineFilters(),
    ...hidden.map((filter) => toggleTimelineFilter({ filter })),
  );
  // The sections and the entries get the same time, so both part past from future at one moment.
  expect(toEntries(getTimelineByHomeId(state, NOW), NOW).map(sketch).join(', ')).toBe(expected);
});
