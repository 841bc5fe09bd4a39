import { ADD_NEW_HOME_ID, ALL_HOMES_ID, REORDER_HOMES_ID, SELECT_ALL_OPTIONS } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { AppIcons } from '@/ui/icons/registry';

/** What pickers list beside their real items. Titles are functions, so that they follow a change of language. */
export const ALL_HOMES_ITEM = { id: ALL_HOMES_ID, title: () => t('browseScreen.allHomes') } as const;

export const ADD_NEW_HOME_ITEM = {
  id: ADD_NEW_HOME_ID,
  title: () => t('browseScreen.addNewHome'),
  icon: AppIcons.ADD.free,
} as const;

export const REORDER_HOMES_ITEM = {
  id: REORDER_HOMES_ID,
  title: () => t('browseScreen.reorderHomes'),
  icon: AppIcons.REORDER.free,
} as const;

export const SELECT_ALL_ITEM = {
  id: SELECT_ALL_OPTIONS,
  title: () => t('pion.selectAll'),
  icon: AppIcons.EMPTY.round,
  iconSize: 'large',
  rightIconStyle: { marginRight: 0 },
  rowStyle: { opacity: 0.5 },
  activeStyle: { opacity: 1 },
} as const;
