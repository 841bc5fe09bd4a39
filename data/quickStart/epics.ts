/*
 * Carries the Start tab's traffic with the server: actions become requests, and answers become
 * success or error actions for the reducers. An answer that lacks a needed record is turned into a
 * failure by `requireRecord`, so it never reaches the store as a success. Once favourites arrive,
 * a further epic asks again for the stored folders, unsorted items and task lists that the entries
 * rely on.
 */
import { combineEpics, ofType } from 'redux-observable';
import { distinct, mergeMap } from 'rxjs';
import { favoriteObjectType } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { requestEpic, requireRecord } from '@/core/request/epics';
import { LINE } from '@/core/request/line';
import type { AppEpic } from '@/core/store/types';
import { PionsView } from '../account/documents';
import { card } from '../cards/actions';
import { getCardById, isCardFetched } from '../cards/selectors';
import { cardlessPions, shortcuts } from '../information/actions';
import { getCardlessPionById } from '../information/selectors';
import { getPionTypesCounters } from '../pionHelpers';
import { fetchTasksActions, tasksLists } from '../tasks/actions';
import {
  addHomeFavorite,
  FAVORITES,
  HOME_FAVORITES,
  homeFavorites,
  REMOVE_WHATS_NEW,
  removeHomeFavorite,
  removeWhatsNew,
  reorderFavorites,
  SUGGESTED_ACTIONS,
  suggestedActions,
  TAP_SUGGESTED_ACTION,
  tapSuggestedAction,
  WHATS_NEW,
  whatsNew,
} from './actions';
import { RecentTypes } from './constants';
import {
  AddToFavorites,
  DeleteFromFavorites,
  Favorites,
  NewContentByHome,
  ReorderFavorites,
  SuggestedActions,
  SuggestedActionTap,
} from './documents';
import { isOnServer } from './parts/favorites';
import { followEpics } from './parts/followEpics';
import { goneEpics } from './parts/goneEpics';
import type { GivenItem, StartItem } from './records';
import { getStartEntries } from './selectors';

const NULL_RESPONSE = 'Null response';

// What's new

const fetchWhatsNewEpic = requestEpic({
  on: WHATS_NEW.FETCH,
  document: NewContentByHome,
  // One answer fills two places: the list itself and the home's shortcuts, which are counted from
  // the same items. An empty list is a valid answer, a missing one is not.
  done: (answer, { homeId }) => {
    const items = requireRecord(answer?.newContentByHome?.items, 'invalid data');
    return [
      whatsNew.success({ items, homeId }),
      shortcuts.set({ shortcutTags: getPionTypesCounters(items), homeId }),
    ];
  },
  failed: whatsNew.error,
});

const removeFromWhatsNewEpic = requestEpic({
  on: REMOVE_WHATS_NEW.FETCH,
  document: PionsView,
  // The answer is not looked at, so even a null in it counts as done. The payload is handed on
  // because the reducer needs its ids and home to drop the entries.
  done: (_, seen) => removeWhatsNew.success(seen),
  failed: removeWhatsNew.error,
});

// Favourites. The store has changed already, and a failure does not undo that: the next fetch tells.

const ofFavorites = { options: { turn: [HOME_FAVORITES.FETCH] } };

/**
 * Items come as plain objects or as Immutable records. This gives one shape whose fields can be
 * read directly.
 */
const plain = (item: GivenItem) => toPlain(item) as StartItem;

const addToFavoriteEpic = requestEpic({
  ...ofFavorites,
  on: FAVORITES.ADD,
  // The default list has no id and an unsaved list only a local one, so liking either stays on the
  // device.
  when: ({ item }) => isOnServer(plain(item)?.id),
  document: AddToFavorites,
  variables: ({ item }) => ({ objectId: plain(item).id, objectType: favoriteObjectType(plain(item).type) }),
  done: (_, { item, homeId }) => addHomeFavorite.success({ objectId: plain(item).id as string, homeId }),
  failed: addHomeFavorite.error,
});

const removeFromFavoriteEpic = requestEpic({
  ...ofFavorites,
  on: FAVORITES.REMOVE,
  // With `onlyHere` the entry leaves this device's list and the server is not told.
  when: ({ id, onlyHere }) => isOnServer(id) && !onlyHere,
  document: DeleteFromFavorites,
  variables: ({ id }) => ({ objectId: id }),
  done: (_, { id, homeId }) => removeHomeFavorite.success({ objectId: id, homeId }),
  failed: removeHomeFavorite.error,
});

/**
 * Entries without a server id drop out and the rest keep their order: a draft list, a folder, the
 * default list and a pion become the folder and the pion. A folder may carry only a `__typename`,
 * so both names are passed.
 */
