/*
 * Builds the menu line that adds an entry to the favourites of a home or takes it out, with icon,
 * texts and action all following from one look at the store.
 */
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import { favorites } from '@/data/quickStart/actions';
import type { StartItem } from '@/data/quickStart/records';
import { isFavorite } from '@/data/quickStart/selectors';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';

/** The line of a menu that makes an item or a folder a favourite, or no longer one. */
export function favoriteItem(entry: { item: StartItem; homeId: string | null }): PionMenuItem {
  const { item, homeId } = entry;
  // Read when the line is built, not when it is pressed, so build it anew for each opening of a
  // menu.
  const isMarked = isFavorite(getState(), homeId, item.id);
  const change = isMarked ? 'remove' : 'add';
  return {
    icon: isMarked ? AppIcons.HEART.grey : AppIcons.HEART.free,
    label: t(`common.menu.favorite.${change}.title`),
    description: t(`common.menu.favorite.${change}.description`),
    // Removing needs just the ids, while adding stores the whole entry.
    onPress: () => dispatch(isMarked ? favorites.remove({ id: item.id, homeId }) : favorites.add(entry)),
    testID: 'CardMenuFavoriteAction',
  };
}
