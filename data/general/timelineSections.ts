import { EMPTY_ARRAY } from '@/core/constants/empty';
import { type DateValue, dayjs } from '@/core/dates/dayjs';
import {
  ADD_TIMELINE_BUTTON,
  isDefaultEvent,
  liesAheadOf,
  MOVED_IN_PION,
  TIMELINE_EVENT_TYPE,
  type TimelineRow,
  type TimelineSection,
} from '@/core/dates/timeline';
import { toPlain } from '@/core/immutable';
import { selectByIdentity } from '@/core/memo';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import { getCardsSelector } from '../cards/selectors';
import type { Card, Pion } from '../records';
import { POSITIONS, type Position } from './constants';
import { general, type TimelineFilters } from './parts/state';

/** The timeline of the home in view as its screen draws it. The stored sections are shared, so no step writes. */

/** An event, the marker of today (its `type` is `ADD_TIMELINE_BUTTON`), or the placeholder for moving in. */
export type Row = TimelineRow & {
  id?: string;
  card?: string | null;
  cardInfo?: Card | null;
  /** The placeholder's title follows the language, and is a function. */
  eventTitle?: string | null | (() => string);
  timelineDescription?: string | null;
  timeGranularity?: string;
  showOnTimeline?: boolean;
  cardTitle?: string | null;
  isFuture?: boolean;
  position?: Position;
};
export type Section = TimelineSection<Row> & {
  isFuture?: boolean;
  /** These two are set only on the section that begins with the marker. */
  hasPastEventsInCurrentYear?: boolean;
  hasAnyFutureEvents?: boolean;
};

const { BUILT_IN, DEFAULT, MOVED_IN } = TIMELINE_EVENT_TYPE;
const NO_FILTERS: TimelineFilters = { items: EMPTY_ARRAY, selected: EMPTY_ARRAY };

export const getTimelines = (state: RootState) => general(state).get('timelines');
const getTimelineFilters = (state: RootState) => general(state).get('timelineFilters');
export const getTimelineFiltersByHomeId = (state: RootState): TimelineFilters =>
  toPlain(getTimelineFilters(state).get(currentHomeId(state) as string)) ?? NO_FILTERS;

/** An event, whatever the filter hides. */
export const getTimelineEvent = (
  state: RootState,
  id: string,
  homeId = currentHomeId(state),
): Pion | undefined =>
  toPlain(
    getTimelines(state)
      .get(homeId as string)
      ?.flatMap((section) => section.get('data'))
      .find((event) => event.get('id') === id),
  );

const isLaterYear = ({ title }: Section, now: DateValue) => Number(title) > dayjs(now).year();
const is = (type: string) => (row: Row) => Boolean(row.eventTypes?.includes(type));

const marker = (hasPastEventsInCurrentYear: boolean, rows: Row[] = []): Section => ({
  title: null,
  data: [{ type: ADD_TIMELINE_BUTTON }, ...rows],
  hasPastEventsInCurrentYear,
  hasAnyFutureEvents: true,
});

/** Today is marked only where something lies ahead of it. What is past of this year needs no heading. */
function markToday(sections: Section[], now: DateValue): Section[] {
  const year = dayjs(now).year();
  const later = sections.filter((section) => isLaterYear(section, now));
  const earlier = sections.filter(({ title }) => Number(title) < year);
  const current = sections.find(({ title }) => Number(title) === year);
  const liesAhead = liesAheadOf(now);
  const ahead = current?.data.filter((row) => liesAhead(row)) ?? [];
  const past = current?.data.filter((row) => !liesAhead(row)) ?? [];

  if (ahead.length) {
    return [...later, { title: String(year), data: ahead }, marker(past.length > 0, past), ...earlier];
  }
  const today = later.length ? [marker(past.length > 0)] : [];
  return [...later, ...today, ...(current ? [{ title: null, data: past }] : []), ...earlier];
}

const isShown = ({ id, eventTypes }: Row, selected: string[]) =>
  !id ||
  (isDefaultEvent(eventTypes) ? [DEFAULT] : (eventTypes ?? [])).some((type) => selected.includes(type));

/** The flags tell what the home has, not what the filter lets through. */
const filtered = (section: Section, selected: string[]): Section => ({
  ...section,
  hasMovedInPion: section.data.some(is(MOVED_IN)),
  hasBuiltInPion: section.data.some(is(BUILT_IN)),
  data: section.data.filter((row) => isShown(row, selected)),
});

/** A home that knows when it was built, but not when its people moved in, asks for that just above. */
function askForMovingIn(sections: Section[]): Section[] {
  if (sections.some((section) => section.hasMovedInPion)) return sections;
  return sections.map((section) => {
    if (!section.hasBuiltInPion) return section;
    const built = section.data.find(is(BUILT_IN));
    const data = section.data.flatMap((row): Row[] => (row === built ? [MOVED_IN_PION, row] : [row]));
    return { ...section, hasMovedInPion: true, data };
  });
}

/** The rows take the two sides of the line in turn, across the years. */
function placed(sections: Section[], now: DateValue, cards: Immutable<Record<string, Card>>): Section[] {
  const liesAhead = liesAheadOf(now);
  let count = 0;
  const place = (row: Row): Row => {
    if (row.type === ADD_TIMELINE_BUTTON) return { ...row, isFuture: false };
    const position = count++ % 2 ? POSITIONS.RIGHT : POSITIONS.LEFT;
    const cardInfo = toPlain(cards.get(row.card as string)) ?? null;
    return { ...row, ...(row.id && { cardInfo }), isFuture: liesAhead(row), position };
  };
  return sections.map((section) => ({
    ...section,
    isFuture: isLaterYear(section, now),
    data: section.data.map(place),
  }));
}

/** Takes the day that the screen treats as today. Sections that the filter has emptied are still there. */
export const getTimelineByHomeId = selectByIdentity(
  [
    (state: RootState) => getTimelines(state).get(currentHomeId(state) as string),
    getTimelineFiltersByHomeId,
    getCardsSelector,
    (_: RootState, now: DateValue) => now,
  ],
  (timeline, { selected }, cards, now): Section[] => {
    const sections = markToday(toPlain(timeline) ?? [], now);
    return placed(askForMovingIn(sections.map((section) => filtered(section, selected))), now, cards);
  },
);
