import { List } from 'immutable';
import { EMPTY_ARRAY, IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import { TABS } from '../cards/actionTypes';
import { getCardsSelector } from '../cards/selectors';
import { getHomeTitlesFunc } from '../homes/selectors';
import type { Card, Pion } from '../records';
import { isPionFromInbox } from '../tiles';
import type { ActivityFeed } from './actions';
import { general } from './parts/state';

/** The activity feed spans all homes of the person. */

type Id = string | null | undefined;

export const getActivity = (state: RootState): Immutable<ActivityFeed> =>
  general(state).get('activity') ?? IMMUTABLE_EMPTY_OBJECT;
export const getActivityBadge = (state: RootState): number => getActivity(state).get('count') ?? 0;
export const getActivityLoading = (state: RootState): boolean => general(state).get('activityLoading');

const listOf =
  (tab: string, list: 'items' | 'readItems' = 'items') =>
  (state: RootState): Pion[] =>
    toPlain(getActivity(state).getIn(['items', tab, list])) ?? EMPTY_ARRAY;
const newItems = listOf(TABS.NEW);
const tips = listOf(TABS.TIPS);
const todos = listOf(TABS.TODO);
const inboxItems = listOf(TABS.INBOX);

const ids = (items: Pion[]) => items.map(({ id }) => id);
export const getNewIds = selectByIdentity([newItems], ids);
export const getTipsIds = selectByIdentity([tips], ids);
/** The folder of each to-do, by the to-do's id. */
export const getTodoIds = selectByIdentity([todos], (items) =>
  Object.fromEntries(items.map(({ id, card }) => [id, card as string])),
);

export const isInInbox = (state: RootState, pionId: string): boolean =>
  inboxItems(state).some(({ id }) => id === pionId);

export const getInboxActivityByTypeJS = selectByIdentity(
  [inboxItems, (_: RootState, type?: string | null) => type],
  (items, type) => (type ? items.filter((item) => item?.type === type) : items),
);

/** How many items of each type lie in the inbox, or of those that `counts`. Types without any are absent. */
export const getInboxActivityCountersJS = selectByIdentity(
  [inboxItems, (_: RootState, counts?: (item: Pion) => boolean) => counts],
  (items, counts) => {
    const counters: Record<string, number> = {};
    for (const { type } of counts ? items.filter(counts) : items) counters[type] = (counters[type] ?? 0) + 1;
    return counters;
  },
);

/** Stands for a folder that is not known, and for no folder. */
const NO_CARD = { title: null };
type CardOrNone = Card | typeof NO_CARD;

/** As it is now, else as it was when the feed came. Every item gets a copy, so what lies in it is left out. */
const cardOf = (cards: Immutable<Record<string, Card>>, { card, cardInfo }: Pion): Card | null =>
  toPlain(cards.get(card as string)?.delete('pions')) ?? cardInfo ?? null;

/** The items of each folder together, the folders as they first occur. */
const byCard = (items: Pion[]) =>
  List(items)
    .groupBy(({ card }) => card ?? null)
    .toList()
    .toArray()
    .map((group) => group.toArray() as [Pion, ...Pion[]]);

export type ActivitySection = { card: CardOrNone; home: string | null; data: Pion[] };

const inTab = (tab: string, items: Pion[]) => items.map((item) => ({ ...item, tab }));

/** The feed's inbox also has what people have made without a folder, which is no news to them. */
const cameIn = (inbox: Pion[]) => inbox.filter(isPionFromInbox);

export const getAllActivityJS = selectByIdentity(
  [newItems, tips, todos, inboxItems, getHomeTitlesFunc, getCardsSelector],
  (fresh, tip, todo, inbox, homeTitles, cards): ActivitySection[] =>
    byCard([
      ...fresh,
      ...inTab(TABS.TIPS, tip),
      ...inTab(TABS.TODO, todo),
      ...inTab(TABS.INBOX, cameIn(inbox)),
    ]).map((items) => {
      const cardInfo = cardOf(cards, items[0]);
      return {
        card: cardInfo ?? NO_CARD,
        home: homeTitles.size > 1 ? homeTitles.get(items[0].home as string, null) : null,
        data: items.map((item) => ({ ...item, cardInfo })),
      };
    }),
);

const oldestFirst = (a: Pion, b: Pion) => Date.parse(a.createdAt ?? '') - Date.parse(b.createdAt ?? '') || 0;

export const getReadTipsActivityByHome = selectByIdentity(
  [listOf(TABS.TIPS, 'readItems'), getCardsSelector, (_: RootState, homeId: Id) => homeId],
  (read, cards, homeId): Pion[] =>
    byCard(read.filter(({ home }) => home === homeId).sort(oldestFirst))
      .flat()
      .map((tip) => ({ ...tip, cardInfo: (cardOf(cards, tip) ?? NO_CARD) as Card })),
);
