import { Map as ImmutableMap } from 'immutable';
import { type Handler, sliceReducer } from '@/core/actions/slices';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { reuse } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { CardsActionTypes } from '../../cards/actionTypes';
import type { Stored } from '../../records';
import type { Dismissal } from '../actions';
import * as types from '../actionTypes';
import {
  EMPTY_LIST,
  gather,
  getNormalizedPions,
  getNormalizedSuggestionTags,
  getNormalizedTitles,
  without,
} from './lists';

const DISMISSIBLE_LISTS = [
  'searchTagsBeginWith',
  'searchTagsContain',
  'priorityTitles',
  'searchTitlesBeginWith',
  'searchTitlesContain',
  'titles',
  'specialCases',
];

/** Each tag list is there twice: its name ends in "ForHome" or in "ForCard". */
type TagLists = Record<string, string>;
const TAG_LISTS: TagLists = {
  [TAG_TYPES.SUGGESTION]: 'suggestionTags',
  [TAG_TYPES.RELEVANT]: 'suggestionTags',
  [TAG_TYPES.RECENT_TAGS]: 'resentTags',
  [TAG_TYPES.MOST_USED]: 'mostUsedTags',
};
const TAG_SEARCH_LISTS: TagLists = {
  [TAG_SEARCH_TYPES.SUGGESTION_TITLES]: 'searchResultSuggestionTags',
  [TAG_SEARCH_TYPES.MOST_USED]: 'searchResultMostUsedTags',
};
const tagListNames = [...Object.values(TAG_LISTS), ...Object.values(TAG_SEARCH_LISTS)].flatMap((name) => [
  `${name}ForHome`,
  `${name}ForCard`,
]);

const emptyLists = (names: string[]): Stored => ImmutableMap(names.map((name) => [name, EMPTY_LIST]));

const initialState: Stored = emptyLists([...DISMISSIBLE_LISTS, 'brands', ...tagListNames]).merge({
  onBoarding: emptyLists(Object.values(types.ON_BOARDING_MODES)),
  pions: emptyLists([PionTypes.PDF, PionTypes.RECEIPT]),
});

/** A success without a list changes nothing. */
const answered =
  (store: Handler<Stored>): Handler<Stored> =>
  (data, payload, action) =>
    Array.isArray(payload.suggestions) ? store(data, payload, action) : data;

/** While somebody types, the server often repeats itself: the list then stays the very same. */
const put = (data: Stored, path: string[], list: Stored) => data.updateIn(path, (old) => reuse(old, list));

const replace = (name: string) =>
  answered((data, { suggestions }) => put(data, [name], getNormalizedTitles(suggestions)));

const storeTags = (lists: TagLists, ending: 'ForHome' | 'ForCard') =>
  answered((data, { suggestions, type, criteria }) =>
    lists[type]
      ? put(data, [lists[type] + ending, criteria], getNormalizedSuggestionTags(suggestions))
      : data,
  );

const empty = (name: string) => (data: Stored) => data.set(name, initialState.get(name));

const dismiss = (data: Stored, { suggestions: keys, pionType }: Dismissal): Stored => {
  const paths = [...DISMISSIBLE_LISTS.map((name) => [name]), ['pions', pionType]];
  const rest = paths
    .filter((path) => data.hasIn(path))
    .reduce((lists, path) => lists.updateIn(path, (list) => without(list as Stored, keys)), data);
  return empty('onBoarding')(rest);
};

const reset = () => initialState;

export const reducer = sliceReducer<Stored>(initialState, {
  [types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH.FETCH]: empty('searchTagsBeginWith'),
  [types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH.SUCCESS]: replace('searchTagsBeginWith'),
  [types.SUGGESTIONS_SEARCH_TAGS_CONTAIN.SUCCESS]: replace('searchTagsContain'),
  [types.SUGGESTIONS_PRIORITY_TITLES.SUCCESS]: replace('priorityTitles'),
  [types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH.SUCCESS]: replace('searchTitlesBeginWith'),
  [types.SUGGESTIONS_SEARCH_TITLES_CONTAIN.SUCCESS]: replace('searchTitlesContain'),
  [types.SUGGESTIONS_SPECIAL_CASES.SUCCESS]: replace('specialCases'),
  [types.SUGGESTIONS_BRANDS.SUCCESS]: replace('brands'),
  [types.SUGGESTIONS_BRANDS.RESET]: empty('brands'),
  [types.SUGGESTIONS_ON_BOARDING.SUCCESS]: answered((data, { suggestions, mode }) =>
    put(data, ['onBoarding', mode], getNormalizedTitles(suggestions)),
  ),

  [types.SUGGESTIONS_TITLES.SUCCESS]: answered((data, { suggestions, criteria, query }) =>
    data.update('titles', (list) => gather(list, getNormalizedTitles(suggestions), criteria, query)),
  ),
  [types.SUGGESTIONS_PIONS.SUCCESS]: answered((data, { suggestions, criteria, query }) =>
    data.updateIn(['pions', query.pionType], EMPTY_LIST, (list) =>
      gather(list as Stored, getNormalizedPions(suggestions), criteria, query),
    ),
  ),

  [types.SUGGESTION_TAGS.SUCCESS]: storeTags(TAG_LISTS, 'ForHome'),
  [types.SUGGESTION_TAGS_FOR_CARDS.SUCCESS]: storeTags(TAG_LISTS, 'ForCard'),
  [types.SEARCH_SUGGESTION_TAGS.SUCCESS]: storeTags(TAG_SEARCH_LISTS, 'ForHome'),
  [types.SEARCH_SUGGESTION_TAGS_FOR_CARDS.SUCCESS]: storeTags(TAG_SEARCH_LISTS, 'ForCard'),

  [types.DISMISS_SUGGESTIONS.SUCCESS]: dismiss,
  // What has become a folder needs no suggesting.
  [CardsActionTypes.CACHE.ADD_CARD]: (data, { createdCard }) =>
    data.update('priorityTitles', (list) => without(list, [createdCard?.title])),

  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
});
