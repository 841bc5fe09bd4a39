/*
 * Keeps the part of the cards state that describes requests and screens, not the folders
 * themselves. Handlers built by `requestView` and `requestFlags` follow the requests, and those
 * written out here store upload progress, tabs, modes and times. Some values stand under a home or
 * request id, others under a folder's id beside the named fields. Signing out brings back the
 * initial view, and after a restart a single field is taken from what was stored.
 */
import { type Handlers, requestFlags, requestView, sliceReducer } from '@/core/actions/slices';
import { replaceWith, toImmutable } from '@/core/immutable';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { HOME, HOMES_CACHE } from '../../homes/actionTypes';
import {
  type CurrentTab,
  SET_CARD_VISITED,
  SET_CURRENT_TAB,
  SET_CURRENT_VIEW_PHOTO,
  SET_MODE,
  SET_TAB_VISITED,
} from '../actions';
import { type CardMode, CURRENT_VIEW_PHOTO_KEY, MODE, CardsActionTypes as Types } from '../actionTypes';

/**
 * Exists for the type checker alone. The mark sets folder ids apart from plain strings, so the
 * index signature of `View` does not clash with the types of its named fields.
 */
declare const CARD_ID: unique symbol;
/** What is kept of one folder stands under its id, beside the named fields. */
type CardKey = string & { [CARD_ID]: true };
/**
 * A mere cast: nothing is checked or changed at run time, and a null id passes through as it is.
 */
export const keyOfCard = (id: string | null | undefined) => id as CardKey;

const requests = requestView({
  cards: [null, Types.CARDS, Types.MORE_CARDS],
  card: [null, Types.CARD],
  cardCreate: ['cardCreated', Types.CREATE_CARD],
  cardTagsUpdate: ['cardTagsUpdated', Types.UPDATE_CARD_TAGS],
  cardCoverPhotoUpdate: ['cardCoverPhotoUpdated', Types.UPDATE_CARD_COVER_PHOTO],
  cardDelete: ['cardDeleted', Types.DELETE_CARD],
});

/**
 * Kept apart from the other requests because its handlers alone are wrapped by `withExistingCard`.
 */
const titleRequests = requestView({ cardTitleUpdate: ['cardTitleUpdated', Types.UPDATE_CARD_TITLE] });
type Requests = typeof requests.idle & typeof titleRequests.idle;

/** What the screens need to know of requests and of themselves. */
export type View = Requests & {
  cardTagsWithCardUpdateLoading: boolean;
  cardTagsWithCardUpdated: boolean;
  cardTagsWithCardError: unknown;
  cardTitleExistInCard: string | null;
  visitedTabs: string[];
  isCardVisited: boolean;
  currentTab: CurrentTab | null;
  /** By request id. */
  uploadProgress: Record<string, number>;
  /** By home. It does not outlast the app, which begins by asking for everything. */
  allHomeCardsTime: Record<string, string>;
  /** By home. */
  showAllFoldersTab: Record<string, boolean>;
  [card: CardKey]: { [CURRENT_VIEW_PHOTO_KEY]?: string | null; [MODE]?: CardMode } | undefined;
};
type CardsView = TypedMap<View>;

const initialView = toImmutable<View>({
  ...requests.idle,
  ...titleRequests.idle,
  cardTitleExistInCard: null,
  cardTagsWithCardUpdateLoading: false,
  cardTagsWithCardUpdated: false,
  cardTagsWithCardError: null,
  visitedTabs: [],
  isCardVisited: false,
  currentTab: null,
  uploadProgress: {},
  allHomeCardsTime: {},
  showAllFoldersTab: {},
});

/** A refused title names the folder that has it; every other step of the request forgets that folder. */
const withExistingCard = (handlers: Handlers<CardsView>): Handlers<CardsView> =>
  Object.fromEntries(
    Object.entries(handlers).map(([type, handler]) => [
      type,
      (view, payload, action) =>
        handler(view, payload, action).set('cardTitleExistInCard', payload?.existingCardId ?? null),
    ]),
  );

/**
 * Progress without a request id has no place to go and leaves the view as it is. Entries stay
 * after their upload has ended, until the view is reset at sign-out.
 */
const setProgress = (view: CardsView, { requestId, progress }: { requestId?: string; progress: number }) =>
  requestId ? view.setIn(['uploadProgress', requestId], progress) : view;

export const viewReducer = sliceReducer<CardsView>(initialView, {
  ...requests.handlers,
  ...withExistingCard(titleRequests.handlers),
  ...requestFlags<View>(Types.UPDATE_CARD_TAGS_WITH_CARD, {
    loading: 'cardTagsWithCardUpdateLoading',
    done: 'cardTagsWithCardUpdated',
    error: 'cardTagsWithCardError',
  }),

  [Types.UPLOAD_PHOTO.PROGRESS]: setProgress,
  [Types.UPLOAD_VIDEO.PROGRESS]: setProgress,
  // `setIn` makes the folder's entry when there is none yet, so no folder needs to be set up
  // beforehand.
  [SET_CURRENT_VIEW_PHOTO.REQUEST]: (view, { id, photoId }) =>
    view.setIn([keyOfCard(id), CURRENT_VIEW_PHOTO_KEY], photoId),
  [SET_MODE.REQUEST]: (view, { id, mode }) => view.setIn([keyOfCard(id), MODE], mode),
  [SET_CURRENT_TAB.REQUEST]: (view, tab) => view.update('currentTab', replaceWith<CurrentTab>(tab)),
  [SET_TAB_VISITED.REQUEST]: (view, { id }) => view.update('visitedTabs', (tabs) => tabs.push(id)),
  // Flips the value: a second action brings back false.
  [SET_CARD_VISITED.REQUEST]: (view) => view.update('isCardVisited', (visited) => !visited),
  [HOME.SET]: (view) => view.set('visitedTabs', initialView.get('visitedTabs')),
  // Without both the home and the time nothing is noted, and an earlier time stays.
  [Types.ALL_HOME_CARDS.SUCCESS]: (view, { homeId, time }) =>
    homeId && time ? view.setIn(['allHomeCardsTime', homeId], time) : view,
  [HOMES_CACHE.DELETE_HOME]: (view, { id }) => view.deleteIn(['allHomeCardsTime', id]),
  [Types.TOGGLE_ALL_FOLDERS_TAB]: (view, { homeId, visible }) =>
    view.setIn(['showAllFoldersTab', homeId], visible),

  ...atSignOut(() => initialView),
  // Takes over `showAllFoldersTab` and leaves the rest of the stored view behind, so no flag of a
  // request cut off by the restart comes back. Stored data without that field gives the empty
  // default.
  [REHYDRATE]: (view, { cards } = {}) =>
    cards
      ? view.set(
          'showAllFoldersTab',
          cards.getIn(['view', 'showAllFoldersTab']) ?? initialView.get('showAllFoldersTab'),
        )
      : view,
});
