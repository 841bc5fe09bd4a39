import { List } from 'immutable';
import { type Handler, sliceReducer } from '@/core/actions/slices';
import type { QuickAction } from '@/core/constants/guidance';
import { DEFAULT_PAGE_SIZE, SortByTypes } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { replaceWith, reuse, toImmutable, toPlain } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { RootState } from '@/core/store/types';
import { type ShownChange, TAKE_BACK, without } from '@/core/takeBack';
import type { TypedMap } from '@/core/typedMap';
import type { CardListQuery } from '../../cards/actions';
import { CardsActionTypes } from '../../cards/actionTypes';
import { dropEntries } from '../../entries';
import { GENERAL_FEED } from '../../general/actions';
import { PionsActionTypes } from '../../pions/actionTypes';
import { followPions } from '../../pions/copies';
import type { Card, Pion } from '../../records';
import { UPDATE_TASKS } from '../../tasks/actions';
import {
  FAVORITES,
  type FavoriteName,
  GONE,
  HOME_FAVORITES,
  QUICK_ACTIONS_ORDER,
  RECENT,
  REMOVE_WHATS_NEW,
  SUGGESTED_ACTIONS,
  TAP_SUGGESTED_ACTION,
  WHATS_NEW,
} from '../actions';
import { ENTRY_LISTS, RecentTypes } from '../constants';
import type { GivenItem, ImmutableStartItem, NewItem, StartItem, SuggestedAction } from '../records';
import { isNamed, numbered, withDeviceFavorites } from './favorites';

/** Each by home. */
export type Data = {
  /** Newest first. */
  recentlyOpened: Record<string, StartItem[]>;
  favorites: Record<string, StartItem[]>;
  whatsNew: Record<string, NewItem[]>;
  suggestedActions: Record<string, SuggestedAction[]>;
  quickActions: Record<string, QuickAction[]>;
  /** Where Recent was cleared: it never begins anew with what was used before. */
  isRecentCleared: Record<string, boolean>;
};
type State = TypedMap<Data>;

export const initialData = toImmutable<Data>({
  recentlyOpened: {},
  favorites: {},
  whatsNew: {},
  suggestedActions: {},
  quickActions: {},
  isRecentCleared: {},
});

const dataIn = (state: RootState) => state.getIn(['quickStart', 'data']);

type HomeId = string | null | undefined;
type ListName = (typeof ENTRY_LISTS)[number];
type Entry = ImmutableStartItem;
type Entries = List<Entry>;
type WithItem = { item?: GivenItem; homeId: HomeId };

/** So many entries of Recent or Favourites stay when one more is added. */
const KEPT_ENTRIES = 50;

function toEntry(item: GivenItem): Entry {
  // A folder's items are stored with the folder. Copies of them here would be read again at every start.
  const entry = toImmutable(item as StartItem).delete('pions');
  // A perspective's title is a function and its icon a picture of this build: neither outlives a restart.
  return entry.get('sortingType') ? entry.delete('title').delete('icon') : entry;
}

/** Changes a list of a home, which begins as an empty one. What is the same afterwards keeps its identity. */
const write = (data: State, name: ListName, homeId: HomeId, change: (entries: Entries) => Entries): State =>
  homeId
    ? data.updateIn([name as 'favorites', homeId], (stored) => reuse(stored, change(stored ?? List())))
    : data;

/** The same, but a home without the list stays without it. */
const edit: typeof write = (data, name, homeId, change) =>
  data.hasIn([name, homeId]) ? write(data, name, homeId, change) : data;

const drop = (data: State, name: ListName, homeId: HomeId, isGone: (entry: Entry) => boolean) =>
  edit(data, name, homeId, (entries) => dropEntries(entries, isGone));

const isOneOf =
  (ids: readonly unknown[] = []) =>
  (entry: { get(key: 'id'): unknown }) =>
    ids.includes(entry.get('id'));

const putFirst =
  (name: ListName, kept?: number): Handler<State> =>
  (data, { item, homeId }: WithItem) => {
    if (!item) return data;
    const entry = toEntry(item);
    return write(data, name, homeId, (entries) =>
      entries
        .slice(0, kept)
        .filterNot(isOneOf([entry.get('id')]))
        .unshift(entry),
    );
  };

// Recent

