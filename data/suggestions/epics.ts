/*
 * Turns the fetch actions of suggestions into GraphQL requests, and what comes back into success
 * or error actions for the reducer. For each request, `variables` maps the payload of the fetch to
 * what the document declares, and `done` gets the answer together with that same payload. Lists
 * that are kept by question need both, because their success also carries the key to store them
 * under. Tags take one more decision, between the home and a folder, and their search can be
 * cancelled. A null list is mostly passed on as it is, since the reducer ignores a success without
 * a list.
 */
import { combineEpics, ofType } from 'redux-observable';
import { startWith, switchMap } from 'rxjs';
import { requestEpic, requireRecord } from '@/core/request/epics';
import type { AppEpic } from '@/core/store/types';
import * as actions from './actions';
import * as types from './actionTypes';
import * as documents from './documents';
import { getPionsSuggestionsCacheKey, getTagsCacheKey, getTitlesSuggestionsCacheKey } from './selectors';

type Search = { home: string; query?: string; first?: number | null };

/**
 * The server expects a list of contexts, here with the home as its one entry.
 */
const ofHome = (type: string, home: string | null | undefined) => ({ type, context: [{ home }] });
/**
 * With `||` a count of 0 falls back to 20 just as null does, while 50 stays 50.
 */
const countOf = (first?: number | null) => first || actions.DEFAULT_COUNT;
/**
 * The outer call fixes the kind of search once, the inner one runs for each fetch. Without options
 * `contains` does not appear in the variables at all, because spreading undefined adds nothing.
 */
const search =
  (type: string, options?: { contains: true }) =>
  ({ home, query, first }: Search) => ({ ...ofHome(type, home), query, first: countOf(first), ...options });

/** Folders and titles are searched for at every letter that is typed, so only the answer to the newest text counts. */
const fetchSearchTagsBeginWithSuggestions = requestEpic({
  on: types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH.FETCH,
  latest: true,
  document: documents.SearchTagsSuggestionsQuery,
  variables: search('searchTags'),
  done: actions.searchTagsBeginWith.success,
  failed: actions.searchTagsBeginWith.error,
});

/**
 * Shares its document with the search by beginning and differs in `contains`. Its own success
 * action keeps the two results in separate lists.
 */
const fetchSearchTagsContainSuggestions = requestEpic({
  on: types.SUGGESTIONS_SEARCH_TAGS_CONTAIN.FETCH,
  latest: true,
  document: documents.SearchTagsSuggestionsQuery,
  variables: search('searchTags', { contains: true }),
  done: actions.searchTagsContain.success,
  failed: actions.searchTagsContain.error,
});

const fetchPriorityTitlesSuggestions = requestEpic({
  on: types.SUGGESTIONS_PRIORITY_TITLES.FETCH,
  document: documents.PriorityTitlesSuggestionsQuery,
  variables: ({ home, first }: Search) => ({ ...ofHome('priorityTitles', home), first: countOf(first) }),
  done: actions.priorityTitles.success,
  failed: actions.priorityTitles.error,
});

const fetchSuggestionTitlesBeginWith = requestEpic({
  on: types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH.FETCH,
  latest: true,
  document: documents.SearchTitlesSuggestionsQuery,
  variables: search('searchTitles'),
  done: actions.searchTitlesBeginWith.success,
  failed: actions.searchTitlesBeginWith.error,
});

const fetchSuggestionTitlesContain = requestEpic({
  on: types.SUGGESTIONS_SEARCH_TITLES_CONTAIN.FETCH,
  document: documents.SearchTitlesSuggestionsQuery,
  variables: search('searchTitles', { contains: true }),
  done: actions.searchTitlesContain.success,
  failed: actions.searchTitlesContain.error,
});

const fetchTitleSuggestions = requestEpic({
  on: types.SUGGESTIONS_TITLES.FETCH,
  document: documents.TitleSuggestionsQuery,
  variables: ({ home, title }: actions.TitlesQuery) => ({ ...ofHome('titles', home), title }),
  // The key comes from the selectors' module, so its form is changed there and not here. The
  // question goes along because the reducer stores it with the list.
  done: ({ suggestions }, query) =>
    actions.titles.success({ suggestions, criteria: getTitlesSuggestionsCacheKey(query), query }),
  failed: actions.titles.error,
});

const fetchSpecialCasesSuggestions = requestEpic({
  on: types.SUGGESTIONS_SPECIAL_CASES.FETCH,
  document: documents.SpecialCasesSuggestionsQuery,
  variables: ({ home, multilang }) => ({ ...ofHome('specialCases', home), multilang }),
  done: actions.specialCases.success,
  failed: actions.specialCases.error,
});

/**
 * Needs no `variables`: the payload has just the `query` that the document declares.
 */
const fetchBrandSuggestions = requestEpic({
  on: types.SUGGESTIONS_BRANDS.FETCH,
  document: documents.BrandSuggestionsQuery,
  done: actions.brands.success,
  failed: actions.brands.error,
});

/**
 * Indexes counted from 0, so among rooms ten suggestions come before the entry.
 */
const CUSTOM_ITEM_PLACE = { amongRooms: 10, elsewhere: 5 };

