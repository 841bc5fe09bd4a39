import type { RootState } from '@/core/store/types';
import { TABS } from '@/data/cards/actionTypes';
import { getViewSelectorByTagIdJS, type TabOfHome } from '@/data/cards/selectors';

/**
 * What a tab of folders asks the server for, as it is sorted now. `getCardsCacheKey` of it is the key of its stored
 * list, which depends on each field, so every part of the app that means a tab's list asks here.
 */
export function getTabQuery(state: RootState, { homeId, tagTitle = TABS.HOME_ALL }: TabOfHome) {
  const { orderBy, orderDirection } = getViewSelectorByTagIdJS(state, { homeId, tagTitle });
  const tags = tagTitle && tagTitle !== TABS.HOME_ALL ? [tagTitle] : undefined;
  return { homeId, orderBy, orderDirection, tags };
}
