/*
 * Requests tag lists into the store and reads back the ones that match the situation. The browsing
 * lists are fetched when the subject changes, the search lists after a pause in typing. Which
 * lists are read depends only on whether there is a folder title and a query, so the result
 * switches at once, ahead of any answer to the search.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { type Suggestion, searchSuggestionTags, suggestionTags } from '@/data/suggestions/actions';
import * as lists from '@/data/suggestions/selectors';
import { useDebounced } from '@/ui/hooks/useDebounced';
import type { GroupName } from './groups';

/** More than the group shows, so that it stays full when some are selected. */
const RECENT_TAGS = 8;
/**
 * With a key every 200 ms the wait of 300 never runs out, so `maxWait` lets a search through after
 * about a second.
 */
const SEARCH_PAUSE = { wait: 300, maxWait: 1000 };

/** What is being tagged. */
export type Subject = { homeId: string; cardTitle?: string | null; fetchAsRelevant?: boolean };

type Sources = Record<GroupName, (state: RootState, home: { homeId: string }) => Suggestion[]>;

/**
 * Returns the same array each time, so `useSelector` sees no change.
 */
const none = () => EMPTY_ARRAY;

const SOURCES: Record<'home' | 'card', Record<'browsing' | 'searching', Sources>> = {
  home: {
    browsing: {
      suggestions: lists.getSuggestionTagsForHomeJS,
      recent: lists.getResentTagsForHomeJS,
      mostUsed: lists.getMostUsedTagsForHomeJS,
    },
    searching: {
      suggestions: lists.getSearchResultSuggestionTagsForHomeJS,
      recent: none,
      mostUsed: lists.getSearchResultMostUsedTagsForHomeJS,
    },
  },
  card: {
    browsing: {
      suggestions: lists.getSuggestionTagsForCardJS,
      recent: lists.getRecentTagsForCardJS,
      mostUsed: lists.getMostUsedTagsForCardJS,
    },
    searching: {
      suggestions: lists.getSearchResultSuggestionTagsForCardJS,
      recent: none,
      mostUsed: lists.getSearchResultMostUsedTagsForCardJS,
    },
  },
};

/** Fetches the tags of each group; while there is a `query`, those that fit it. */
export function useOfferedTags({ homeId, cardTitle, fetchAsRelevant }: Subject, query: string) {
  // An empty or null title counts as none, which selects the home's lists.
  const title = cardTitle || undefined;

  useEffect(() => {
    const type = fetchAsRelevant ? TAG_TYPES.RELEVANT : TAG_TYPES.SUGGESTION;
    dispatch(suggestionTags.fetch({ homeId, title, type }));
    // The group shows 3 of these 8, so up to five can be selected before it runs short.
    dispatch(suggestionTags.fetch({ homeId, title, type: TAG_TYPES.RECENT_TAGS, first: RECENT_TAGS }));
    dispatch(suggestionTags.fetch({ homeId, title, type: TAG_TYPES.MOST_USED }));
  }, [homeId, title, fetchAsRelevant]);

  const searchTagByTitle = useDebounced(() => {
    if (!query) return;
    // Cancelled once before the loop; inside it, the second request would cancel the first.
    dispatch(searchSuggestionTags.cancel());
    for (const type of [TAG_SEARCH_TYPES.SUGGESTION_TITLES, TAG_SEARCH_TYPES.MOST_USED]) {
      dispatch(searchSuggestionTags.fetch({ homeId, title, type, query }));
    }
  }, SEARCH_PAUSE);

  useEffect(() => {
    if (query) searchTagByTitle();
  }, [query, searchTagByTitle]);

  const sources = SOURCES[title ? 'card' : 'home'][query ? 'searching' : 'browsing'];
  // The selectors vary but the three hooks always run, in the same order, as React requires.
  return {
    suggestions: useSelector((state: RootState) => sources.suggestions(state, { homeId })),
    recent: useSelector((state: RootState) => sources.recent(state, { homeId })),
    mostUsed: useSelector((state: RootState) => sources.mostUsed(state, { homeId })),
  };
}
