import { useEffect, useRef, useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { fetchFolders } from '@/cards/lists/fetchFolders';
import { afterInteractions } from '@/core/afterInteractions';
import { SortByDirections, SortByTypes } from '@/core/constants/lists';
import { failureOf } from '@/core/request/failure';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import {
  getCardsError,
  getCardsLoading,
  getCardsWithoutSpecial,
  getHasMoreCards,
  isListFetched,
} from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';

/** How the folders are sorted that were used lately, the newest first. */
export const RECENT_SORTING = { orderBy: SortByTypes.RECENT, orderDirection: SortByDirections.ASC };

type Page = {
  homeId: string;
  /** The title of the tab's tag. The recent folders have none. */
  tagTitle?: string;
  viewMode: string;
  /** It is the tab in view. */
  active: boolean;
};

/** The list of a tag is the very one of its tab in the Folders tab, sorted as there. */
const queryOf = (state: RootState, { homeId, tagTitle }: Page) =>
  tagTitle ? getTabQuery(state, { homeId, tagTitle }) : { homeId, ...RECENT_SORTING };

const select = (state: RootState, page: Page) => {
  const query = queryOf(state, page);
  return {
    cards: getCardsWithoutSpecial(state, { ...query, tabId: page.tagTitle }),
    hasMore: getHasMoreCards(state, query),
    isFetched: isListFetched(state, query),
    isBusy: getCardsLoading(state),
    error: getCardsError(state),
  };
};

/**
 * The folders of one tab, page by page. The first page is asked for when the tab comes into view, unless it has been
 * fetched; the tab that the screen opens with always asks, since the order of what was used lately changes. All lists
 * share one mark that they are loading, so each waits until no other is.
 */
export function useFolderPages(page: Page) {
  const { active } = page;
  const content = useSelector((state: RootState) => select(state, page), shallowEqual);
  const { isBusy, isFetched, error } = content;
  const [opensScreen] = useState(active);
  const hasAsked = useRef(false);

  const fetchPage = useLatest((isFirst?: boolean) =>
    fetchFolders(queryOf(getState(), page), page.viewMode, isFirst),
  );

  const isDue = active && !isBusy && (opensScreen || !isFetched);
  useEffect(() => {
    if (!isDue || hasAsked.current) return;
    return afterInteractions(() => {
      hasAsked.current = true;
      fetchPage(true);
    });
  }, [isDue, fetchPage]);

  useAfterGap(() => {
    hasAsked.current = active;
    // After a failure the notice tries again.
    if (active && !error) fetchPage(true);
  });

  return {
    ...content,
    isLoading: active && isBusy,
    fetchMore: () => fetchPage(),
    load: {
      status: !isBusy && !isFetched && error ? failureOf(error) : ('done' as const),
      retry: () => fetchPage(),
    },
  };
}
