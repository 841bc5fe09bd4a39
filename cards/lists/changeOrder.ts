/*
 * Changes the sorting of one tab of folders and then asks for its list again. Choosing a field and
 * reversing the direction both write the new sorting to the store first, and only then build the
 * query from that same store. The dispatches therefore have to stay ahead of the fetch, or the
 * list would be asked for in its old order.
 */
import { multiplatformActionSheet } from '@/core/alerts/showAlert';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { SortByDirections, type SortByType, SortByTypes } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { sortCards, updateOrderBy, updateOrderDirection } from '@/data/cards/actions';
import { getTabQuery, getTabSorting } from '@/data/cards/tabQuery';

const { ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS } = SortByTypes;
/**
 * The sheet answers with a position, so this order is both what is shown and how the answer is
 * read back.
 */
const OFFERED: readonly SortByType[] = [ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS];

type Tab = { homeId: string; tagTitle: string };

const fetchSorted = (tab: Tab) => dispatch(sortCards(getTabQuery(getState(), tab)));

function sortBy(tab: Tab, orderBy: SortByType) {
  void Analytics.logEvent(EVENTS.BTN_SORTING, { source: RouteNames.BROWSE, action: orderBy });
  dispatch(updateOrderBy({ ...tab, orderBy }));
  // A chosen field starts ascending, even if the tab was descending before.
  dispatch(updateOrderDirection({ ...tab, orderDirection: SortByDirections.ASC }));
  fetchSorted(tab);
}

/** Asks by which field a tab of folders is to be sorted. */
export const chooseOrder = (tab: Tab) =>
  void multiplatformActionSheet({
    title: t('cards.tabs.sortBy.actionSheetTitle'),
    options: OFFERED.map((field) => t(`cards.tabs.sortBy.${field}`)),
    handleSelection: (place) => {
      const field = OFFERED[place];
      // A place without a field, such as -1 or 5, changes nothing.
      if (field) sortBy(tab, field);
    },
  });

/** Sorts a tab of folders the other way round. */
export function reverseOrder(tab: Tab) {
  // Any direction other than ascending, a missing one included, turns into ascending.
  const isAscending = getTabSorting(getState(), tab).orderDirection === SortByDirections.ASC;
  const orderDirection = isAscending ? SortByDirections.DESC : SortByDirections.ASC;
  dispatch(updateOrderDirection({ ...tab, orderDirection }));
  fetchSorted(tab);
}
