import { Map as ImmutableMap } from 'immutable';
import { type Handlers, requestFlags, sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { Stored } from '../../records';
import * as types from '../actionTypes';

/** Each of these has two flags, such as `brandsLoading` and `brandsError`. */
const REQUESTS = {
  searchTagsBeginWith: types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH,
  suggestionTagsForHome: types.SUGGESTION_TAGS,
  searchTagsContain: types.SUGGESTIONS_SEARCH_TAGS_CONTAIN,
  priorityTitles: types.SUGGESTIONS_PRIORITY_TITLES,
  searchTitlesBeginWith: types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH,
  searchTitlesContain: types.SUGGESTIONS_SEARCH_TITLES_CONTAIN,
  titles: types.SUGGESTIONS_TITLES,
  specialCases: types.SUGGESTIONS_SPECIAL_CASES,
  brands: types.SUGGESTIONS_BRANDS,
  onBoarding: types.SUGGESTIONS_ON_BOARDING,
  pions: types.SUGGESTIONS_PIONS,
};
export type RequestName = keyof typeof REQUESTS;

const initialState: Stored = ImmutableMap(
  Object.keys(REQUESTS).flatMap((name): [string, unknown][] => [
    [`${name}Loading`, false],
    [`${name}Error`, null],
  ]),
);

const flags = Object.entries(REQUESTS).map(([name, { FETCH, SUCCESS, ERROR }]) =>
  requestFlags<Stored>({ FETCH, SUCCESS, ERROR }, { loading: `${name}Loading`, error: `${name}Error` }),
);

const reset = () => initialState;

export const reducer = sliceReducer<Stored>(initialState, {
  ...(Object.assign({}, ...flags) as Handlers<Stored>),
  // Tags for a folder are asked for with the request of the home's tags.
  [types.SUGGESTION_TAGS_FOR_CARDS.SUCCESS]: (view) => view.set('suggestionTagsForHomeLoading', false),
  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
});
