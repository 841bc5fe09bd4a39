import { is, List } from 'immutable';
import { SELECT_ALL_OPTIONS } from '@/core/constants/app';
import { dayjs } from '@/core/dates/dayjs';
import { getTimelineCategories, sortByDateIm, sortByYearsIm } from '@/core/dates/timeline';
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

const dateOf = (event: ImmutablePion): string | undefined =>
  event.get('endDate') || event.get('startDate') || undefined;
const eventsOf = (timeline: Timeline): Events => timeline.flatMap((section) => section.get('data'));

/** A section for each year that has events. The sorts are stable: events of one moment stay as they came. */
const inSections = (events: Events): Timeline =>
  events
    .groupBy((event) => dayjs(dateOf(event)).format('YYYY'))
    .map((data, title) => toImmutable<YearSection>({ title, data: [] }).set('data', data.sort(sortByDateIm)))
    .toList()
    .sort(sortByYearsIm);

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
  const added = toImmutable(timelinePion);
  // Among events of one moment the newest comes first, as on the server, and one that was changed stays where it is.
  const place = events.findIndex((event) => event.get('id') === timelinePion.id);
  const all = place < 0 ? events.unshift(added) : events.set(place, added);
  return withTimeline(state, timelinePion.home, inSections(all));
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
  const sorted = timelineOf(state, homeId)?.map((section) =>
    section.update('data', (data) => data.sort(sortByDateIm)),
  );
  return sorted ? withTimeline(state, homeId, sorted) : state;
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
