/*
 * Lays a home's pictures over the whole screen, one to a page, in a modal layer. The page number
 * lives in `useCurrentPage`, and a swipe sets it here and reports it to the caller in the same
 * step, so that both stay on the same picture. From that page follow the page count, the menu and
 * the state of `useFullScreen`. A tap on a picture flips `fullScreen`, which takes the header and
 * the texts away.
 */
import { useEffect } from 'react';
import { StatusBar, StyleSheet, Text, View } from 'react-native';
import type { CapturedImage } from '@/capture/upload/types';
import { useCurrentPage } from '@/cards/header/useCurrentPage';
import type { ImageFile } from '@/data/records';
import { CAPTURE_ITEM_ID } from '@/data/tiles';
import { Back } from '@/ui/headers/Back';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useHasFocus } from '@/ui/hooks/useHasFocus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOrientation } from '@/ui/hooks/useOrientation';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { useFullScreen } from '@/ui/media/useFullScreen';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { CaptureView } from './parts/CaptureView';
import { HeaderImageFullScreenItem } from './parts/HeaderImageFullScreenItem';
import { HomeImageBurger } from './parts/HomeImageBurger';

type Props = {
  /** The last one, with the id `CAPTURE_ITEM_ID`, adds more. */
  data: ImageFile[];
  /** Kept by the caller, who is told of each page that comes to rest, and of the last one at closing. */
  currentPage: number;
  home: string;
  /** False when the first page is one of the gallery's own, and can be taken out of it. */
  startsWithCover?: boolean;
  onExit: () => void;
  /**
   * Gets an index that starts at 0. It runs on each page change and once more when the gallery
   * goes away, so it has to bear the same page twice.
   */
  onMomentumScrollEnd: (page: number) => void;
  onCaptureComplete: (files?: CapturedImage[]) => void;
  /** The chip of the folder that a picture lies in was pressed. */
  onTagPress: (photo: ImageFile) => void;
};

function Gallery({
  data,
  currentPage: firstPage,
  home,
  startsWithCover = true,
  onExit,
  onMomentumScrollEnd,
  onCaptureComplete,
  onTagPress,
}: Props) {
  // Read from the window on each render, so a turned device gives the pages a new size.
  const { width, height, orientation } = useOrientation();
  const systemBar = useSystemBar();
  // The start is handed over as an id, not as an index. It is undefined when `firstPage` lies
  // outside `data`.
  const { carousel, currentPage, turnTo } = useCurrentPage(
    data.map(({ id }) => id),
    data[firstPage]?.id,
  );
  // Undefined when the page lies past the end of `data`, as after pictures were removed.
  // `isPicture` covers that case as well as the page that adds more, and guards the menu and the
  // count below.
  const element = data[currentPage];
  const isPicture = element !== undefined && element.id !== CAPTURE_ITEM_ID;
  const isPortrait = orientation === 'PORTRAIT';
  // `swipeable` decides whether the carousel scrolls, and `handleMove` gets the scale of the
  // picture that is being moved.
  const { fullScreen, swipeable, toggleFullScreen, handleMove } = useFullScreen(element?.id);

  const changePage = (page: number) => {
    turnTo(page);
    onMomentumScrollEnd(page);
  };
  // A plain closure kept from the first render would report the page of that time, so the cleanup
  // calls through `useLatest`.
  const tellPage = useLatest(() => onMomentumScrollEnd(currentPage));
  useEffect(() => () => tellPage(), [tellPage]);

  const drawPage = ({ item, index }: { item: ImageFile; index: number }) =>
    item.id === CAPTURE_ITEM_ID ? (
      <CaptureView style={{ width, height }} home={home} onCaptureComplete={onCaptureComplete} />
    ) : (
      <HeaderImageFullScreenItem
        photo={item}
        index={index}
        width={width}
        height={height}
        fullScreen={fullScreen}
        isPortrait={isPortrait}
        onPress={toggleFullScreen}
        handleMove={handleMove}
        onTagPress={onTagPress}
      />
    );

  // The menu needs a picture that is not being uploaded, and portrait. It loses its removal on
  // page 0 if that is the cover. The count includes the page that adds more: a cover, three
  // pictures and that page give "1/5" on the cover and "4/5" on the last picture, and the fifth
  // page shows no count.
  return (
    <View style={styles.screen}>
      <StatusBar hidden />
      <PagedCarousel
        ref={carousel}
        data={data}
        keyExtractor={({ id }) => id}
        renderItem={drawPage}
        width={width}
        initialPage={currentPage}
        onPageChange={changePage}
        scrollEnabled={swipeable}
        autoFocus
        style={styles.pages}
      />
      <PionHeader
        hidden={fullScreen}
        pointerEvents="box-none"
        left={<Back onPress={onExit} />}
        right={
          isPicture &&
          !element.upload &&
          isPortrait && (
            <HomeImageBurger
              photo={element}
              home={home}
              hideRemoveOption={startsWithCover && currentPage === 0}
            />
          )
        }
      />
      {isPicture && !fullScreen && (
        <Text style={[styles.label, { bottom: 3 * Padding.SMALL + systemBar }]}>
          {`${currentPage + 1}/${data.length}`}
        </Text>
      )}
    </View>
  );
}

/** A home's pictures, one to a page, over the whole screen. Another screen that is opened from it hides it meanwhile. */
export const FullScreenHeader = (props: Props) => (
  <ModalLayer level="modalScreen" visible={useHasFocus()} onRequestClose={props.onExit}>
    <Gallery {...props} />
  </ModalLayer>
);

/**
 * The count lets touches through to the picture below it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.BLACK_100 },
  pages: { flex: 1 },
  label: {
    ...FontStyle.TITLE_SMALL,
    color: Color.WHITE,
    position: 'absolute',
    left: 3 * Padding.SMALL,
    pointerEvents: 'none',
  },
});
