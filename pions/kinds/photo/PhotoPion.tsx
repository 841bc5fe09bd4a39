/*
 * Shows an album as a grid of thumbnails that folds to one row, with a plus that opens a bar of
 * ways to add photos. Which album has its bar open is kept in the store, while folding and the
 * place of the plus are local state. Photos come from the store through a selector, and a change
 * in their number can unfold the grid while the bar is open. Leaving the screen closes the bar and
 * may delete an album that was never used.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { isUploading, toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { TABS } from '@/data/cards/actionTypes';
import { getCardById } from '@/data/cards/selectors';
import { asReceiptDescription } from '@/data/pionHelpers';
import { selectorBar } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import { getPionPhotos, getPionSelectorBarId, isJustCreatedById } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { ownState } from '@/pions/frame/ownState';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { addToRecent } from '@/pions/frame/recentEntry';
import { shareImages } from '@/ui/device/share';
import { useLatest } from '@/ui/hooks/useLatest';
import { Padding, THUMBNAIL_MARGIN, THUMBNAILS_PER_ROW } from '@/ui/tokens';
import { AddPhotos } from './parts/AddPhotos';
import { AlbumPhoto } from './parts/AlbumPhoto';
import { PlusButton } from './parts/PlusButton';

/** The bar below this album. At most one is open in the whole app. */
function useBar({ pion, card }: PionKindProps) {
  const id = pion.get('id');
  const isOpen = useSelector((state: RootState) => getPionSelectorBarId(state) === id);
  const close = () => dispatch(selectorBar.hide());
  const toggle = () => {
    // Closing returns early, so the album is added to the recent ones only when its bar opens.
    if (isOpen) return close();
    addToRecent({ pion, card });
    dispatch(selectorBar.show({ id }));
  };
  return { isOpen, close, toggle };
}

/** Folds the grid to one row, but keeps photos in view that arrive while the bar is open. */
function useFolding(count: number, isBarOpen: boolean) {
  const [isExpanded, setExpanded] = useState(false);
  const [known, setKnown] = useState(count);
  // The plus needs a place too, hence the one added. If a row held 5, an album of 4 photos would
  // fill it with the plus (5 > 5 is false), and one of 5 could fold (6 > 5).
  const canFold = count + 1 > THUMBNAILS_PER_ROW;
  // State is set while drawing, so React draws again at once, before the folded grid can appear.
  // Storing the new count first is what ends this: on the next pass both numbers are equal.
  // Without that it would loop.
  if (known !== count) {
    setKnown(count);
    if (isBarOpen && canFold) setExpanded(true);
  }
  return { isExpanded, canFold, setExpanded };
}

/** Takes the folder's cover down when it is one of the album's photos. */
function removeCover(album: ImmutablePion) {
  // Without a folder or a cover nothing is sent. A cover that is not among the photos of this
  // album stays.
  const cardId = album.get('card');
  const cover = getCardById(getState(), cardId)?.getIn(['headerImage', 'id']);
  const isInAlbum = cover && album.get('photos')?.some((photo) => photo?.get('id') === cover);
  if (cardId && isInAlbum) dispatch(cache.deleteCardHeaderImage(cardId));
}

