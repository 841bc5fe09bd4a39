import type { RootState } from '@/core/store/types';
import { defaultSorting, TABS, type ViewSelector } from './actionTypes';
import { getViewSelectorByTagIdJS, type TabOfHome } from './selectors';

/** How a tab of folders is sorted and laid out now. */
export const getTabSorting = (state: RootState, tab: TabOfHome): ViewSelector => {
  const chosen = getViewSelectorByTagIdJS(state, tab);
  return chosen.orderBy ? (chosen as ViewSelector) : defaultSorting;
};

/**
 * What a tab of folders asks the server for, as it is sorted now. `getCardsCacheKey` of it is the key of its stored
 * list, which depends on each field, so every part of the app that means a tab's list asks here.
 */
export function getTabQuery(state: RootState, { homeId, tagTitle = TABS.HOME_ALL }: TabOfHome) {
  const { orderBy, orderDirection } = getTabSorting(state, { homeId, tagTitle });
  const tags = tagTitle && tagTitle !== TABS.HOME_ALL ? [tagTitle] : undefined;
  return { homeId, orderBy, orderDirection, tags };
}