const withCustomItem = (items: actions.Suggestion[], mode: types.OnBoardingMode) => {
  const place = CUSTOM_ITEM_PLACE[mode === types.ON_BOARDING_MODES.ROOMS ? 'amongRooms' : 'elsewhere'];
  // A list shorter than the place gets the entry at its end: of 3 items `slice(0, 5)` takes all
  // and `slice(5)` none. An empty list becomes the entry alone. The given list is not changed.
  return [...items.slice(0, place), { id: null, title: types.ADD_CUSTOM_ITEM }, ...items.slice(place)];
};

const fetchOnBoardingSuggestions = requestEpic({
  on: types.SUGGESTIONS_ON_BOARDING.FETCH,
  document: documents.OnBoardingSuggestionsQuery,
  // The context is empty because onboarding is asked for by mode, without a home.
  variables: ({ mode }) => ({ context: [], type: 'onBoarding', mode }),
  // The list is required here, unlike elsewhere, because `withCustomItem` slices it and could not
  // work on null.
  done: ({ suggestions }, { mode }) =>
    actions.onBoarding.success({ suggestions: withCustomItem(requireRecord(suggestions), mode), mode }),
  failed: actions.onBoarding.error,
});

const dismissSuggestionsEpic = requestEpic({
  on: types.DISMISS_SUGGESTIONS.DISMISS,
  document: documents.DismissSuggestionsMutation,
  variables: ({ homeId, suggestions }) => ({ homeId, suggestions }),
  // The server answers with no more than a boolean, so the success repeats the dismissal itself.
  // That also brings `pionType` to the reducer, although it was not sent.
  done: (answer, dismissal) => {
    // This has to come before the success, which makes the reducer take the suggestions off its
    // lists.
    requireRecord(answer);
    return actions.dismissSuggestions.success(dismissal);
  },
  failed: actions.dismissSuggestions.error,
});

/**
 * A folder needs only a success of its own, since failures of both go through the error of the
 * home.
 */
type TagOutcomes = Pick<typeof actions.suggestionTags, 'success' | 'error'>;

/** With a title the tags are for the folder of that title, without one for the home. */
const tagsEpic = (on: string, forHome: TagOutcomes, forCard: Pick<TagOutcomes, 'success'>) =>
  requestEpic({
    on,
    document: documents.SuggestionTagsQuery,
    variables: ({ homeId, title, type, query, first }) => ({
      type,
      query: query ?? '',
      first: countOf(first),
      context: [{ home: homeId, title }],
    }),
    // A title that is null or empty counts as none. The key is made from the home in both cases,
    // so the tags for a second folder of that home replace those for the first.
    done: ({ suggestions }, { homeId, title, type }) =>
      (title ? forCard : forHome).success({ suggestions, type, criteria: getTagsCacheKey({ homeId }) }),
    failed: forHome.error,
  });

/**
 * Not limited to the latest, because several types of tags share this one fetch action and asking
 * for one must not drop another.
 */
const fetchSuggestionTags = tagsEpic(
  types.SUGGESTION_TAGS.FETCH,
  actions.suggestionTags,
  actions.suggestionTagsForCards,
);

/**
 * Left out of the combined epic, since `fetchSearchTags` runs it; listing both would send each
 * search twice. A new search has to be dispatched after the cancel, or it is dropped with the old
 * ones.
 */
const searchTags = tagsEpic(
  types.SEARCH_SUGGESTION_TAGS.FETCH,
  actions.searchSuggestionTags,
  actions.searchSuggestionTagsForCards,
);

/** A cancel starts the search afresh, which drops every answer that it was waiting for. */
const fetchSearchTags: AppEpic = (action$, state$, dependencies) =>
  action$.pipe(
    ofType(types.SEARCH_SUGGESTION_TAGS.CANCEL),
    startWith(null),
    switchMap(() => searchTags(action$, state$, dependencies)),
  );

const fetchPionSuggestions = requestEpic({
  on: types.SUGGESTIONS_PIONS.FETCH,
  document: documents.PionSuggestionsQuery,
  variables: ({ home, pionType }: actions.PionsQuery) => ({ ...ofHome('pions', home), pionType }),
  // The reducer reads `pionType` from `query` to find the list, then files the result in it under
  // `criteria`.
  done: ({ suggestions }, query) =>
    actions.pionSuggestions.success({ suggestions, criteria: getPionsSuggestionsCacheKey(query), query }),
  failed: actions.pionSuggestions.error,
});

/**
 * An epic runs only if it is listed here.
 */
export const suggestionsEpic: AppEpic = combineEpics(
  fetchSearchTagsBeginWithSuggestions,
  fetchSearchTagsContainSuggestions,
  fetchPriorityTitlesSuggestions,
  fetchSuggestionTitlesBeginWith,
  fetchSuggestionTitlesContain,
  fetchTitleSuggestions,
  fetchSpecialCasesSuggestions,
  fetchBrandSuggestions,
  fetchOnBoardingSuggestions,
  dismissSuggestionsEpic,
  fetchSuggestionTags,
  fetchSearchTags,
  fetchPionSuggestions,
);
