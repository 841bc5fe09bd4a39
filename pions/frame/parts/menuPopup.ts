/*
 * Turns an item and its kind's menu entries into the options for a popup of type PION_MENU, headed
 * by the item's title or, when that is empty, the kind's name.
 */
import { toPlain } from '@/core/immutable';
import { type PionMenuItem, type PopupOptions, PopupType } from '@/ui/popups/types';
import { favoriteItem } from '../favoriteItem';
import { getPionTypeIcon } from '../PionTypeIcon';
import { getPionTypeName } from '../pionTexts';
import { type Shown, startEntry } from '../recentEntry';

/** The kind's items, with the favourite before the last, which deletes. */
export function menuPopup(shown: Shown, items: readonly PionMenuItem[]): PopupOptions {
  // Entries [a, b, delete] become a, b, favourite, delete. With no entries the favourite stands
  // alone and `withoutDelete` is true.
  const { type, title, createdBy, createdAt } = toPlain(shown.pion);
  return {
    type: PopupType.PION_MENU,
    pickerItems: [...items.slice(0, -1), favoriteItem(startEntry(shown)), ...items.slice(-1)],
    withoutDelete: items.length === 0,
    headerText: title || getPionTypeName(type),
    headerIcon: getPionTypeIcon(type),
    createdBy: createdBy?.firstName || createdBy?.lastName,
    createdAt,
  };
}
