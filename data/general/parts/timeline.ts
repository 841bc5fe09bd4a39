import { is, List } from 'immutable';
import { SELECT_ALL_OPTIONS } from '@/core/constants/app';
import { MONTH, readDate, toDay, YEAR } from '@/core/dates/dates';
import { getTimelineCategories, TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { reuse, toImmutable } from '@/core/immutable';
import type { ImmutablePion, Pion } from '../../records';
import type { GeneralState, Timeline, TimelineFilters, YearSection } from './state';

/** Edits of the homes' timelines and their filters. What finds nothing to change returns the very slice. */

type Id = string | null | undefined;
type Events = List<ImmutablePion>;

const timelineOf = (state: GeneralState, homeId: Id) => state.getIn(['timelines', homeId]);
const withTimeline = (state: GeneralState, homeId: Id, timeline: Timeline) =>
  state.setIn(['timelines', homeId], reuse(timelineOf(state, homeId), timeline));

const dateOf = (event: ImmutablePion) => event.get('endDate') || event.get('startDate');
const eventsOf = (timeline: Timeline): Events => timeline.flatMap((section) => section.get('data'));

/** How much of the stored day is known. */
const KNOWN_LENGTH: Partial<Record<string, number>> = { [YEAR]: 4, [MONTH]: 7 };

/**
 * Later events have the greater text. One that is known to the month or year stands where that begins. Of one date, the
 * event that was added last is the latest, and the building of the home the earliest.
 */
const placeInTime = (event: ImmutablePion) => {
  const date = toDay(dateOf(event)).slice(0, KNOWN_LENGTH[event.get('timeGranularity') ?? '']);
  const isBuilding = event.get('eventTypes')?.includes(TIMELINE_EVENT_TYPE.BUILT_IN);
  return `${date} ${isBuilding ? 0 : 1} ${event.get('createdAt') ?? ''}`;
};
const latestFirst = (a: string, b: string) => Number(a < b) - Number(a > b);

/** A section for each year that has events. */
const inSections = (events: Events): Timeline =>
  events
    .sortBy(placeInTime, latestFirst)
    .groupBy((event) => String(readDate(dateOf(event)).year()))
    .map((data, title) => toImmutable<YearSection>({ title, data: [] }).set('data', data))
    .toList();

const without = (state: GeneralState, homeId: Id, isGone: (event: ImmutablePion) => boolean) => {
  const timeline = timelineOf(state, homeId);
  if (!timeline) return state;
  const sections = timeline.map((section) => section.update('data', (data) => data.filterNot(isGone)));
  return withTimeline(
    state,
    homeId,
    sections.filter((section) => section.get('data').size),
  );
};

export const fetchTimeline = (
  state: GeneralState,
  { homeId, timelines }: { homeId: Id; timelines: Pion[] },
) =>
  withTimeline(state, homeId, inSections(toImmutable(timelines).filter((event) => event && dateOf(event))));

export const addTimelinePion = (state: GeneralState, { timelinePion }: { timelinePion: Pion }) => {
  const events = eventsOf(timelineOf(state, timelinePion.home) ?? List());
  const others = events.filterNot((event) => event.get('id') === timelinePion.id);
  const next = withTimeline(state, timelinePion.home, inSections(others.unshift(toImmutable(timelinePion))));
  return others.size === events.size ? showCategoriesOf(next, timelinePion) : next;
};

export const deleteTimelinePion = (state: GeneralState, { pionId }: { pionId: string }) =>
  without(state, state.get('currentHomeId'), (event) => event.get('id') === pionId);

export const clearTimelinesByDeletedCard = (
  state: GeneralState,
  { cardId, homeId }: { cardId: string; homeId: Id },
) => {
  if (!timelineOf(state, homeId))
    logError(ERRORS.TIMELINE.CLEAR_TIMELINE, new Error('The home has no timeline'));
  return without(state, homeId, (event) => event.get('card') === cardId);
};

export const resortTimeline = (state: GeneralState, { homeId }: { homeId: Id }) => {
  const timeline = timelineOf(state, homeId);
  return timeline ? withTimeline(state, homeId, inSections(eventsOf(timeline))) : state;
};

// The filters of the home in view

type Names = List<string>;
const filterPath = (state: GeneralState) => ['timelineFilters', state.get('currentHomeId')] as const;
const filtersOf = (state: GeneralState) => state.getIn(filterPath(state));
const names = (state: GeneralState, key: 'items' | 'selected'): Names => filtersOf(state)?.get(key) ?? List();

/** A category that is new to the timeline starts out shown, also when it was hidden once before. */
export const updateTimelineFilterItems = (state: GeneralState) => {
  const timeline = timelineOf(state, state.get('currentHomeId'));
  if (!timeline) return state;
  const items = List(getTimelineCategories(timeline));
  if (is(items, filtersOf(state)?.get('items'))) return state;
  const known = names(state, 'items');
  const selected = names(state, 'selected')
    .filter((name) => items.includes(name))
    .concat(items.filter((name) => !known.includes(name)));
  return state.setIn(
    filterPath(state),
    toImmutable<TimelineFilters>({ items: items.toArray(), selected: selected.toArray() }),
  );
};

/** Whoever has just added an event sees it. A category that is new to the timeline is shown by itself. */
function showCategoriesOf(state: GeneralState, event: Pion) {
  const path = ['timelineFilters', event.home] as const;
  const filters = state.getIn(path);
  const categories = getTimelineCategories([{ title: null, data: [event] }]);
  const selected = filters?.get('selected');
  if (!filters || !selected || categories.some((name) => selected.includes(name))) return state;
  const hidden = categories.filter((name) => filters.get('items').includes(name));
  return state.setIn([...path, 'selected'] as const, selected.concat(hidden));
}

const toggled = (items: Names, selected: Names, filter: string): Names => {
  if (filter === SELECT_ALL_OPTIONS) return selected.size === items.size ? List() : items;
  return selected.includes(filter) ? selected.filter((name) => name !== filter) : selected.push(filter);
};

export const reduceTimelineFilterToggle = (state: GeneralState, { filter }: { filter: string }) =>
  filtersOf(state)
    ? state.setIn(
        [...filterPath(state), 'selected'] as const,
        toggled(names(state, 'items'), names(state, 'selected'), filter),
      )
    : state;
