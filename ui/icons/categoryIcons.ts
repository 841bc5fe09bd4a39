import { CATEGORY_TYPE, TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import type { AppImage } from './entry';
import { AppIcons } from './registry';

type CategoryIcon = { round: AppImage; squared: AppImage };

/** The icon of each kind of event, and of each category of an event or a receipt. */
const CATEGORY_ICONS: Readonly<Record<string, CategoryIcon>> = {
  [TIMELINE_EVENT_TYPE.DEFAULT]: AppIcons.EMPTY,
  [TIMELINE_EVENT_TYPE.BUILT_IN]: AppIcons.HOME_FAT,
  [TIMELINE_EVENT_TYPE.MOVED_IN]: AppIcons.KEY,
  [TIMELINE_EVENT_TYPE.REMINDER]: AppIcons.REMINDER,
  [CATEGORY_TYPE.ITEM_PURCHASE]: AppIcons.BOX,
  [CATEGORY_TYPE.UTILITIES]: AppIcons.UTILITIES,
  [CATEGORY_TYPE.SERVICES]: AppIcons.SERVICES,
  [CATEGORY_TYPE.CONSTRUCTION_RENOVATION]: AppIcons.CONSTRUCTION,
  [CATEGORY_TYPE.RENOVATION]: AppIcons.RENOVATION,
  [CATEGORY_TYPE.SERVICE_REPARATION]: AppIcons.SERVICE,
  [CATEGORY_TYPE.INSURANCE]: AppIcons.INSURANCE,
  [CATEGORY_TYPE.FINANCIALS]: AppIcons.FINANCIALS,
  [CATEGORY_TYPE.IMPORTANT_EVENT]: AppIcons.ATTENTION,
  [CATEGORY_TYPE.OTHER]: AppIcons.OTHER,
};

/** No type, or one that the app does not know, gets the default icon. */
export const getCategoryIcon = (type?: string | null): CategoryIcon =>
  CATEGORY_ICONS[type ?? ''] ?? AppIcons.EMPTY;
