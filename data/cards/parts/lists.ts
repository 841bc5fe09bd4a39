import { type Map as ImmutableMap, List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { SortByDirections, SortByTypes } from '@/core/constants/lists';
import { deduplicateAllIds, deepMerge, getNormalized, reuse } from '@/core/immutable';
import type { Card, Stored } from '../../records';
import type { CardListQuery, CardPage } from '../actions';
import {
  defaultAllSorting,
  defaultSorting,
  TABS,
  CardsActionTypes as Types,
  type ViewSelector,
} from '../actionTypes';
import { getViewSelectorCacheKey, isListOfHome } from '../selectors';
import { changeBoth, storedCard, toList, toStored } from './stored';

type Ids = List<string>;

export const withoutId = (ids: Ids, id: string): Ids =>
  ids.includes(id) ? ids.filter((other) => other !== id) : ids;
const putFirst = (ids: Ids, id: string): Ids => (ids.first() === id ? ids : withoutId(ids, id).unshift(id));
const putLast = (ids: Ids, id: string): Ids => (ids.last() === id ? ids : withoutId(ids, id).push(id));

/** Changes every stored list; what else the collection holds are the folders and all their ids. */
export const changeLists = (cards: Stored, change: (list: Stored, criteria: string) => Stored): Stored =>
  cards.map((entry, key) => (key === 'byId' || key === 'allIds' ? entry : change(entry, key)));

const changeList = (data: Stored, criteria: string | null | undefined, change: (ids: Ids) => Ids): Stored =>
  criteria && data.hasIn(['cards', criteria])
    ? data.updateIn(['cards', criteria, 'allIds'], (ids) => change(ids as Ids))
    : data;

type Normalized = ReturnType<typeof getNormalized>;

/** A merge takes an empty list for no news. Of a folder's tags and items it is: the last one has gone. */
const withEmptied = (merged: Stored, fetched: Stored): Stored =>
  fetched.reduce(
    (byId: Stored, card: Stored, id) =>
      ['tags', 'pions']
        .filter((key) => card.get(key)?.size === 0)
        .reduce((rest, key) => rest.setIn([id, key], card.get(key)), byId),
    merged,
  );

const mergeCards = (cards: Stored, { byId, allIds }: Normalized): Stored =>
  cards
    .update('byId', (stored) => withEmptied(deepMerge(stored, byId), byId))
    .update('allIds', (ids) => deduplicateAllIds(ids, allIds));

const storeCards = (data: Stored, { cards }: { cards: Card[] }): Stored =>
  data.update('cards', (stored) => mergeCards(stored as Stored, getNormalized(cards)));

type PageAction = { cards: CardPage; criteria: string; query?: CardListQuery };

const storePage =
  (join: (cached: Ids | undefined, page: Ids) => Ids) =>
  (data: Stored, { cards: { items, hasNextPage }, criteria, query }: PageAction): Stored => {
    const page = getNormalized(items);
    // What the only page of a list lacks has left the list.
    const isWhole = query?.offset === 0 && hasNextPage === false;
    return data.update('cards', (cards) =>
      mergeCards(cards as Stored, page).update(criteria, (list) =>
        deepMerge(list ?? toStored({}), {
          hasMoreCards: Boolean(hasNextPage),
          ...(query && { tags: query.tags ?? [] }),
        }).update('allIds', (ids?: Ids) => reuse(ids, isWhole ? page.allIds : join(ids, page.allIds))),
      ),
    );
  };

/** A new folder stands where the sorting chosen last puts the newest. */
const addToList = (data: Stored, id: string, criteria?: string | null, atEnd?: boolean): Stored => {
  const newestFirst = data.getIn(['sort', 'orderDirection']) === SortByDirections.DESC;
  return changeList(data, criteria, (ids) => (newestFirst && !atEnd ? putFirst(ids, id) : putLast(ids, id)));
};

type Sorter = (data: Stored, ids: Ids) => Ids;

/** What can be sorted without the server, in ascending order. */
const SORT_FUNCTIONS: Record<string, Sorter> = {
  [SortByTypes.ALPHABETICAL]: (data, ids) =>
    ids.filter((id) => storedCard(data, id)).sortBy((id) => storedCard(data, id)?.get('title') ?? ''),
};

type Resort = { criteria?: string | null; cardId?: string; viewSelector?: Partial<ViewSelector> | null };

const resortList = (data: Stored, { criteria, cardId, viewSelector }: Resort): Stored =>
  changeList(data, criteria, (ids) => {
    const { orderBy = '', orderDirection } = viewSelector ?? {};
    const descending = orderDirection === SortByDirections.DESC;
    // The server counts "most recent first" as ascending.
    if (orderBy === SortByTypes.RECENT && cardId && ids.includes(cardId)) {
      return descending ? putLast(ids, cardId) : putFirst(ids, cardId);
    }
    const sorted = SORT_FUNCTIONS[orderBy]?.(data, ids);
    return sorted ? reuse(ids, descending ? sorted.reverse() : sorted) : ids;
  });

type Tag = ImmutableMap<string, string>;

const updateTags = (data: Stored, { updatedCard }: { updatedCard: Card }): Stored => {
  const { id } = updatedCard;
  const card = storedCard(data, id);
  if (!card) return data;
  const tags = toStored(updatedCard).get('tags') as List<Tag>;
  const titles = tags.map((tag) => tag?.get('title'));
  return changeBoth(data, id, (stored) => stored.set('tags', reuse(stored.get('tags'), tags))).update(
    'cards',
    (cards) =>
      changeLists(cards as Stored, (list, criteria) => {
        const wanted = list.get('tags') as List<string> | undefined;
        if (!wanted?.size || !isListOfHome(criteria, card.get('home'))) return list;
        const belongs = titles.some((title) => title !== undefined && wanted.includes(title));
        return list.update('allIds', (ids: Ids) =>
          belongs ? (ids.includes(id) ? ids : ids.push(id)) : withoutId(ids, id),
        );
      }),
  );
};

const addViewSelectors = (data: Stored, { homeId, tags }: { homeId: string; tags: unknown }): Stored => {
  const titles = toList<Tag>(tags).map((tag) => tag.get('title') as string);
  return data.update('viewSelectors', (selectors) =>
    (selectors as Stored).withMutations((next) => {
      const add = (tagTitle: string, sorting: ViewSelector) => {
        const key = getViewSelectorCacheKey({ homeId, tagTitle });
        if (!next.has(key)) next.set(key, toStored(sorting));
      };
      for (const title of titles) add(title, defaultSorting);
      add(TABS.HOME_ALL, defaultAllSorting);
      add(TABS.OTHER, defaultSorting);
    }),
  );
};

type Tab = { homeId: string; tagTitle: string };
const setSorting = (data: Stored, tab: Tab, field: keyof ViewSelector, value: string): Stored =>
  data.setIn(['viewSelectors', getViewSelectorCacheKey(tab), field], value);

export const listHandlers: Handlers<Stored> = {
  [Types.ALL_CARDS.SUCCESS]: storeCards,
  [Types.ALL_HOME_CARDS.SUCCESS]: storeCards,
  // A first page leads the list; what was known beyond it follows.
  [Types.CARDS.SUCCESS]: storePage((cached, page) => deduplicateAllIds(page, cached)),
  [Types.MORE_CARDS.SUCCESS]: storePage((cached, page) => deduplicateAllIds(cached, page)),

  [Types.SORT_CARDS]: (data, { orderBy, orderDirection }) =>
    data.mergeIn(['sort'], { orderBy, orderDirection }),
  [Types.RE_SORT_CARDS]: resortList,

  [Types.SET_VIEW_SELECTORS]: addViewSelectors,
  [Types.UPDATE_VIEW_MODE]: (data, payload) => setSorting(data, payload, 'view', payload.type),
  [Types.UPDATE_ORDER_DIRECTION]: (data, payload) =>
    setSorting(data, payload, 'orderDirection', payload.orderDirection),
  [Types.UPDATE_ORDER_BY]: (data, payload) => setSorting(data, payload, 'orderBy', payload.orderBy),

  [Types.RECENT_CARDS.ADD]: (data, { id, homeId }) =>
    id && homeId ? data.updateIn(['recent', homeId], List(), (ids) => putFirst(ids as Ids, id)) : data,
  [Types.RECENT_CARDS.REMOVE]: (data, { id, homeId }) =>
    data.hasIn(['recent', homeId])
      ? data.updateIn(['recent', homeId], (ids) => withoutId(ids as Ids, id))
      : data,
  [Types.RECENT_CARDS.REMOVE_ALL]: (data, { homeId }) =>
    homeId ? data.setIn(['recent', homeId], List()) : data,

  [Types.CACHE.ADD_CARD]: (data, { createdCard, criteria, addToListEnd }) => {
    const card = toStored(createdCard);
    const id = card.get('id');
    // For a title that is taken the server answers the folder that has it, and says little of its items.
    const stored = data
      .updateIn(['cards', 'byId', id], (known) => (known ? deepMerge(known, card) : card))
      .updateIn(['cards', 'allIds'], (ids) => deduplicateAllIds(ids as Ids, List([id])));
    const isListed = (data.getIn(['cards', criteria, 'allIds']) as Ids | undefined)?.includes(id);
    return isListed ? stored : addToList(stored, id, criteria, addToListEnd);
  },
  [Types.CACHE.ADD_CARD_BY_CRITERIA]: (data, { card, criteria }) =>
    card ? addToList(data, toStored(card).get('id'), criteria) : data,
  [Types.CACHE.ADD_CARD_TO_RECENTLY_MOVED]: (data, { cardId, criteria }) =>
    cardId ? changeList(data, criteria, (ids) => putFirst(ids, cardId)) : data,
  [Types.CACHE.UPDATE_CARD_TAGS]: updateTags,
};
