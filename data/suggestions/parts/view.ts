import { type Handlers, requestFlags, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { TypedMap } from '@/core/typedMap';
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

const NAMES = Object.keys(REQUESTS) as RequestName[];

export type View = Record<`${RequestName}Loading`, boolean> & Record<`${RequestName}Error`, unknown>;

const idle = (name: RequestName) => ({ [`${name}Loading`]: false, [`${name}Error`]: null });
const initialState = toImmutable<View>(Object.assign({}, ...NAMES.map(idle)));

const flags = NAMES.map((name) => {
  const { FETCH, SUCCESS, ERROR } = REQUESTS[name];
  return requestFlags<View>({ FETCH, SUCCESS, ERROR }, { loading: `${name}Loading`, error: `${name}Error` });
});

const reset = () => initialState;

export const reducer = sliceReducer(initialState, {
  ...(Object.assign({}, ...flags) as Handlers<TypedMap<View>>),
  // Tags for a folder are asked for with the request of the home's tags.
  [types.SUGGESTION_TAGS_FOR_CARDS.SUCCESS]: (view) => view.set('suggestionTagsForHomeLoading', false),
  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
});
