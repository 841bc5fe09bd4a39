/*
 * Tracks how each kind of suggestion request stands, apart from the suggestions that it brings.
 * One table of names and action types yields both the idle state and the handlers, and signing out
 * puts that idle state back.
 */
import { requestView, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import * as types from '../actionTypes';

/** Its reset empties the list alone. */
const { RESET: _, ...BRANDS } = types.SUGGESTIONS_BRANDS;

const requests = requestView({
  searchTagsBeginWith: [null, types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH],
  suggestionTagsForHome: [null, types.SUGGESTION_TAGS],
  searchTagsContain: [null, types.SUGGESTIONS_SEARCH_TAGS_CONTAIN],
  priorityTitles: [null, types.SUGGESTIONS_PRIORITY_TITLES],
  searchTitlesBeginWith: [null, types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH],
  searchTitlesContain: [null, types.SUGGESTIONS_SEARCH_TITLES_CONTAIN],
  titles: [null, types.SUGGESTIONS_TITLES],
  specialCases: [null, types.SUGGESTIONS_SPECIAL_CASES],
  brands: [null, BRANDS],
  onBoarding: [null, types.SUGGESTIONS_ON_BOARDING],
  pions: [null, types.SUGGESTIONS_PIONS],
});

/**
 * The names come from the table above, and the selectors accept no others, so renaming a row there
 * shows up as type errors where its flags are read.
 */
export type View = typeof requests.idle;

const initialState = toImmutable<View>(requests.idle);

/**
 * Of two handlers for one action type the later wins, so what is added by hand stands after the
 * generated ones.
 */
export const reducer = sliceReducer<TypedMap<View>>(initialState, {
  ...requests.handlers,
  // Tags for a folder are asked for with the request of the home's tags.
  [types.SUGGESTION_TAGS_FOR_CARDS.SUCCESS]: (view) => view.set('suggestionTagsForHomeLoading', false),
  ...atSignOut(() => initialState),
});
