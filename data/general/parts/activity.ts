import { List } from 'immutable';
import { ActivityTypes } from '@/core/constants/lists';
import { deepMerge, replaceWith, toImmutable } from '@/core/immutable';
import type { Update } from '../../pions/copies';
import type { Pion } from '../../records';
import type { ActivityFeed } from '../actions';
import type { GeneralState } from './state';

/** Edits of the activity feed between two fetches. What finds nothing to change returns the very slice. */

const TOTAL = ['activity', 'count'] as const;
const TABS = ['activity', 'items'] as const;
const itemsOf = (tab?: string | null) => [...TABS, tab, 'items'] as const;
const readOf = (tab: string) => [...TABS, tab, 'readItems'] as const;
const countOf = (tab: string) => [...TABS, tab, 'count'] as const;

const entries = (state: GeneralState, tab?: string | null) => state.getIn(itemsOf(tab));

export const oneLess = (count: unknown) => Math.max(0, (Number(count) || 0) - 1);

/** The answer has only the numbers. The lists stay, since a screen may be showing them. */
export const updateCounts = (state: GeneralState, { activity }: { activity: ActivityFeed }) =>
  state.update('activity', (feed) => deepMerge(feed, activity));

export const replaceInbox = (state: GeneralState, { activity }: { activity: ActivityFeed }) =>
  state.updateIn([...TABS, 'inbox'], replaceWith(activity.items?.inbox));

type Entries = NonNullable<ReturnType<typeof entries>>;

/** Takes entries out of a tab. Read tips are kept, or the tab would vanish with the last unread one. */
const dismiss = (state: GeneralState, tab: string, gone: Entries, left: Entries) =>
  state
    .setIn(itemsOf(tab), left)
    .updateIn(readOf(tab), (read) => read && gone.map((tip) => tip.set('read', true)).concat(read));

export const activityDismiss = (state: GeneralState, { type, pionId }: { type: string; pionId: string }) => {
  const list = entries(state, type);
  if (!list) return state;
  const isDismissed = (entry: { get(key: 'id'): string }) => entry.get('id') === pionId;
  return dismiss(state, type, list.filter(isDismissed), list.filterNot(isDismissed))
    .updateIn(countOf(type), oneLess)
    .updateIn(TOTAL, oneLess);
};

export const activityDismissAll = (state: GeneralState, { type }: { type: string }) => {
  const list = entries(state, type);
  if (!list) return state;
  const dismissed = Number(state.getIn(countOf(type))) || 0;
  return dismiss(state, type, list, List())
    .setIn(countOf(type), 0)
    .updateIn(TOTAL, (total) => (typeof total === 'number' ? total - dismissed : total));
};

type PionUpdate = { updatedPion?: Pion | null; updatedInActivityTab?: string | null };

export const activityUpdatePion = (
  state: GeneralState,
  { updatedPion, updatedInActivityTab: tab }: PionUpdate,
) => {
  const place = entries(state, tab)?.findIndex((entry) => entry.get('id') === updatedPion?.id) ?? -1;
  return place < 0 || !updatedPion ? state : state.setIn([...itemsOf(tab), place], toImmutable(updatedPion));
};

/** In every tab, as an item may stand in several. */
export const updateCopies = (state: GeneralState, update: Update) =>
  state.updateIn(TABS, (tabs) => tabs?.map((tab) => tab.update('items', (items) => items && update(items))));

/** The inbox is left alone: what lies there belongs to no folder. */
export const activityCacheDeleteCard = (state: GeneralState, { id }: { id: string }) => {
  const next = Object.values(ActivityTypes).reduce((rest, tab) => {
    const left = entries(rest, tab)?.filter((entry) => entry.get('card') !== id);
    return left ? rest.setIn(itemsOf(tab), left).setIn(countOf(tab), left.size) : rest;
  }, state);
  const tabs = next.getIn(TABS);
  return next.setIn(TOTAL, tabs?.reduce((sum, tab) => sum + (tab?.get('count') ?? 0), 0) ?? 0);
};
