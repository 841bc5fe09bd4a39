/*
 * Reads suggestions and the state of their requests from the store. A list is stored as a table of
 * suggestions and an order of keys; the selectors join the two and remember the result by
 * identity, so an unchanged store gives the same list again. Those ending in `JS` hand out plain
 * arrays instead of Immutable lists. Where a query or a home is passed, it is first turned into
 * the key that its answer was stored under, so writers must build their keys with the functions
 * here.
 */
import type { List } from 'immutable';
import { EMPTY_ARRAY, IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectByIdentity, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import type { PionsQuery, Suggestion, TitlesQuery } from './actions';
import type { ListName, TagList } from './parts/data';
import type { Criteria, HomeKey, StoredList, SuggestionList } from './parts/lists';
import type { View } from './parts/view';

type Items = Immutable<Suggestion[]>;
type OfHome = { homeId: string | null | undefined };

/**
 * The lists are under `data`; how the requests stand is under `view`, which `flag` reads.
 */
const data = (state: RootState) => state.getIn(['suggestions', 'data']);

// The keys that answers are kept under

export const getTitlesSuggestionsCacheKey = ({ home, title }: TitlesQuery): Criteria =>
  `Suggestions:titles:${home}:${title}`;
/**
 * A missing home still makes a key, and null and undefined make different ones: `Home:null` and
 * `Home:undefined`.
 */
export const getTagsCacheKey = ({ homeId }: OfHome): HomeKey => `Home:${homeId}`;
export const getPionsSuggestionsCacheKey = ({ home, pionType }: PionsQuery): Criteria =>
  `Suggestions:pions:${home}:${pionType}`;

type ById = Immutable<SuggestionList['byId']>;

/**
 * Remembered by table first and by keys second, so a new table means new lists even for keys that
 * did not change. The cast hides that a key without an entry gives undefined: whoever removes a
 * suggestion from the table must take its key out of the orders too.
 */
const resolve = weakMemoize((byId: ById) =>
  weakMemoize((keys: List<string>) => keys.map((key) => byId.get(key)) as Items),
);

/** The suggestions of these keys, in their order. The same list for as long as they are. */
const itemsOf = (byId: ById | undefined, keys: List<string> | undefined): Items =>
  byId && keys ? resolve(byId)(keys) : IMMUTABLE_EMPTY_ARRAY;
/**
 * All questions of a list share its table, and each has its own order of keys. With A, B for one
 * tab and B, C for another, B is stored once. A question without an entry gives the empty list.
 */
const answerTo = (list: StoredList | undefined, criteria: Criteria) =>
  itemsOf(list?.get('byId'), list?.getIn([criteria, 'allIds']));

const items = (name: ListName) => (state: RootState) =>
  itemsOf(data(state).getIn([name, 'byId']), data(state).getIn([name, 'allIds']));

/**
 * Makes the plain twin of a selector, with the same arguments.
 */
const plain =
  <Args extends unknown[]>(select: (...args: Args) => Items) =>
  (...args: Args): Suggestion[] => {
    const selected = select(...args);
    // Empty results share one constant, so a caller that compares by identity sees no change
    // between them.
    return selected.size ? toPlain(selected) : EMPTY_ARRAY;
  };

// Tags that fit a search

export const getSearchTagsBeginWith = items('searchTagsBeginWith');
export const getSearchTagsContain = items('searchTagsContain');
/**
 * Leaves out the tag whose title is exactly the text. Case counts: "Garden" does not remove
 * "garden".
 */
export const getFilteredSearchTagsBeginWith = selectByIdentity(
  [getSearchTagsBeginWith, (_: RootState, title?: string | null) => title],
  (tags, title) => tags.filter((tag) => tag.get('title') !== title),
);

/** Those that exist as folders. */
export const getSearchTags = selectByIdentity([getSearchTagsBeginWith], (tags) =>
  tags.filter((tag) => tag.get('id')),
);
/**
 * Both sources are cut down to tags with an id. Those that begin with the text keep their order in
 * front, and the others follow.
 */
export const getAllSearchTags = selectByIdentity(
  [getSearchTags, getSearchTagsContain],
  (leading, containing) => {
    const listed = new Set(leading.map((tag) => tag.get('id')));
    // With B leading and A, B and an X without id containing the text, B is skipped as listed and
    // X for want of an id, which gives B, A.
    return leading.concat(containing.filter((tag) => tag.get('id') && !listed.has(tag.get('id'))));
  },
);

// Titles, brands and items

export const getPriorityTitles = items('priorityTitles');
export const getPriorityTitlesJS = plain(getPriorityTitles);

/** Those that fit the word being typed: from two letters by their beginning, from four anywhere. */
export const getPriorityTitlesFilteredJS = selectByIdentity(
  [getPriorityTitlesJS, (_: RootState, text?: string | null) => text],
  (suggestions, text): Suggestion[] => {
    // Only what follows the last space counts: "my KI" gives "ki", and a trailing space gives an
    // empty word, which the next line turns away.
    const word = (text ?? '').split(' ').at(-1)?.toLowerCase() ?? '';
    if (word.length < 2) return EMPTY_ARRAY;
    // The short match looks at the start of the whole title, not of each word in it: "ro" does not
    // find "Living room", but "room" does.
    const fits = (title: string) => (word.length < 4 ? title.startsWith(word) : title.includes(word));
    return suggestions.filter(({ title }) => fits(title.toLowerCase()));
  },
);

export const getTitlesBeginWith = items('searchTitlesBeginWith');
export const getTitlesContain = items('searchTitlesContain');
export const getBrands = items('brands');
/**
 * Gives the keys themselves, not suggestions, so the table is not consulted.
 */
export const getSpecialCasesTitles = (state: RootState): List<string> =>
  data(state).get('specialCases').get('allIds');

export const getTitles = (state: RootState, query: TitlesQuery): Items =>
  answerTo(data(state).get('titles'), getTitlesSuggestionsCacheKey(query));
/**
 * The type is used twice: it picks the list, and it is part of the key within that list.
 */
export const getPions = (state: RootState, query: PionsQuery): Items =>
  answerTo(data(state).get('pions').get(query.pionType), getPionsSuggestionsCacheKey(query));

// Tags to choose from, for a home and for the folder of it that was asked about last

export const getSuggestionTagsForHomeState = (state: RootState) => data(state).get('suggestionTagsForHome');
export const getSuggestionTagsForCardState = (state: RootState) => data(state).get('suggestionTagsForCard');

/**
 * Unlike the answers to questions, each home has a table of its own here as well as an order. The
 * lists for a folder are found by home too, so the folder is no part of the lookup.
 */
const tags = (name: TagList) => (state: RootState, home: OfHome) => {
  const list = data(state).get(name).get(getTagsCacheKey(home));
  return itemsOf(list?.get('byId'), list?.get('allIds'));
};

const getSuggestionTagsForHome = tags('suggestionTagsForHome');
const getResentTagsForHome = tags('resentTagsForHome');
const getMostUsedTagsForHome = tags('mostUsedTagsForHome');
const getSearchResultSuggestionTagsForHome = tags('searchResultSuggestionTagsForHome');
const getSearchResultMostUsedTagsForHome = tags('searchResultMostUsedTagsForHome');
const getSuggestionTagsForCard = tags('suggestionTagsForCard');
const getRecentTagsForCard = tags('resentTagsForCard');
const getMostUsedTagsForCard = tags('mostUsedTagsForCard');
const getSearchResultSuggestionTagsForCard = tags('searchResultSuggestionTagsForCard');
const getSearchResultMostUsedTagsForCard = tags('searchResultMostUsedTagsForCard');

export const getSuggestionTagsForHomeJS = plain(getSuggestionTagsForHome);
export const getResentTagsForHomeJS = plain(getResentTagsForHome);
export const getMostUsedTagsForHomeJS = plain(getMostUsedTagsForHome);
export const getSearchResultSuggestionTagsForHomeJS = plain(getSearchResultSuggestionTagsForHome);
export const getSearchResultMostUsedTagsForHomeJS = plain(getSearchResultMostUsedTagsForHome);
export const getSuggestionTagsForCardJS = plain(getSuggestionTagsForCard);
export const getRecentTagsForCardJS = plain(getRecentTagsForCard);
export const getMostUsedTagsForCardJS = plain(getMostUsedTagsForCard);
export const getSearchResultSuggestionTagsForCardJS = plain(getSearchResultSuggestionTagsForCard);
export const getSearchResultMostUsedTagsForCardJS = plain(getSearchResultMostUsedTagsForCard);

// How requests stand

const flag =
  <Name extends keyof View>(name: Name) =>
  (state: RootState) =>
    state.getIn(['suggestions', 'view']).get(name);
/**
 * Flags live apart from the lists, so one can change while the list beside it stays the same
 * object.
 */
export const getSearchTagsBeginWithLoading = flag('searchTagsBeginWithLoading');
export const getSearchTagsContainLoading = flag('searchTagsContainLoading');
export const getSearchTagsBeginWithError = flag('searchTagsBeginWithError');
export const getTitlesBeginWithLoading = flag('searchTitlesBeginWithLoading');
export const getTitlesContainLoading = flag('searchTitlesContainLoading');
export const getTitlesLoading = flag('titlesLoading');
export const getBrandsLoading = flag('brandsLoading');
export const getPionsLoading = flag('pionsLoading');
