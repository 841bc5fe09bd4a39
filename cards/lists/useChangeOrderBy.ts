import { useDispatch } from 'react-redux';
import { multiplatformActionSheet } from '@/core/alerts/showAlert';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { SortByDirections, type SortByType, SortByTypes } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { sortCards, updateOrderBy, updateOrderDirection } from '@/data/cards/actions';
import type { ViewSelector } from '@/data/cards/actionTypes';

const { ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS } = SortByTypes;
const OFFERED: readonly SortByType[] = [ALPHABETICAL, RECENT, CREATED, VIEWED, PIONS];

type Tab = {
  homeId?: string | null;
  tabId: string;
  tags?: readonly string[];
  viewSelector: Partial<ViewSelector>;
};

/** The two ways to sort a tab of folders anew: by another field, or the other way round. */
export function useChangeOrderBy({ homeId, tabId, tags, viewSelector }: Tab) {
  const dispatch = useDispatch();
  const tab = { homeId, tagTitle: tabId };

  const sortBy = (orderBy: SortByType) => {
    void Analytics.logEvent(EVENTS.BTN_SORTING, { source: RouteNames.BROWSE, action: orderBy });
    const orderDirection = SortByDirections.ASC;
    dispatch(updateOrderBy({ ...tab, orderBy }));
    dispatch(updateOrderDirection({ ...tab, orderDirection }));
    dispatch(sortCards({ homeId, orderBy, tags, orderDirection }));
  };

  return {
    onPressSortBy: () =>
      void multiplatformActionSheet({
        title: t('cards.tabs.sortBy.actionSheetTitle'),
        options: OFFERED.map((field) => t(`cards.tabs.sortBy.${field}`)),
        handleSelection: (place) => {
          const field = OFFERED[place];
          if (field) sortBy(field);
        },
      }),

    onPressOrderDirection: () => {
      const isAscending = viewSelector.orderDirection === SortByDirections.ASC;
      const orderDirection = isAscending ? SortByDirections.DESC : SortByDirections.ASC;
      dispatch(updateOrderDirection({ ...tab, orderDirection }));
      dispatch(sortCards({ homeId, orderBy: viewSelector.orderBy, tags, orderDirection }));
    },
  };
}
