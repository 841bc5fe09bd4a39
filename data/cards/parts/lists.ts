/*
 * Handlers here keep the stored lists of folder ids in step with the server's pages and with
 * folders that are created, retagged or sorted. A folder is stored once; a list holds only ids, so
 * a folder can stand in several. A page is first merged into the folders, then joined to its list
 * by storeFirstPage or storeNextPage. Between those two, `sent` and `kept` carry what a
 * page-by-page reload has confirmed so far, so the first page must come before the later ones.
 * Single folders enter or leave through changeList or changeLists, which pass over a list that is
 * not stored.
 */
import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { SortByDirections, SortByTypes } from '@/core/constants/lists';
import { deduplicateAllIds, deepMerge, getNormalized, reuse, toImmutable, untyped } from '@/core/immutable';
import { getSortingKey, TITLE_ORDER } from '@/core/text';
import type { TypedMap } from '@/core/typedMap';
import type { Card, Tag } from '../../records';
import type { CardListQuery, CardPage } from '../actions';
import {
  type CardsCacheKey,
  defaultAllSorting,
  defaultSorting,
  TABS,
  CardsActionTypes as Types,
  type ViewSelector,
} from '../actionTypes';
import { getViewSelectorCacheKey, isListOfHome } from '../selectors';
import { type CardList, type Cards, type CardsById, type CardsData, changeStored, storedCard } from './state';

type Ids = List<string>;

/**
 * The same object comes back when the id is absent, so the update around it counts as no change.
 */
export const withoutId = (ids: Ids, id: string): Ids =>
  ids.includes(id) ? ids.filter((other) => other !== id) : ids;
/**
 * Moves an id that is listed already instead of doubling it: [a, b, c] with c becomes [c, a, b].
 */
const putFirst = (ids: Ids, id: string): Ids => (ids.first() === id ? ids : withoutId(ids, id).unshift(id));
const putLast = (ids: Ids, id: string): Ids => (ids.last() === id ? ids : withoutId(ids, id).push(id));

export type StoredList = TypedMap<CardList>;
type Criteria = CardsCacheKey | null | undefined;

/** What else the collection holds are the folders and all their ids. */
export const listKeys = (cards: Cards) =>
  [...untyped(cards).keys()].filter((key): key is CardsCacheKey => key !== 'byId' && key !== 'allIds');

/**
 * The keys are read once, before the first change. A key whose list is undefined is passed over,
 * so `change` can rely on getting a list.
 */
export const changeLists = (
  cards: Cards,
  change: (list: StoredList, criteria: CardsCacheKey) => StoredList,
): Cards =>
  listKeys(cards).reduce(
    (next, criteria) => next.update(criteria, (list) => list && change(list, criteria)),
    cards,
  );

/**
 * Without criteria, or for a list that is not stored, the data stays as it was. A list comes into
 * being only with a page, in storePage.
 */
const changeList = (data: CardsData, criteria: Criteria, change: (ids: Ids) => Ids): CardsData =>
  criteria ? data.updateIn(['cards', criteria], (list) => list?.update('allIds', change)) : data;

const mergeCards = (cards: Cards, { byId, allIds }: { byId: CardsById; allIds: Ids }): Cards =>
  cards
    .update('byId', (stored) => deepMerge(stored, byId))
    .update('allIds', (ids) => deduplicateAllIds(ids, allIds));

/**
 * Fills in the folders and their ids without touching a list, since no criteria are read.
 */
const storeCards = (data: CardsData, { cards }: { cards: Card[] }): CardsData =>
  data.update('cards', (stored) => mergeCards(stored, getNormalized(cards)));

/**
 * `listed` are the ids the list held when the page was asked for. Without it the present ids count
 * as such, and then nothing passes for new.
 */
type PageAction = { cards: CardPage; criteria: CardsCacheKey; query?: CardListQuery; listed?: string[] };

/**
 * What the only page of a list lacks has left the list, unless it came after the page was asked for. Such a folder
 * keeps its end of the list.
 */
function replaceList(ids: Ids, page: Ids, listed: Iterable<string> = ids): Ids {
  // With ids [n, a, b], listed [a, b] and page [b, c], only n is new and the result is [n, b, c]:
  // a has left. Had n stood last, the result would be [b, c, n].
  const known = new Set([...listed, ...page]);
  const isNew = (id: string) => !known.has(id);
  return deduplicateAllIds(ids.takeWhile(isNew), page, ids.filter(isNew));
}

/**
 * A list that has no `kept` yet passes undefined here and loses nothing.
 */
const without = (ids: Ids, others: Ids = List()): Ids => {
  const dropped = new Set(others);
  return dropped.size ? ids.filter((id) => !dropped.has(id)) : ids;
};

