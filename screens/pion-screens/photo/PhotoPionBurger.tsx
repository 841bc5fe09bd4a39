/*
 * Builds the menu of the picture in view and carries out what is chosen there. The entries are put
 * together on each render from the item's type, its folder and the number of its photos. Those
 * that do not apply are `false` and are filtered out before `PionScreenMenu` gets the list.
 * Pinning, rotating and the cover act on the stored photo, while deleting and converting are left
 * to the album functions, sometimes after the screen has gone back.
 */
import { useSelector } from 'react-redux';
import { setCoverPhoto } from '@/cards/cover/setCoverPhoto';
import { useCoverWatch } from '@/cards/cover/useCoverWatch';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { removeFromOutbox } from '@/core/request/outbox';
import { outcomeOf } from '@/core/request/outcome';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getCardTitleById } from '@/data/cards/selectors';
import { addHomeImage, deleteHomeImage } from '@/data/homes/actions';
import { ADD_HOME_IMAGE } from '@/data/homes/actionTypes';
import { isPhotoFavourite } from '@/data/homes/selectors';
import { updateFileRotation } from '@/data/pions/actions';
import { getPionPhotos } from '@/data/pions/selectors';
import type { ImageFile, ImmutableCard, ImmutablePion } from '@/data/records';
import { menuItem, pictureMenuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { saveToDevice } from '@/pions/frame/saveToDevice';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import type { PionMenuItem } from '@/ui/popups/types';
import { convertToReceipt, deletePhoto } from './parts/album';

export type PhotoPionBurgerProps = {
  navigation: Pick<ScreenNavigation, 'goBack'>;
  pion?: ImmutablePion;
  card?: ImmutableCard | null;
  /** Of the picture in view. */
  currentFileId?: string;
  /** Its caption was changed on this visit. */
  isContentChanged?: boolean;
  /** Deletes the picture in view, in place of the rule for photos. */
  onDelete?: (fileId: string) => void;
};

/** Pins the photo to the home's pictures, or takes it off them. */
function toggleInHomeGallery(pion: ImmutablePion, photo: ImageFile) {
  const home = pion.get('home') ?? (currentHomeId(getState()) as string);
  // Read from the store at the moment of the press, so the choice between pinning and removing
  // does not depend on what was last drawn.
  if (isPhotoFavourite(getState(), home, photo.id)) {
    actionOverlays.imageUnPinned();
    dispatch(deleteHomeImage.fetch({ home, image: photo }));
    return;
  }
  const id = pion.get('card');
  const card = id ? { id, title: getCardTitleById(getState(), id) } : undefined;
  actionOverlays.imagePinned();
  // The same key goes to the request and to `removeFromOutbox`. When pinning fails, the request is
  // taken out of the outbox before the person is told, so that it is not made later after all.
  const key = makeUID();
  const pin = addHomeImage.fetch({ home, image: { ...photo, ...(card && { card }) } }, key);
  outcomeOf(pin, ADD_HOME_IMAGE).catch((error) => {
    removeFromOutbox(key);
    showNotSavedAlert(error);
  });
}

/**
 * Needs both an item and a picture id. `PhotoPionBurger` checks for them first, so the hooks here
 * run on each render without a condition before them.
 */
function Burger(props: PhotoPionBurgerProps & { pion: ImmutablePion; currentFileId: string }) {
  const { navigation, pion, card, currentFileId, isContentChanged, onDelete } = props;
  const isPhotoInFavourites = useSelector((state: RootState) =>
    isPhotoFavourite(state, pion.get('home'), currentFileId),
  );
  useCoverWatch(card);

  const cardId = pion.get('card');
  const photos = getPionPhotos(getState(), pion);
  // Stays undefined when the id is not among the item's photos, which is why the actions below
  // check `photo` or its `url` before they use it.
  const photo = toPlain(photos.find((one) => one.get('id') === currentFileId));
  const isAlbum = pion.get('type') === PionTypes.PHOTO;

  const send = () => {
    if (!photo?.url) return;
    const name = pion.get('title') || t('pion.photo.defaultTitle');
    const words = { title: photo.caption ?? '', message: photo.description ?? '' };
    void shareFile(photo.url, SHAREABLE_FILE_TYPES.IMAGE, { name, ...words });
  };

  // The cast holds because the cover entry is offered only when the item has a folder.
  const setAsCover = () => setCoverPhoto({ cardId: cardId as string, imageId: currentFileId });
  const rotate = () => dispatch(updateFileRotation.fetch({ cardId, pion, fileId: currentFileId }));
  const convert = () => {
    navigation.goBack();
    void convertToReceipt(pion, currentFileId);
  };

  // A given `onDelete` replaces everything below, the going back included. Otherwise an inbox
  // album with one photo closes the screen first, while one with two photos stays open and shows
  // the other.
  const remove = () => {
    if (onDelete) return onDelete(currentFileId);
    // An album of the inbox goes with its last photo.
    if (!cardId && isAlbum && photos.size === 1) navigation.goBack();
    void deletePhoto(pion, currentFileId);
  };

  // An album in a folder with a single photo gets all seven entries. An inbox album with three
  // photos gets five: save, send, home gallery, rotate and delete, as it has no folder for a cover
  // and too many photos to become a receipt. Deleting is the one entry without a condition.
  const options: (PionMenuItem | false)[] = [
    isAlbum && pictureMenuItem(AppIcons.DOWNLOAD, 'save', () => void saveToDevice(photo?.url)),
    isAlbum && {
      ...pictureMenuItem(AppIcons.SHARE, 'send', send),
      ...(isContentChanged && { description: t('card.photoPionBurger.sendDescriptionCommented') }),
    },
    Boolean(cardId) && pictureMenuItem(AppIcons.IMAGES, 'cover', setAsCover),
    isAlbum && {
      icon: (isPhotoInFavourites ? AppIcons.FAVOURITE_REMOVE : AppIcons.FAVOURITE).free,
      label: t('card.photoPionBurger.homeGallery'),
      description: t(`card.photoPionBurger.homeGallery${isPhotoInFavourites ? 'Remove' : 'Add'}Description`),
      onPress: () => photo && toggleInHomeGallery(pion, photo),
    },
    photos.size === 1 &&
      menuItem(AppIcons.RECEIPT, 'convertToReceiptLabel', 'convertImageToReceipt', convert),
    isAlbum && pictureMenuItem(AppIcons.ROTATE, 'rotate', rotate),
    { ...pictureMenuItem(AppIcons.TRASH, 'delete', remove), isDangerStyle: true },
  ];

  return <PionScreenMenu pion={pion} items={options.filter((option) => option !== false)} />;
}

/** What can be done with the picture in view. Without one there is no menu. */
export const PhotoPionBurger = ({ pion, currentFileId, ...others }: PhotoPionBurgerProps) =>
  pion && currentFileId ? <Burger {...others} pion={pion} currentFileId={currentFileId} /> : null;