/** An album: its photos, and the ways to add more. */
export const PhotoPion = ownState(function Album(props: PionKindProps) {
  const { pion, card, navigate, onPress, del, fromActivity, smallMode } = props;
  const { fromSearch, fromNotification, fromInboxOverlay } = props;
  const [id, cardId] = [pion.get('id'), pion.get('card')];

  const photos = useSelector((state: RootState) => getPionPhotos(state, pion));
  const isJustCreated = useSelector((state: RootState) => isJustCreatedById(state, id));
  const bar = useBar(props);
  const { isExpanded, canFold, setExpanded } = useFolding(photos.size, bar.isOpen);
  // Unknown until the plus has been laid out. It is then the left edge of the plus within the
  // grid, moved right by three small paddings, and the bar receives it.
  const [plusOffset, setPlusOffset] = useState<number>();

  // In search results, activity, notifications and the inbox overlay an album is only looked at:
  // it gets no plus and no bar, and is not deleted on leaving.
  const isForAdding = !(fromSearch || fromActivity || fromNotification || fromInboxOverlay);

  // An album goes only if it is just created, empty and still has the default title, in a place
  // where photos can be added, and not in small mode.
  const leave = useLatest(() => {
    if (bar.isOpen) bar.close();
    const isUnused = isJustCreated && !photos.size && pion.get('title') === t('pion.photo.defaultTitle');
    if (isUnused && isForAdding && !smallMode) del?.();
  });
  // The effect does nothing but return its cleanup. "leave" must stay the same function between
  // renders, because a new one would run the cleanup while the album is still on the screen.
  useEffect(() => leave, [leave]);

  const openPhoto = (photoId: string) =>
    navigate?.(RouteNames.PHOTO, {
      cardId,
      title: fromSearch ? '' : card?.get('title'),
      id,
      subtitle: pion.get('title'),
      photoId,
      pion,
      pionType: pion.get('type'),
      fromSourceScreen: getCurrentScreenName(),
    });
  // A list with its own onPress takes over the press and gets the album, not the photo.
  const pressThumbnail = useLatest((photoId: string) => (onPress ? onPress(pion) : openPhoto(photoId)));
  // The album as a whole opens at its first photo; an empty one does not open.
  const open = () => {
    const first = photos.first();
    if (first) openPhoto(first.get('id'));
  };

  // Folding can hide the plus, which would leave the bar open with no button to close it, so the
  // bar closes too.
  const toggleExpanded = () => {
    setExpanded(!isExpanded);
    if (bar.isOpen) bar.close();
  };

  // Photos that have no url yet are left out.
  const share = () => void shareImages(photos.toArray().flatMap((photo) => photo.get('url') ?? []));

  // An album without a payload or files gives undefined here, which is not 1, so no conversion is
  // offered.
  const hasOneFile = toPlain(pion.getIn(['payload', 'files']))?.length === 1;
  const convert = () => {
    // Only the first photo supplies the description. Without photos an empty object stands in for
    // it.
    const payload = { description: asReceiptDescription(toPlain(photos.first()) ?? {}) };
    void saveWithRetry(`type of ${id}`, (key) =>
      changePion({ id, type: PionTypes.RECEIPT, payload }, fromActivity ? TABS.INBOX : undefined, key),
    );
  };

  // The cover is looked up in the album's photos before the deletion starts. The promise of the
  // sequence is returned, so the caller can wait for the deletion.
  const deleteWithCover = (sequence: () => Promise<void>) => {
    removeCover(pion);
    return sequence();
  };

  // When folded, the plus is drawn only if the photos leave a place in the row. When unfolded it
  // is drawn even after a full row, and then gets the margin of a later row.
  const shown = isExpanded ? photos : photos.take(THUMBNAILS_PER_ROW);

  return (
    <>
      <PionKind
        {...props}
        type={PionTypes.PHOTO}
        open={open}
        expanded={isExpanded}
        toggleExpanded={toggleExpanded}
        shouldBeExpandable={canFold}
        isUploading={photos.some(isUploading)}
        aroundDelete={deleteWithCover}
        actions={{
          share: photos.size ? share : undefined,
          convert: hasOneFile ? convert : undefined,
        }}
      >
        <View style={styles.grid}>
          {shown.toArray().map((photo, index) => (
            <AlbumPhoto
              key={photo.get('smallUrl') ?? photo.get('id')}
              pion={pion}
              photo={photo}
              index={index}
              smallMode={smallMode}
              onPress={pressThumbnail}
            />
          ))}
          {isForAdding && (isExpanded || shown.size < THUMBNAILS_PER_ROW) && (
            <PlusButton
              isOpen={bar.isOpen}
              onPress={bar.toggle}
              onLayout={({ nativeEvent }) => setPlusOffset(nativeEvent.layout.x + 3 * Padding.SMALL)}
              style={shown.size >= THUMBNAILS_PER_ROW && styles.laterRow}
            />
          )}
        </View>
      </PionKind>
      {isForAdding && !smallMode && (
        <AddPhotos pion={pion} card={card} isOpen={bar.isOpen} close={bar.close} plusOffset={plusOffset} />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  laterRow: { marginTop: THUMBNAIL_MARGIN },
});