/** A first page leads the list. What was known beyond it follows, until its own page comes. */
function storeFirstPage(list: StoredList, page: Ids, { query, cards, listed }: PageAction): StoredList {
  const ids = list.get('allIds');
  // Both tests are strict, because this branch drops ids. A page without a query, or one that
  // doesn't say whether more follows, is only put in front.
  const isWhole = query?.offset === 0 && cards.hasNextPage === false;
  // Otherwise ids [a, b, c] and page [b, d] give [b, d, a, c], with [b, d] as sent and [a, c] as
  // kept.
  return isWhole
    ? list.merge({ allIds: replaceList(ids, page, listed), sent: page, kept: List() })
    : list.merge({ allIds: deduplicateAllIds(page, ids), sent: page, kept: without(ids, page) });
}

/** A later page goes before what was only kept, so that a folder which is new to this device finds its place. */
function storeNextPage(list: StoredList, page: Ids): StoredList {
  // Going on from [b, d, a, c] with [a, c] kept, a page [a, e] gives [b, d, a, e, c], and only c
  // is still kept. A folder added since the first page is not in `kept`, so it counts as known and
  // stays in front.
  const known = without(list.get('allIds'), list.get('kept'));
  // Taken from the present ids and not from the old `kept`, so that a folder which has left the
  // list meanwhile does not return.
  const kept = without(list.get('allIds'), known.concat(page));
  return list.merge({
    allIds: deduplicateAllIds(known, page, kept),
    sent: deduplicateAllIds(list.get('sent'), page),
    kept,
  });
}

const storePage =
  (join: (list: StoredList, page: Ids, action: PageAction) => StoredList) =>
  (data: CardsData, action: PageAction): CardsData => {
    const { criteria, query } = action;
    const page = getNormalized(action.cards.items);
    return data.update('cards', (cards) =>
      mergeCards(cards, page).update(criteria, (stored) => {
        // The first page for some criteria creates the list. The tags are written only when the
        // query is there, because updateTags and the placing of single folders decide by them who
        // belongs.
        const list = deepMerge(stored ?? toImmutable<CardList>({ allIds: [] }), {
          hasMoreCards: Boolean(action.cards.hasNextPage),
          ...(query && { tags: query.tags ?? [] }),
        });
        return reuse(list, join(list, page.allIds, action));
      }),
    );
  };

/** A new folder stands where the sorting chosen last puts the newest. One that is listed keeps its place. */
const addToList = (data: CardsData, id: string, criteria?: Criteria, atEnd?: boolean): CardsData => {
  // This is the sorting that SORT_CARDS stored for the whole collection, not one belonging to the
  // list. With [a, b], descending gives [n, a, b]; `atEnd` or another direction gives [a, b, n].
  const newestFirst = data.getIn(['sort', 'orderDirection']) === SortByDirections.DESC;
  const put = newestFirst && !atEnd ? putFirst : putLast;
  return changeList(data, criteria, (ids) => (ids.includes(id) ? ids : put(ids, id)));
};

type Sorter = (data: CardsData, ids: Ids) => Ids;

/** What can be sorted without the server, in ascending order. */
const SORT_FUNCTIONS: Record<string, Sorter> = {
  // An id whose folder is not stored has no title to sort by and drops out of the list. Folders
  // with equal keys keep their order, as sortBy is stable.
  [SortByTypes.ALPHABETICAL]: (data, ids) =>
    ids
      .filter((id) => storedCard(data, id))
      .sortBy((id) => getSortingKey(storedCard(data, id)?.get('title'), TITLE_ORDER)),
};

type Resort = { criteria?: Criteria; cardId?: string; viewSelector?: Partial<ViewSelector> | null };

/**
 * Only two cases change the order: a listed folder under the recent sorting, which moves alone,
 * and a sorting found in SORT_FUNCTIONS. Under others the ids stay as they are.
 */
const resortList = (data: CardsData, { criteria, cardId, viewSelector }: Resort): CardsData =>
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

/**
 * Updates the folder first, then the lists of its home that were asked for with tags. A folder
 * that is not stored changes nothing, since its home is read from the stored copy.
 */
