import { useRef } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import {
  getCardsError,
  getCardsLoading,
  getCardsWithoutSpecial,
  getHasMoreCards,
  isListFetched,
} from '@/data/cards/selectors';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { getTitles, getTitlesLoading } from '@/data/suggestions/selectors';
import { getTabQuery, getTabSorting } from '../../lists/tabQuery';

type Tab = { homeId: string; tabId: string; suggestionsFor?: string; active: boolean };

const select = (state: RootState, { homeId, tabId, suggestionsFor }: Tab) => {
  const tab = { homeId, tagTitle: tabId };
  const query = getTabQuery(state, tab);
  return {
    viewSelector: getTabSorting(state, tab),
    cards: getCardsWithoutSpecial(state, { ...query, tabId }),
    hasMoreCards: getHasMoreCards(state, query),
    isFetched: isListFetched(state, query),
    loading: getCardsLoading(state),
    error: getCardsError(state),
    placeholders: getTitles(state, { home: homeId, title: suggestionsFor }),
    placeholdersLoading: getTitlesLoading(state),
    showViewSelectors: checkConditionalShowing(state, ConditionalShowingTypes.FOLDERS_VIEW_SELECTORS),
    showScreenMessage: hasScreenMessage(state, RouteNames.BROWSE),
  };
};

/** What a tab shows. Off screen it keeps what it last showed, so that a change in the store draws one tab. */
export function useTabContent(tab: Tab) {
  const last = useRef<ReturnType<typeof select>>(undefined);
  return useSelector((state: RootState) => {
    if (tab.active || !last.current) last.current = select(state, tab);
    return last.current;
  }, shallowEqual);
}
