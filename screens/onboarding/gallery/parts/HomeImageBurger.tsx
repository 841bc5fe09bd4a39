/*
 * Opens a menu for one picture of a home, with saving, sending and, where allowed, removal.
 * Whether the picture lies in a folder decides how the removal is worded, and the cover gets none.
 * The menu is put together at the press, from the props of that moment.
 */
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { deleteHomeImage } from '@/data/homes/actions';
import type { ImageFile } from '@/data/records';
import { pictureMenuItem } from '@/pions/frame/menuItem';
import { PionMenu } from '@/pions/frame/PionMenu';
import { saveToDevice } from '@/pions/frame/saveToDevice';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { getPopup } from '@/ui/popups/context';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';

type Props = {
  photo: ImageFile;
  home: string;
  /** The cover is not one of the gallery's pictures. */
  hideRemoveOption?: boolean;
};

/** What can be done with one of a home's pictures. */
export function HomeImageBurger({ photo, home, hideRemoveOption = false }: Props) {
  const { id, url, card } = photo;

  // A picture without an address cannot be sent, so nothing happens then. The promise is not
  // awaited.
  const share = () => {
    if (id && url) void shareFile(url, SHAREABLE_FILE_TYPES.IMAGE, { name: t('pion.photo.defaultTitle') });
  };
  // The notice goes up at once and does not wait for the outcome of the request.
  const remove = () => {
    actionOverlays.imageUnPinned();
    dispatch(deleteHomeImage.fetch({ home, image: photo }));
  };

  const openMenu = () => {
    // A picture with a `card` belongs to a folder, so its removal is described as taking away a
    // favourite and carries no danger style. One without a card is shown as a deletion.
    const removal: PionMenuItem = card
      ? {
          icon: AppIcons.FAVOURITE_REMOVE.free,
          label: t('card.homeImageBurger.removeFavourite'),
          description: t('card.homeImageBurger.removeFavouriteDescription'),
          onPress: remove,
        }
      : { ...pictureMenuItem(AppIcons.TRASH, 'removeHomeImage', remove), isDangerStyle: true };
    // The cover gets two entries, save and send, and other pictures get a third for removal.
    // `withoutDelete` is set for the cover and for pictures from a folder.
    getPopup().showOverlay({
      type: PopupType.PION_MENU,
      headerText: t('pion.pionHeaderTitles.photo'),
      withoutDelete: hideRemoveOption || Boolean(card),
      pickerItems: [
        pictureMenuItem(AppIcons.DOWNLOAD, 'save', () => void saveToDevice(id && url)),
        pictureMenuItem(AppIcons.SHARE, 'send', share),
        ...(hideRemoveOption ? [] : [removal]),
      ],
    });
  };

  return <PionMenu unified renderCustomMenu={openMenu} />;
}