const renameCard: Handler<State> = (data, { updatedCard: { id, title, home } }: { updatedCard: Card }) =>
  edit(data, 'recentlyOpened', home, (entries) =>
    entries.map((entry) =>
      entry.get('card') === id
        ? entry.update('cardInfo', (info) => toImmutable<Partial<Card>>({ ...toPlain(info), id, title }))
        : entry,
    ),
  );

type CardsAnswer = { cards?: { items?: Card[] }; query?: CardListQuery };

/** On a new device, Recent begins with the folders that the server knows were used last. */
const seedRecent: Handler<State> = (data, { cards, query }: CardsAnswer) => {
  const isSeed = query?.limit === DEFAULT_PAGE_SIZE && query.orderBy === SortByTypes.RECENT;
  if (!isSeed || !cards?.items?.length || data.hasIn(['recentlyOpened', query.homeId])) return data;
  const entries = List(cards.items).map((card) => toEntry({ ...card, type: RecentTypes.CARD }));
  return write(data, 'recentlyOpened', query.homeId, () => entries);
};

const clearRecent: Handler<State> = (data, { homeId }: { homeId: HomeId }) =>
  homeId
    ? write(data, 'recentlyOpened', homeId, () => List()).setIn(['isRecentCleared', homeId], true)
    : data;

// Favourites

const homeOf = (entry: Entry) => (toPlain(entry.get('home')) as { id?: string } | undefined)?.id;

/** Every home has a default task list, and one home's must not be taken for another's. */
const isTwinOf = (entry: Entry) => {
  const hasItsName = isNamed(entry.get('id'), entry.get('sortingType'));
  return (other: Entry) => hasItsName(other) && (Boolean(entry.get('id')) || homeOf(other) === homeOf(entry));
};

const addFavorite: Handler<State> = (data, { item, homeId }: WithItem) => {
  if (!item) return data;
  const entry = toEntry(item);
  return write(data, 'favorites', homeId, (entries) =>
    numbered(entries.take(KEPT_ENTRIES).filterNot(isTwinOf(entry)).push(entry)),
  );
};

const updateFavorite: Handler<State> = (data, { item, homeId }: WithItem) => {
  if (!item) return data;
  const entry = toEntry(item);
  const isTwin = isTwinOf(entry);
  return write(data, 'favorites', homeId, (entries) => entries.map((old) => (isTwin(old) ? entry : old)));
};

// What's new

type ViewedTasks = { tasksListsIds?: string[]; tasksIds?: string[]; homeId: HomeId };

/** A list is new for as long as one of its tasks is. */
const dropViewedTasks: Handler<State> = (data, { tasksListsIds, tasksIds, homeId }: ViewedTasks) =>
  edit(data, 'whatsNew', homeId, (items) =>
    items.flatMap((item) => {
      if (!isOneOf(tasksListsIds)(item)) return [item];
      const tasks = dropEntries(item.get('tasks'), isOneOf(tasksIds));
      return tasks?.isEmpty() ? [] : [item.set('tasks', tasks)];
    }),
  );

// All three. What is told of need not belong to the home in view.

const editAll = (data: State, change: (entries: Entries) => Entries): State =>
  ENTRY_LISTS.reduce(
    (rest, name) =>
      rest.update(name as 'favorites', (homes) => homes.map((entries) => reuse(entries, change(entries)))),
    data,
  );

/** What lies in a folder goes with it. */
const forget = (data: State, { id }: { id: string }): State => {
  const isGone = (entry: Entry) => [entry.get('id'), entry.get('card')].includes(id);
  const next = editAll(data, (entries) => dropEntries(entries, isGone));
  return next.update('favorites', (homes) => homes.map((entries) => reuse(entries, numbered(entries))));
};

/** A row that folds away in the activity must still be there to open again if the deletion fails. */
const forgetAtOnce: Handler<State> = (data, pion: Partial<Pion> & { id: string; cardId?: string | null }) => {
  const hasFoldingRow = pion.type === PionTypes.ACTION || !pion.cardId;
  return hasFoldingRow ? forget(data, pion).set('whatsNew', data.get('whatsNew')) : forget(data, pion);
};

/** What was opened leaves the device with its person. */
export const arranged = (data: State): State =>
  initialData.merge({
    recentlyOpened: data.get('isRecentCleared').map(() => List()),
    isRecentCleared: data.get('isRecentCleared'),
    quickActions: data.get('quickActions'),
  });

type WithItems = { items?: StartItem[]; homeId: HomeId };

