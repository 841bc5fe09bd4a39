/*
 * Decides which pages the carousel at the top of a folder gets, and builds them. Photos from the
 * store come first in rank; after them a picture just taken, the cover or a document's page, the
 * picture known from the list, and finally an invitation to add one. Pages are plain objects with
 * a key and a `draw` function, so choosing them is separate from drawing them. `taken` bridges the
 * time between the camera's closing and the photo's arrival in the store.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { addsEnded } from '@/capture/upload/adds';
import type { CapturedImage } from '@/capture/upload/types';
import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { hasWebScheme } from '@/core/links';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import {
  getCardsPhotosJS,
  getFirstCardPhotoPromPDFJS,
  getLastPhotoPion,
  type StripPhoto,
} from '@/data/cards/pionSelectors';
import { isCardFetched } from '@/data/cards/selectors';
import { selectorBar } from '@/data/pions/actions';
import type { ImmutableCard } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { Color, Padding } from '@/ui/tokens';
import { CAPTURE_PLACEHOLDER_ID, CapturePlaceholder, HEADER_MODE, LIGHT_MODE } from '../CapturePlaceholder';
import { AddCoverPhoto } from './AddCoverPhoto';
import { Carousel, type Page } from './Carousel';
import { logPictureChange } from './chooseCover';
import { openDocument } from './openDocument';
import { PhotoItem } from './PhotoItem';
import { PICTURE_RADIUS, usePictureSize } from './pictureSize';

/** A picture as the list showed it from which the folder was opened. */
export type KnownImage = { uri?: string | null; averageColor?: string | null } | null;

type Props = {
  card: ImmutableCard;
  /**
   * Serves as a preview for the cover photo, as a background colour, and as the whole picture
   * until the folder is fetched.
   */
  cardImage?: KnownImage;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  swipeable: boolean;
  indicators: boolean;
};

/** The folder's photos, else its document's first page, and at the end a page that adds more. */
export function Pictures({ card, cardImage, navigation, ...carousel }: Props) {
  const size = usePictureSize();
  const cardId = card.get('id');
  const photos = useSelector((state: RootState) => getCardsPhotosJS(state, cardId));
  const document = useSelector((state: RootState) => getFirstCardPhotoPromPDFJS(state, cardId));
  const lastAlbum = useSelector((state: RootState) => getLastPhotoPion(state, cardId));
  /** Just taken, and still without a place in the folder. */
  const [taken, setTaken] = useState<CapturedImage>();
  useOnChange(photos.length, () => setTaken(undefined));

  const hideSelectorBar = () => void dispatch(selectorBar.hide());

  // The selector bar is hidden first, thus also when a missing id leads to the alert instead of
  // the camera.
  const openCamera = () => {
    hideSelectorBar();
    // The photo would have no folder to go to.
    if (!cardId) return showPlainAlert({ title: '', message: t('card.onHoldError') });
    logPictureChange();
    openFullScreenCamera({ card, screen: 'CARD_SCREEN', close: closeCamera });
  };

  const closeCamera = (images?: CapturedImage[]) => {
    setTaken(images?.[0]);
    // Its upload begins right after this. If that fails, nothing else would take the picture away.
    setTimeout(() => addsEnded(cardId).then(() => setTaken(undefined)), 0);
  };

  // Draws the pages that are no `StripPhoto`. Without a `uri` the source is null and just the
  // coloured box remains.
  const picture = (uri: string | null | undefined, color?: string | null, isPage = false) => (
    <View style={[styles.picture, size, { backgroundColor: color ?? Color.GRAY_1 }]}>
      <CachedImage
        source={uri ? { uri } : null}
        contentFit="cover"
        // What a document is about stands at its top.
        contentPosition={isPage ? 'top' : 'center'}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );

  // `requestId` goes before `id` in the key. A photo that keeps its request therefore keeps its
  // key when its id changes from a place on the device to the server's id, and is not mounted
  // anew.
  const photoPage = (photo: StripPhoto, index: number): Page => ({
    key: `${photo.pion} ${photo.requestId ?? photo.id}`,
    photo,
    draw: () => (
      <PhotoItem
        card={card}
        photo={photo}
        number={index + 1}
        preview={photo.id === card.getIn(['image', 'id']) ? cardImage?.uri : null}
        navigation={navigation}
        size={size}
        onImagePress={hideSelectorBar}
      />
    ),
  });

  const cover = card.get('headerImage');
  // `||` rather than `??`, so an empty address falls through to the document's page as well.
  const collage = cover?.get('mediumUrl') || document.mediumUrl;
  const collagePage: Page = {
    key: 'collage',
    draw: () => (
      <Touchable
        label={document.id ? t('media.pdf.label') : t('camera.photo', { number: 1 })}
        onPress={() => {
          hideSelectorBar();
          // If the cover belongs to no document, `openDocument` falls back on the folder's first
          // one.
          openDocument(navigation, card, cover?.get('id') ?? document.id);
        }}
      >
        {picture(collage, cardImage?.averageColor, !cover || cover.get('id') === document.id)}
      </Touchable>
    ),
  };

  // `useCurrentPage` recognises this key as a page that adds photos and doesn't follow it when
  // pages change, so the key must stay this constant.
  const morePage: Page = {
    key: CAPTURE_PLACEHOLDER_ID,
    draw: () => (
      <CapturePlaceholder
        colorMode={LIGHT_MODE}
        sizeMode={HEADER_MODE}
        cameraProps={{ card, pion: lastAlbum }}
        style={[styles.picture, size]}
      />
    ),
  };

  const firstPage: Page = {
    key: 'first',
    draw: () => (
      <AddCoverPhoto
        card={card}
        width={size.width}
        emptyHeight={size.height / 2}
        placeholderHeight={size.height}
        onPress={openCamera}
      />
    ),
  };

  // The first match wins and every branch gives at least one page. Three photos make four pages,
  // the last for adding more. A collage with a mere device path is passed over by `hasWebScheme`,
  // and the known picture counts only while the folder isn't fetched.
  const getPages = (): Page[] => {
    if (photos.length) return [...photos.map(photoPage), morePage];
    if (taken) return [{ key: 'taken', draw: () => picture(taken.path) }];
    if (collage && hasWebScheme(collage)) return [collagePage, morePage];
    if (!isCardFetched(card) && cardImage?.uri)
      return [{ key: 'known', draw: () => picture(cardImage.uri, cardImage.averageColor) }];
    return [firstPage];
  };

  // The carousel's key comes from the first page. All photos share the key `photos`, so a
  // reordered strip keeps its carousel, whereas the step from `taken` to photos mounts a new one
  // that looks up its page afresh.
  const pages = getPages();
  return (
    <>
      <MessageBlock screen={RouteNames.CARD} collapsedHeight={Padding.SMALL} />
      {/* What was looked at last is looked for among the photos as soon as there are some. */}
      <Carousel key={pages[0]?.photo ? 'photos' : pages[0]?.key} card={card} pages={pages} {...carousel} />
    </>
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: PICTURE_RADIUS, overflow: 'hidden' },
});
