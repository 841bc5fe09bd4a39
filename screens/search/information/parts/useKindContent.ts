/*
 * Collects from the store what the tab of one kind shows. `select` reads all parts in one go, and
 * the hook then derives the items without a folder from the result.
 */
import { useMemo } from 'react';
import { shallowEqual } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { RootState } from '@/core/store/types';
import { getHomeTitle } from '@/data/homes/selectors';
import { getHomeCardlessPions, getViewSelectorsByType } from '@/data/information/selectors';
import { getAllHomePionsByType, isShowable } from '@/data/pions/selectors';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { getRecentlyOpenedItemsByPionType, getWhatsNewItemsByPionType } from '@/data/quickStart/selectors';
import { isPionFromInbox } from '@/data/tiles';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';

type Tab = { homeId: string; tabId: string; active: boolean };

const select = (state: RootState, { homeId, tabId: kind }: Tab) => {
  // Read first, because the selector of the items takes it as an argument.
  const viewSelector = getViewSelectorsByType(state, homeId, kind);
  return {
    viewSelector,
    homeTitle: getHomeTitle(state),
    pions: getAllHomePionsByType(state, homeId, kind, viewSelector),
    whatsNew: getWhatsNewItemsByPionType(state, homeId, kind),
    recent: getRecentlyOpenedItemsByPionType(state, homeId, kind) ?? EMPTY_ARRAY,
    cardlessPions: getHomeCardlessPions(state, homeId),
    showViewSelectors: checkConditionalShowing(state, ConditionalShowingTypes.FILES_VIEW_SELECTORS),
  };
};
export type KindContent = ReturnType<typeof useKindContent>;

/** What the home holds of one kind. */
export function useKindContent(tab: Tab) {
  // `select` builds a new object on each run, so the fields are compared one by one. A field that
  // gave a fresh array each time would defeat this, hence the shared EMPTY_ARRAY.
  const content = useSelectorWhile(tab.active, (state) => select(state, tab), shallowEqual);

  const { cardlessPions } = content;
  // Kept out of `select`, since filter returns a new array each time and would look like a change
  // there. An item has to be of this kind, showable and not from the inbox.
  const unsorted = useMemo(
    () =>
      cardlessPions.filter((pion) => pion.type === tab.tabId && isShowable(pion) && !isPionFromInbox(pion)),
    [cardlessPions, tab.tabId],
  );
  return { ...content, unsorted };
}
