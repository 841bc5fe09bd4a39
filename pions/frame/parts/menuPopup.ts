import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { dispatch, getState } from '@/core/store/storeRef';
import { favorites } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import { AppIcons } from '@/ui/icons/registry';
import { type PionMenuItem, type PopupOptions, PopupType } from '@/ui/popups/types';
import { getPionTypeIcon } from '../PionTypeIcon';
import { getPionTypeName } from '../pionTexts';
import { type Shown, startEntry } from '../recentEntry';

function favoriteItem(shown: Shown): PionMenuItem {
  const entry = startEntry(shown);
  const { item, homeId } = entry;
  const isMarked = isFavorite(getState(), homeId, item.id);
  const change = isMarked ? 'remove' : 'add';
  return {
    icon: isMarked ? AppIcons.HEART.grey : AppIcons.HEART.free,
    label: t(`common.menu.favorite.${change}.title`),
    description: t(`common.menu.favorite.${change}.description`),
    onPress: () => dispatch(isMarked ? favorites.remove({ id: item.id, homeId }) : favorites.add(entry)),
    testID: 'CardMenuFavoriteAction',
  };
}

/** The kind's items, with the favourite before the last, which deletes. */
export function menuPopup(shown: Shown, items: readonly PionMenuItem[]): PopupOptions {
  const { type, title, createdBy, createdAt } = toPlain(shown.pion);
  return {
    type: PopupType.PION_MENU,
    pickerItems: [...items.slice(0, -1), favoriteItem(shown), ...items.slice(-1)],
    withoutDelete: items.length === 0,
    headerText: title || getPionTypeName(type),
    headerIcon: getPionTypeIcon(type),
    createdBy: createdBy?.firstName || createdBy?.lastName,
    createdAt,
  };
}
