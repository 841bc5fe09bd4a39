import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { dispatch, getState } from '@/core/store/storeRef';
import { favorites, recent } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { AppIcons } from '@/ui/icons/registry';
import { type PionMenuItem, type PopupOptions, PopupType } from '@/ui/popups/types';
import { getPionTypeName } from '../pionTexts';
import { getPionTypeIcon } from './PionTypeIcon';

type Shown = { pion: ImmutablePion; card?: ImmutableCard | null };

/** The Start tab names the folder of each of its entries. */
function startEntry({ pion, card }: Shown) {
  const record = toPlain(pion);
  const title = card?.get('title') ?? record.cardInfo?.title;
  const cardInfo = record.card ? { ...record.cardInfo, id: record.card, title } : null;
  return { item: { ...record, cardInfo }, homeId: record.home ?? null };
}

export const addToRecent = (shown: Shown) => dispatch(recent.add(startEntry(shown)));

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