const updateTags = (data: CardsData, { updatedCard }: { updatedCard: Card }): CardsData => {
  const { id } = updatedCard;
  const card = storedCard(data, id);
  if (!card) return data;
  const tags = toImmutable(updatedCard.tags as Tag[]);
  const titles = tags.map((tag) => tag?.get('title'));
  return changeStored(data, id, (stored) => stored.set('tags', reuse(stored.get('tags'), tags))).update(
    'cards',
    (cards) =>
      changeLists(cards, (list, criteria) => {
        const wanted = list.get('tags');
        // A list without tags does not depend on them, so its ids stay.
        if (!wanted?.size || !isListOfHome(criteria, card.get('home'))) return list;
        const belongs = titles.some((title) => title !== undefined && wanted.includes(title));
        // A folder that now belongs goes to the end, whatever the sorting; one that is listed
        // keeps its place.
        return list.update('allIds', (ids: Ids) =>
          belongs ? (ids.includes(id) ? ids : ids.push(id)) : withoutId(ids, id),
        );
      }),
  );
};

const addViewSelectors = (data: CardsData, { homeId, tags }: { homeId: string; tags: Tag[] }): CardsData => {
  const titles = toImmutable(tags ?? []).map((tag) => tag.get('title'));
  return data.update('viewSelectors', (selectors) =>
    selectors.withMutations((next) => {
      const add = (tagTitle: string, sorting: ViewSelector) => {
        const key = getViewSelectorCacheKey({ homeId, tagTitle });
        // Tabs are announced again whenever the tags are loaded, so a sorting that is already
        // there must not fall back to the default.
        if (!next.has(key)) next.set(key, toImmutable(sorting));
      };
      for (const title of titles) add(title, defaultSorting);
      add(TABS.HOME_ALL, defaultAllSorting);
      add(TABS.OTHER, defaultSorting);
    }),
  );
};

type Tab = { homeId: string; tagTitle: string };
const setSorting = (data: CardsData, tab: Tab, field: keyof ViewSelector, value: string): CardsData =>
  data.setIn(['viewSelectors', getViewSelectorCacheKey(tab), field], value);

type Addition = { createdCard: Card; criteria?: Criteria; addToListEnd?: boolean };

export const listHandlers: Handlers<CardsData> = {
  [Types.ALL_HOME_CARDS.SUCCESS]: storeCards,
  [Types.CARDS.SUCCESS]: storePage(storeFirstPage),
  [Types.MORE_CARDS.SUCCESS]: storePage(storeNextPage),

  // Changes no list by itself: it decides where addToList puts the next folder. RE_SORT_CARDS
  // moves the ids.
  [Types.SORT_CARDS]: (data, { orderBy, orderDirection }) =>
    data.update('sort', (sort) => sort.merge({ orderBy, orderDirection })),
  [Types.RE_SORT_CARDS]: resortList,

  [Types.SET_VIEW_SELECTORS]: addViewSelectors,
  [Types.UPDATE_VIEW_MODE]: (data, payload) => setSorting(data, payload, 'view', payload.type),
  [Types.UPDATE_ORDER_DIRECTION]: (data, payload) =>
    setSorting(data, payload, 'orderDirection', payload.orderDirection),
  [Types.UPDATE_ORDER_BY]: (data, payload) => setSorting(data, payload, 'orderBy', payload.orderBy),

  // Opening b again turns [a, b] into [b, a]. The first folder of a home starts its list.
  [Types.RECENT_CARDS.ADD]: (data, { id, homeId }) =>
    id && homeId ? data.updateIn(['recent', homeId], (ids = List()) => putFirst(ids, id)) : data,
  [Types.RECENT_CARDS.REMOVE]: (data, { id, homeId }) =>
    data.updateIn(['recent', homeId], (ids) => ids && withoutId(ids, id)),
  [Types.RECENT_CARDS.REMOVE_ALL]: (data, { homeId }) =>
    homeId ? data.setIn(['recent', homeId], List()) : data,

  [Types.CACHE.ADD_CARD]: (data, { createdCard, criteria, addToListEnd }: Addition) => {
    const card = toImmutable(createdCard);
    // The id is read from the new folder, and the folder is stored before addToList lists it.
    const id = card.get('id');
    // For a title that is taken the server answers the folder that has it, and says little of its items.
    const stored = data
      .updateIn(['cards', 'byId', id], (known) => (known ? deepMerge(known, card) : card))
      .updateIn(['cards', 'allIds'], (ids) => deduplicateAllIds(ids, List([id])));
    return addToList(stored, id, criteria, addToListEnd);
  },
  [Types.CACHE.ADD_CARD_BY_CRITERIA]: (data, { card, criteria }) =>
    card ? addToList(data, toImmutable<Card>(card).get('id'), criteria) : data,
  // Unlike addToList, this also brings a folder to the front when it is already listed.
  [Types.CACHE.ADD_CARD_TO_RECENTLY_MOVED]: (data, { cardId, criteria }) =>
    cardId ? changeList(data, criteria, (ids) => putFirst(ids, cardId)) : data,
  [Types.CACHE.UPDATE_CARD_TAGS]: updateTags,
};
