/*
 * Connects a folder's to-dos with what they open, and holds the state of the two overlays
 * involved. A tapped to-do goes to `performAction`, which may call back to show one of them. Among
 * the photos the person either picks a found one, which is used at once, or takes one with the
 * camera, which is uploaded first. The to-do that led to the photos is remembered, so that the
 * upload can delete it as well.
 */
import type { List } from 'immutable';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { CapturedImage } from '@/capture/upload/types';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, CHOICES, EVENTS } from '@/core/analytics/events';
import { ActionPionTypes } from '@/core/constants/pions';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getProductPhoto } from '@/data/cards/pionSelectors';
import { deletePion } from '@/data/pions/actions';
import type { ImmutableCard, ImmutableImage, ImmutablePion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { BrandModelPionSourceOverlay } from './parts/BrandModelPionSourceOverlay';
import { ProductImagePickerOverlay } from './parts/ProductImagePickerOverlay';
import { performAction } from './parts/performAction';
import { setProductPhoto, uploadProductPhoto } from './uploadProductPhoto';

type Folder = {
  card: ImmutableCard;
  navigation: ScreenNavigation;
  /** All that the folder holds. */
  pions: List<ImmutablePion>;
};

/**
 * Shared by both ways in which a to-do goes: `deleteItem` when it is dismissed, and the plain
 * delete action once it has been performed.
 */
const named = (tile: ImmutablePion) => ({
  id: tile.get('id'),
  cardId: tile.get('card'),
  type: tile.get('type'),
});

/** Deletes the to-do. The lists that show it keep it until that is done. */
export const onActionDismiss = (tile: ImmutablePion) => void deleteItem(named(tile));

/**
 * Picking a photo and going to the camera are logged alike, apart from `choice`. Closing the
 * overlay without either is not logged here.
 */
const logPhotoChoice = (choice: string) =>
  void Analytics.logEvent(EVENTS.ACTION_TILE, {
    type: ActionPionTypes.FETCH_PRODUCT_PHOTOS,
    action: ACTIONS.IMAGE_PICKER,
    choice,
    screen: getCurrentScreenName(),
  });

/** The to-dos that the server suggests for a folder. The caller draws `overlays`. */
export function useActionTiles({ card, navigation, pions }: Folder) {
  const cardId = card.get('id');
  // The first product stands for the folder. It is undefined when there is none, and a chosen
  // photo then only becomes the cover.
  const brandPion = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId).first());
  const productPhotoPion = useSelector((state: RootState) => getProductPhoto(state, cardId));
  // One value serves both overlays, so they can't be open at the same time.
  const [shown, setShown] = useState<'sources' | 'photos' | null>(null);
  // Stays set when the overlay closes, because the camera hands over its photo only after that.
  const [activeActionPion, setActiveActionPion] = useState<ImmutablePion>();
  const close = () => setShown(null);

  const openProductPhotos = (tile: ImmutablePion) => {
    setActiveActionPion(tile);
    // Without any found photos there is nothing to pick from, so the overlay stays closed.
    if (productPhotoPion?.get('photos')?.size) setShown('photos');
  };
  /** One with an id is then dismissed, even if the person calls off what it has opened. If that fails, it only stays. */
  const onActionPerform = (tile: ImmutablePion) => {
    const openSources = () => setShown('sources');
    performAction(tile, { card, pions, navigation, openSources, openProductPhotos });
    if (tile.get('id')) dispatch(deletePion.fetch(named(tile)));
  };

  const target = { cardId, brandPion };
  const handleSelectPhotoFromPicker = (photo: ImmutableImage) => {
    // A found photo already has an id that can serve as the file, so nothing is uploaded. Unlike
    // an own photo, it leaves the found ones in place.
    setProductPhoto(photo.get('id'), target);
    close();
    logPhotoChoice(CHOICES.SELECT_IMAGE);
  };
  // Only the first image counts. If the camera closes without a list, the default makes it an
  // empty one, `image` is undefined and nothing is uploaded.
  const takePhoto = ([image]: CapturedImage[] = []) => {
    if (image) void uploadProductPhoto({ ...target, image, productPhotoPion, activeActionPion });
  };
  const openCamera = () => {
    close();
    // The camera keeps the `takePhoto` of this render, so the photo goes to the product and the
    // to-do that were known when it was opened.
    openFullScreenCamera({ returnImagesOnly: true, close: takePhoto });
    logPhotoChoice(CHOICES.MANUALLY_ADD);
  };

  // Both overlays stay mounted and get their visibility as a prop. Unless the caller draws them,
  // `openSources` and `openProductPhotos` change the state but show nothing.
  const overlays = (
    <>
      <ProductImagePickerOverlay
        productPhotoPion={productPhotoPion}
        visible={shown === 'photos'}
        toggleVisibility={close}
        toggleFullScreenCameraVisibility={openCamera}
        onPhotoSelect={handleSelectPhotoFromPicker}
      />
      <BrandModelPionSourceOverlay
        {...{ card, navigation }}
        isOverlayOpened={shown === 'sources'}
        setIsBrandModelPionSourceOverlayOpened={(isOpen) => setShown(isOpen ? 'sources' : null)}
      />
    </>
  );

  return { onActionPerform, overlays };
}
