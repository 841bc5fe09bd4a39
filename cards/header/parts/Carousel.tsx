/*
 * Shows a folder's pages in a pager and remembers in the store which photo was looked at. The
 * stored photo, or else the cover, picks the page to open at; from then on `useCurrentPage` holds
 * the position by page key. Each turn of a page updates that position and the store together. On
 * the page in view, a photo that could become the cover gets an overlay that offers this.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { SET_CURRENT_VIEW_PHOTO } from '@/data/cards/actions';
import type { StripPhoto } from '@/data/cards/pionSelectors';
import { currentViewPhotoByCardId } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';
import { useListWidth } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { Indicators } from '@/ui/sections/Indicators';
import { Padding } from '@/ui/tokens';
import { useCurrentPage } from '../useCurrentPage';
import { CarouselSelectionOverlay } from './CarouselSelectionOverlay';
import { chooseCover } from './chooseCover';

export type Page = { key: string; photo?: StripPhoto; draw: () => ReactNode };

type Props = {
  card: ImmutableCard;
  /**
   * The last one is taken for the camera page: of 4 pages, the indicators count 3 and show a
   * camera besides.
   */
  pages: readonly Page[];
  swipeable: boolean;
  indicators: boolean;
};

/**
 * Undefined for the camera page and for an index outside the list.
 */
const photoAt = (pages: readonly Page[], index: number) => pages[index]?.photo;

/** The pictures of a folder side by side. It opens at the photo that was looked at last, or at the cover. */
export function Carousel({ card, pages, swipeable, indicators }: Props) {
  const width = useListWidth();
  const cardId = card.get('id');
  const cover = card.getIn(['image', 'id']) as string | undefined;
  const viewed = useSelector((state: RootState) => currentViewPhotoByCardId(state, cardId));
  // The photo viewed last goes before the cover. Camera pages have no photo and are passed over.
  const first = pages.find(({ photo }) => photo && photo.id === (viewed || cover));
  const keys = pages.map(({ key }) => key);
  // Keys rather than indexes, so that the page in view can be found again after photos before it
  // were added or deleted.
  const { carousel, currentPage: page, turnTo: setPage } = useCurrentPage(keys, first?.key);
  const photo = photoAt(pages, page);

  // A page without a photo is stored as null, so the next time the carousel opens at the cover.
  const remember = (shown?: StripPhoto) =>
    dispatch(requestAction(SET_CURRENT_VIEW_PHOTO)({ id: cardId, photoId: shown?.id ?? null }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: only as the pictures appear
  useEffect(() => {
    // With neither a viewed photo nor a cover, the first photo counts as viewed without any turn
    // of the page. A folder with nothing but the camera page stores nothing.
    if (pages[0]?.photo && !viewed && !cover) remember(pages[0].photo);
  }, []);

  const turnTo = (index: number) => {
    setPage(index);
    remember(photoAt(pages, index));
  };

  // Not for a photo with an upload, nor for the cover itself. In a folder without a cover the
  // first page gets no offer, but the later ones do: page 0 gives `false || undefined`, page 2
  // gives true. Once there is a cover, another photo on page 0 can be offered as well.
  const couldBeCover = photo && !photo.upload && photo.id !== cover && (page > 0 || cover);
  return (
    <View>
      <PagedCarousel
        ref={carousel}
        testID="CardHeaderCarousel"
        data={pages}
        keyExtractor={({ key }) => key}
        width={width}
        initialPage={page}
        onPageChange={turnTo}
        scrollEnabled={swipeable}
        renderItem={({ item, index }) => (
          <View style={styles.page}>
            {item.draw()}
            {couldBeCover && index === page && (
              <CarouselSelectionOverlay
                key={photo.id}
                onPress={() => chooseCover(cardId, photo.id as string)}
              />
            )}
          </View>
        )}
      />
      {indicators && pages.length > 1 && (
        <Indicators
          currentPage={page}
          pages={pages.length - 1}
          showCameraIndicator
          style={styles.indicators}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { marginHorizontal: Padding.SMALL },
  indicators: {
    position: 'absolute',
    bottom: Padding.SMALL,
    alignSelf: 'center',
    pointerEvents: 'none',
  },
});
