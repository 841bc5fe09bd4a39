/*
 * Keeps the suggestions that the server sent, and takes out those that were dismissed or have
 * become folders. Results come in through success actions and are normalized before they are
 * stored. Plain searches replace their whole list, tags replace the list of one home, and titles
 * and items are gathered under the question they answer. A result equal to the old one should
 * leave the old object in place, so that whoever compares by identity sees no change. Signing out
 * brings back the initial state.
 */
import { type Handler, sliceReducer } from '@/core/actions/slices';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { reuse, toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { CardsActionTypes } from '../../cards/actionTypes';
import type { Dismissal, Suggestion } from '../actions';
import * as types from '../actionTypes';
import {
  EMPTY_LIST,
  gather,
  getNormalizedPions,
  getNormalizedSuggestionTags,
  getNormalizedTitles,
  type HomeKey,
  type StoredList,
  type SuggestionList,
  without,
} from './lists';

/**
 * The lists that a dismissal goes through. They also give `ListName` and the initial state their
 * names, so a name added here is covered in all three. Brands are kept apart because a dismissal
 * does not touch them.
 */
const DISMISSIBLE_LISTS = [
  'searchTagsBeginWith',
  'searchTagsContain',
  'priorityTitles',
  'searchTitlesBeginWith',
  'searchTitlesContain',
  'titles',
  'specialCases',
] as const;

/** Each tag list is there twice: its name ends in "ForHome" or in "ForCard". */
type TagLists = Record<string, TagListName>;
/**
 * The spelling `resent` is part of the stored keys, so it has to be the same wherever these lists
 * are read.
 */
type TagListName =
  `${'suggestion' | 'resent' | 'mostUsed' | 'searchResultSuggestion' | 'searchResultMostUsed'}Tags`;
type TagListEnding = 'ForHome' | 'ForCard';

/**
 * Two types share `suggestionTags`: for the same home, the answer to one replaces the answer to
 * the other.
 */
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
/**
 * `suggestionTags` comes up twice here, which does no harm, since equal names fall together when
 * the object of empty lists is built.
 */
const tagListNames = [...Object.values(TAG_LISTS), ...Object.values(TAG_SEARCH_LISTS)].flatMap((name) => [
  `${name}ForHome`,
  `${name}ForCard`,
]);

export type ListName = (typeof DISMISSIBLE_LISTS)[number] | 'brands';
export type TagList = `${TagListName}${TagListEnding}`;

/**
 * The type joins names and endings just as `storeTags` does at run time, so a new tag list has to
 * fit both.
 */
export type Data = Record<ListName | TagList, SuggestionList> & {
  /** By mode, and by kind of item. */
  onBoarding: Record<string, SuggestionList>;
  pions: Record<string, SuggestionList>;
};
type SuggestionsData = TypedMap<Data>;

const emptyLists = (names: readonly string[]) =>
  Object.fromEntries(names.map((name) => [name, { byId: {}, allIds: [] }]));

/**
 * The cast is needed because `Object.fromEntries` forgets the names of the lists. Each list starts
 * out empty instead of absent, so the handlers can update it without checking first.
 */
const initialState = toImmutable({
  ...emptyLists([...DISMISSIBLE_LISTS, 'brands', ...tagListNames]),
  onBoarding: emptyLists(Object.values(types.ON_BOARDING_MODES)),
  pions: emptyLists([PionTypes.PDF, PionTypes.RECEIPT]),
} as unknown as Data);

/** A success without a list changes nothing. */
const answered =
  (store: Handler<SuggestionsData>): Handler<SuggestionsData> =>
  (data, payload, action) =>
    Array.isArray(payload.suggestions) ? store(data, payload, action) : data;

/** While somebody types, the server often repeats itself: the list then stays the very same. */
const becomes = (list: StoredList) => (old: unknown) => reuse(old, list);

/**
 * Nothing of the old list is kept and no question is stored with the new one, so the last success
 * to arrive decides what is shown.
 */
const replace = (name: ListName) =>
  answered((data, { suggestions }) => data.update(name, becomes(getNormalizedTitles(suggestions))));

/**
 * The type picks the list, the ending says for whom it is, and `criteria` finds the home within
 * it. Recent tags for a folder, for example, go to `resentTagsForCard` under the key of the home.
 */
const storeTags = (lists: TagLists, ending: TagListEnding) =>
  answered(
    (
      data,
      { suggestions, type, criteria }: { suggestions: Suggestion[]; type: string; criteria: HomeKey },
    ) => {
      const name = lists[type];
      // A type without a list is ignored; without this check the tags would land under a name that
      // begins with "undefined".
      if (!name) return data;
      return data.update(`${name}${ending}`, (list) =>
        list.update(criteria, becomes(getNormalizedSuggestionTags(suggestions))),
      );
    },
  );

/**
 * Puts back the very object of the initial state, so emptying a list that is still untouched gives
 * the same state again.
 */
const empty = (name: keyof Data) => (data: SuggestionsData) => data.set(name, initialState.get(name));

/**
 * Runs on the success of a dismissal, so a failed one leaves the lists as they are. The same keys
 * are taken out of each dismissible list, whichever of them the suggestion was shown in.
 */
const dismiss = (data: SuggestionsData, { suggestions: keys, pionType }: Dismissal): SuggestionsData => {
  const rest = DISMISSIBLE_LISTS.reduce(
    (lists, name) => lists.update(name, (list) => without(list, keys)),
    data,
  );
  // For titles `pionType` is null and finds no list: `list &&` then hands back undefined, and the
  // map stays as it was. Onboarding is not filtered but emptied in all its modes, so it has to be
  // fetched again.
  return empty('onBoarding')(rest.updateIn(['pions', pionType], (list) => list && without(list, keys)));
};

/**
 * The initial state has lists of items only for PDF and receipt, so another `pionType` starts from
 * `EMPTY_LIST` at its first success. A created folder is taken out of `priorityTitles` by its
 * title; the other lists keep theirs.
 */
export const reducer = sliceReducer<SuggestionsData>(initialState, {
  // The results for another text, or of another home, would be taken for the new ones.
  [types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH.FETCH]: empty('searchTagsBeginWith'),
  [types.SUGGESTIONS_SEARCH_TAGS_CONTAIN.FETCH]: empty('searchTagsContain'),
  [types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH.SUCCESS]: replace('searchTagsBeginWith'),
  [types.SUGGESTIONS_SEARCH_TAGS_CONTAIN.SUCCESS]: replace('searchTagsContain'),
  [types.SUGGESTIONS_PRIORITY_TITLES.SUCCESS]: replace('priorityTitles'),
  [types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH.SUCCESS]: replace('searchTitlesBeginWith'),
  [types.SUGGESTIONS_SEARCH_TITLES_CONTAIN.SUCCESS]: replace('searchTitlesContain'),
  [types.SUGGESTIONS_SPECIAL_CASES.SUCCESS]: replace('specialCases'),
  [types.SUGGESTIONS_BRANDS.SUCCESS]: replace('brands'),
  [types.SUGGESTIONS_BRANDS.RESET]: empty('brands'),
  [types.SUGGESTIONS_ON_BOARDING.SUCCESS]: answered((data, { suggestions, mode }) =>
    data.updateIn(['onBoarding', mode], becomes(getNormalizedTitles(suggestions))),
  ),

  [types.SUGGESTIONS_TITLES.SUCCESS]: answered((data, { suggestions, criteria, query }) =>
    data.update('titles', (list) => gather(list, getNormalizedTitles(suggestions), criteria, query)),
  ),
  [types.SUGGESTIONS_PIONS.SUCCESS]: answered((data, { suggestions, criteria, query }) =>
    data.updateIn(['pions', query.pionType], (list = EMPTY_LIST) =>
      gather(list, getNormalizedPions(suggestions), criteria, query),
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

  ...atSignOut(() => initialState),
});