const reorderDataOf = (items: readonly StartItem[]) =>
  items
    .filter(({ id }) => isOnServer(id))
    .map(({ id, type, __typename }) => ({ id, type: favoriteObjectType(type, __typename) }));

const reorderFavoritesEpic = requestEpic({
  ...ofFavorites,
  on: FAVORITES.REORDER,
  document: ReorderFavorites,
  variables: ({ items, homeId }) => ({ reorderData: reorderDataOf(items), homeId }),
  done: (answer, { items, homeId }) => {
    // Only a missing answer is a failure. The boolean inside it is not read.
    requireRecord(answer, NULL_RESPONSE);
    // Meanwhile some may have been added or removed on another device.
    return [
      reorderFavorites.success({ items: reorderDataOf(items), homeId }),
      homeFavorites.fetch({ homeId }),
    ];
  },
  failed: reorderFavorites.error,
});

const fetchFavoritesEpic = requestEpic({
  on: HOME_FAVORITES.FETCH,
  document: Favorites,
  // Only `favorites` itself is required. Without `items` the reducer leaves the stored list as it
  // is.
  done: (answer, { homeId }) =>
    homeFavorites.success({ items: requireRecord(answer?.favorites, NULL_RESPONSE).items, homeId }),
  failed: homeFavorites.error,
});

/** At a start. Those of what was opened last go first. */
const MOST_FOLDERS = 30;

/**
 * An entry shows and opens its item as that is stored, which may be from an earlier run or from before a gap. So with the
 * first favourites after that, a home's stored items are asked for too.
 */
const refreshStoredItemsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(HOME_FAVORITES.SUCCESS),
    distinct(({ payload }) => payload.homeId, action$.pipe(ofType(LINE.OUTDATED))),
    mergeMap(({ payload: { homeId } }) => {
      // The reducer has already run for this action, so the state includes the favourites that
      // have just come.
      const state = state$.value;
      const entries = getStartEntries(state, homeId);
      // Several entries may lie in one folder, and the set has it asked for once. It keeps the
      // order of the entries, which decides who is left out beyond the limit: of 35 stored folders
      // the last 5 are not asked for.
      const folders = new Set(entries.map((entry) => entry.get('card') as string | null | undefined));
      const stored = [...folders].filter((id): id is string => isCardFetched(getCardById(state, id)));
      const hasLists = entries.some((entry) => entry.get('type') === RecentTypes.TASK_LIST);
      // One such entry is enough, as the request brings the unsorted items of the whole home.
      const hasUnsorted = entries.some((entry) => getCardlessPionById(state, homeId, entry.get('id')));
      return [
        ...stored.slice(0, MOST_FOLDERS).map((id) => card.fetch({ id })),
        ...(hasUnsorted ? [cardlessPions.fetch({ homeId })] : []),
        ...(hasLists ? [tasksLists.fetch(), fetchTasksActions.fetch({ homeId, crowListId: null })] : []),
      ];
    }),
  );

// Suggested actions

const fetchSuggestedActionsEpic = requestEpic({
  on: SUGGESTED_ACTIONS.FETCH,
  // A newer question replaces an unanswered one for the same home. Without this a slow old answer
  // could overwrite a newer list.
  latest: ({ homeId }) => homeId,
  document: SuggestedActions,
  variables: ({ homeId }) => ({ home: homeId }),
  done: (answer, { homeId }) =>
    suggestedActions.success({ actions: requireRecord(answer?.suggestedActions, NULL_RESPONSE), homeId }),
  failed: suggestedActions.error,
});

const tapSuggestedActionEpic = requestEpic({
  on: TAP_SUGGESTED_ACTION.FETCH,
  document: SuggestedActionTap,
  options: { isApart: true },
  done: (answer) =>
    tapSuggestedAction.success({ suggestedAction: requireRecord(answer?.suggestedAction, NULL_RESPONSE) }),
  failed: tapSuggestedAction.error,
});

/**
 * What one epic emits passes through the store and reaches the others, which is how the success of
 * `fetchFavoritesEpic` wakes `refreshStoredItemsEpic`.
 */
export const quickStartEpic: AppEpic = combineEpics(
  followEpics,
  goneEpics,
  fetchWhatsNewEpic,
  removeFromWhatsNewEpic,
  addToFavoriteEpic,
  removeFromFavoriteEpic,
  reorderFavoritesEpic,
  fetchFavoritesEpic,
  refreshStoredItemsEpic,
  fetchSuggestedActionsEpic,
  tapSuggestedActionEpic,
);
