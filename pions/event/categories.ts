import { CATEGORY_TYPE, TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import { t } from '@/core/i18n/translate';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { type PickerOptions, type PopupPickerItem, PopupType } from '@/ui/popups/types';
import { iconSize } from '@/ui/tokens';

const { DEFAULT, REMINDER, MOVED_IN, BUILT_IN } = TIMELINE_EVENT_TYPE;
const TEXTS = 'pion.placeholders.timeline.categories';

/** What a person can choose for an event. */
const CATEGORIES = Object.values(CATEGORY_TYPE);

/** All that an event can be, in the order in which it is listed. */
export const EVENT_TYPES = [...CATEGORIES, DEFAULT, REMINDER, MOVED_IN, BUILT_IN];

/** A type that the app does not know counts as none. */
export function categoryTitle(type: string) {
  const known = EVENT_TYPES.find((each) => each === type && each !== DEFAULT);
  return t(`${TEXTS}.${known ?? 'uncategorized'}.title`);
}

export function categoryItem(id: string): PopupPickerItem {
  const category = CATEGORIES.find((each) => each === id);
  return {
    id,
    title: categoryTitle(id),
    subtitle: category && t(`${TEXTS}.${category}.subtitle`),
    icon: getCategoryIcon(id).round,
    iconSize: iconSize.large,
  };
}

/** The options of the popup in which an event gets its categories. A filter gives its own header and items. */
export const categoryPicker = (options: PickerOptions) => ({
  type: PopupType.PICKER,
  headerText: t('pion.placeholders.timeline.categoriesTitle'),
  pickerItems: CATEGORIES.map(categoryItem),
  fullScreen: true,
  showCloseButton: true,
  categoryContent: true,
  multiSelect: true,
  ...options,
});
