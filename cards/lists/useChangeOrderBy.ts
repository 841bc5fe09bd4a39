/*
 * Gives a screen two press handlers that re-sort one tab of folders. Each handler writes the new
 * sorting to the store and then sends a query built from the store, so the fetch has to come last.
 * No React state is held and nothing is subscribed to: the current sorting is read at the moment
 * of a press.
 */
import { multiplatformActionSheet } from '@/core/alerts/showAlert';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { SortByDirections, type SortByType, SortByTypes } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { sortCards, updateOrderBy, updateOrderDirection } from '@/data/cards/actions';
import { getTabQuery, getTabSorting } from './tabQuery';

const { ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS } = SortByTypes;
const OFFERED: readonly SortByType[] = [ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS];

/** The two ways to sort a tab of folders anew: by another field, or the other way round. */
export function useChangeOrderBy({ homeId, tabId }: { homeId: string; tabId: string }) {
  // The tab's id serves as its tag title, the name that the actions and the query know it by.
  const tab = { homeId, tagTitle: tabId };
  // State is read inside the function, so the query sees the updates dispatched just before the
  // call.
  const fetchSorted = () => dispatch(sortCards(getTabQuery(getState(), tab)));

  const sortBy = (orderBy: SortByType) => {
    void Analytics.logEvent(EVENTS.BTN_SORTING, { source: RouteNames.BROWSE, action: orderBy });
    dispatch(updateOrderBy({ ...tab, orderBy }));
    dispatch(updateOrderDirection({ ...tab, orderDirection: SortByDirections.ASC }));
    fetchSorted();
  };

  return {
    onPressSortBy: () =>
      void multiplatformActionSheet({
        title: t('cards.tabs.sortBy.actionSheetTitle'),
        options: OFFERED.map((field) => t(`cards.tabs.sortBy.${field}`)),
        handleSelection: (place) => {
          // The place counts from 0 in `OFFERED`: 2 means `CREATED`, and 5 is past the end and is
          // ignored.
          const field = OFFERED[place];
          if (field) sortBy(field);
        },
      }),

    onPressOrderDirection: () => {
      const isAscending = getTabSorting(getState(), tab).orderDirection === SortByDirections.ASC;
      // Only the direction is written, so the field chosen earlier stays.
      const orderDirection = isAscending ? SortByDirections.DESC : SortByDirections.ASC;
      dispatch(updateOrderDirection({ ...tab, orderDirection }));
      fetchSorted();
    },
  };
}