export const quickStartDataReducer = sliceReducer<State>(
  initialData,
  {
    [RECENT.ADD]: putFirst('recentlyOpened', KEPT_ENTRIES),
    [RECENT.REMOVE]: (data, { id, homeId }) => drop(data, 'recentlyOpened', homeId, isNamed(id)),
    [RECENT.REMOVE_BY_CARD]: (data, { id, homeId }) =>
      id ? drop(data, 'recentlyOpened', homeId, (entry) => entry.get('card') === id) : data,
    [RECENT.REMOVE_ALL]: clearRecent,
    [RECENT.REMOVE_PION_TYPE]: (data, { pionType, homeId }) =>
      pionType
        ? drop(data, 'recentlyOpened', homeId, (entry) =>
            [entry.get('type'), entry.get('__typename')].includes(pionType),
          )
        : data,
    [CardsActionTypes.UPDATE_CARD_TITLE.SUCCESS]: renameCard,
    [CardsActionTypes.CARDS.SUCCESS]: seedRecent,

    [FAVORITES.ADD]: addFavorite,
    [FAVORITES.UPDATE]: updateFavorite,
    [FAVORITES.REORDER]: (data, { items, homeId }: WithItems) =>
      items ? write(data, 'favorites', homeId, () => numbered(List(items).map(toEntry))) : data,
    [FAVORITES.REMOVE]: (data, { id, sortingType, homeId }: FavoriteName) =>
      edit(data, 'favorites', homeId, (entries) => numbered(entries.filterNot(isNamed(id, sortingType)))),
    [HOME_FAVORITES.SUCCESS]: (data, { items, homeId }: WithItems) =>
      items
        ? write(data, 'favorites', homeId, (stored) =>
            numbered(withDeviceFavorites(toImmutable(items), stored)),
          )
        : data,

    [WHATS_NEW.SUCCESS]: (data, { items = [], homeId }: WithItems) =>
      write(data, 'whatsNew', homeId, () => toImmutable(items)),
    [WHATS_NEW.ADD_NEW_ITEM]: putFirst('whatsNew'),
    [WHATS_NEW.REMOVE]: (data, { id, homeId }) => drop(data, 'whatsNew', homeId, isNamed(id)),
    [REMOVE_WHATS_NEW.SUCCESS]: (data, { ids, homeId }) => drop(data, 'whatsNew', homeId, isOneOf(ids)),
    [GENERAL_FEED.UPDATE_VIEW_STATUS]: (data, { feedArticleIds, homeId }) =>
      drop(data, 'whatsNew', homeId, isOneOf(feedArticleIds)),
    [UPDATE_TASKS.UPDATE_VIEW_STATUS]: dropViewedTasks,

    [GONE]: forget,
    // Both show before the server has them. An answer from before may then bring the item back.
    [PionsActionTypes.DELETE_PION.FETCH]: forgetAtOnce,
    [PionsActionTypes.DELETE_PION.SUCCESS]: forget,
    [CardsActionTypes.DELETE_CARD.FETCH]: forget,
    [TAKE_BACK]: (data, { before, after }: ShownChange) => without(data, dataIn(before), dataIn(after)),
    ...followPions(editAll),

    [SUGGESTED_ACTIONS.SUCCESS]: (
      data,
      { actions, homeId }: { actions?: SuggestedAction[]; homeId: HomeId },
    ) =>
      homeId && Array.isArray(actions)
        ? data.updateIn(
            ['suggestedActions', homeId],
            replaceWith(actions.filter(({ home }) => home?.id === homeId)),
          )
        : data,
    [TAP_SUGGESTED_ACTION.SUCCESS]: (
      data,
      { suggestedAction: tapped }: { suggestedAction?: SuggestedAction },
    ) =>
      tapped
        ? data.updateIn(['suggestedActions', tapped.home?.id], (actions) =>
            actions?.map((action) => (action.get('taskId') === tapped.taskId ? toImmutable(tapped) : action)),
          )
        : data,
    [QUICK_ACTIONS_ORDER.REORDER]: (data, { items, homeId }: { items?: QuickAction[]; homeId: HomeId }) =>
      items && homeId ? data.updateIn(['quickActions', homeId], replaceWith(items)) : data,

    [REHYDRATE]: (data, { quickStart } = {}) => withStored(data, quickStart?.get('data')),
  },
  ERRORS.QUICK_START.DATA_REDUCER,
);
