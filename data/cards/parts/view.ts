import { fromJS, Map as ImmutableMap, List } from 'immutable';
import { type Handlers, requestFlags, sliceReducer } from '@/core/actions/slices';
import { reuse } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import { HOME } from '../../homes/actionTypes';
import type { Stored } from '../../records';
import {
  SET_CARD_VISITED,
  SET_CURRENT_TAB,
  SET_CURRENT_VIEW_PHOTO,
  SET_MODE,
  SET_TAB_VISITED,
} from '../actions';
import { CURRENT_VIEW_PHOTO_KEY, MODE, CardsActionTypes as Types } from '../actionTypes';

/** What the screens need to know of requests and of themselves. What is kept of one folder stands under its id. */
export const initialView: Stored = ImmutableMap({
  cardsLoading: false,
  cardsError: null,
  cardLoading: false,
  cardError: null,
  cardCreateLoading: false,
  cardCreated: false,
  cardCreateError: null,
  cardTitleUpdateLoading: false,
  cardTitleUpdated: false,
  cardTitleUpdateError: null,
  cardTitleExistInCard: null,
  cardTagsUpdateLoading: false,
  cardTagsUpdated: false,
  cardTagsUpdateError: null,
  cardTagsWithCardUpdateLoading: false,
  cardTagsWithCardUpdated: false,
  cardTagsWithCardError: null,
  cardCoverPhotoUpdateLoading: false,
  cardCoverPhotoUpdated: false,
  cardCoverPhotoUpdateError: null,
  cardDeleteLoading: false,
  cardDeleted: false,
  cardDeleteError: null,
  visitedTabs: List(),
  isCardVisited: false,
  currentTab: null,
  uploadProgress: ImmutableMap(),
  showAllFoldersTab: ImmutableMap(),
});

const page = { loading: 'cardsLoading', error: 'cardsError' };

/** A refused title names the folder that has it; every other step of the request forgets that folder. */
const withExistingCard = (handlers: Handlers<Stored>): Handlers<Stored> =>
  Object.fromEntries(
    Object.entries(handlers).map(([type, handler]) => [
      type,
      (view, payload, action) =>
        handler(view, payload, action).set('cardTitleExistInCard', payload?.existingCardId ?? null),
    ]),
  );

const setProgress = (view: Stored, { requestId, progress }: { requestId?: string; progress: number }) =>
  requestId ? view.setIn(['uploadProgress', requestId], progress) : view;

const reset = () => initialView;

export const viewReducer = sliceReducer<Stored>(initialView, {
  ...requestFlags(Types.CARDS, page),
  ...requestFlags(Types.MORE_CARDS, page),
  ...requestFlags(Types.CARD, { loading: 'cardLoading', error: 'cardError' }),
  ...requestFlags(Types.CREATE_CARD, {
    loading: 'cardCreateLoading',
    done: 'cardCreated',
    error: 'cardCreateError',
  }),
  ...withExistingCard(
    requestFlags(Types.UPDATE_CARD_TITLE, {
      loading: 'cardTitleUpdateLoading',
      done: 'cardTitleUpdated',
      error: 'cardTitleUpdateError',
    }),
  ),
  ...requestFlags(Types.UPDATE_CARD_TAGS, {
    loading: 'cardTagsUpdateLoading',
    done: 'cardTagsUpdated',
    error: 'cardTagsUpdateError',
  }),
  ...requestFlags(Types.UPDATE_CARD_TAGS_WITH_CARD, {
    loading: 'cardTagsWithCardUpdateLoading',
    done: 'cardTagsWithCardUpdated',
    error: 'cardTagsWithCardError',
  }),
  ...requestFlags(Types.UPDATE_CARD_COVER_PHOTO, {
    loading: 'cardCoverPhotoUpdateLoading',
    done: 'cardCoverPhotoUpdated',
    error: 'cardCoverPhotoUpdateError',
  }),
  ...requestFlags(Types.DELETE_CARD, {
    loading: 'cardDeleteLoading',
    done: 'cardDeleted',
    error: 'cardDeleteError',
  }),

  [Types.UPLOAD_PHOTO.PROGRESS]: setProgress,
  [Types.UPLOAD_VIDEO.PROGRESS]: setProgress,
  [SET_CURRENT_VIEW_PHOTO.REQUEST]: (view, { id, photoId }) =>
    view.setIn([id, CURRENT_VIEW_PHOTO_KEY], photoId),
  [SET_MODE.REQUEST]: (view, { id, mode }) => view.setIn([id, MODE], mode),
  [SET_CURRENT_TAB.REQUEST]: (view, tab) => view.update('currentTab', (old) => reuse(old, fromJS(tab))),
  [SET_TAB_VISITED.REQUEST]: (view, { id }) => view.update('visitedTabs', (tabs) => tabs.push(id)),
  [SET_CARD_VISITED.REQUEST]: (view) => view.update('isCardVisited', (visited) => !visited),
  [HOME.SET]: (view) => view.set('visitedTabs', initialView.get('visitedTabs')),
  [Types.TOGGLE_ALL_FOLDERS_TAB]: (view, { homeId, visible }) =>
    view.setIn(['showAllFoldersTab', homeId], visible),

  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
  [REHYDRATE]: (view, { cards } = {}) =>
    cards
      ? view.set('showAllFoldersTab', cards.getIn(['view', 'showAllFoldersTab']) ?? ImmutableMap())
      : view,
});
