import { useRef } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import {
  getCardsCacheKey,
  getCardsError,
  getCardsLoading,
  getCardsWithoutSpecial,
  getHasMoreCards,
  isListFetched,
} from '@/data/cards/selectors';
import { getTabQuery, getTabSorting } from '@/data/cards/tabQuery';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { getTitles, getTitlesLoading } from '@/data/suggestions/selectors';

type Tab = { homeId: string; tabId: string; suggestionsFor?: string; active: boolean };

const select = (state: RootState, { homeId, tabId, suggestionsFor }: Tab) => {
  const tab = { homeId, tagTitle: tabId };
  const query = getTabQuery(state, tab);
  return {
    /** The folders are still those of another sorting. */
    isSorting: false,
    viewSelector: getTabSorting(state, tab),
    /** The key of the tab's list, which is another one after each sorting. */
    criteria: getCardsCacheKey(query),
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

type Content = ReturnType<typeof select>;

const isKnown = ({ isFetched, cards }: Content) => isFetched || !cards.isEmpty();
const isSortedAs = (one: Content, other: Content) =>
  one.viewSelector.orderBy === other.viewSelector.orderBy &&
  one.viewSelector.orderDirection === other.viewSelector.orderDirection;

/**
 * What a tab shows. Off screen it keeps what it last showed, so that a change in the store draws one tab. Another
 * sorting is another list: until that has come the folders stay as they were, and with them the way back.
 */
export function useTabContent(tab: Tab) {
  const last = useRef<Content>(undefined);
  const lastKnown = useRef<Content>(undefined);
  return useSelector((state: RootState) => {
    if (!tab.active && last.current) return last.current;
    const content = select(state, tab);
    const former = lastKnown.current;
    if (isKnown(content)) lastKnown.current = content;
    const isSorting = !isKnown(content) && former !== undefined && !isSortedAs(former, content);
    last.current = isSorting ? { ...content, isSorting, cards: former.cards } : content;
    return last.current;
  }, shallowEqual);
}
