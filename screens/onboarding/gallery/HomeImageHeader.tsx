/*
 * Draws the top of the start tab: a carousel of the home's pages, under the top bar on the cover
 * and under a back button on the pages after it. `currentPage` ties the parts together. Swipes set
 * it through `handleSwipe`, while the back button, a change of home and the full-screen gallery go
 * through `turnTo`, which moves the carousel too. Whether the pictures are shown at all is kept in
 * the store, and without them the plain top bar remains.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { LayoutAnimation, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { addGalleryImages } from '@/capture/homeImages/galleryUploads';
import type { CapturedImage } from '@/capture/upload/types';
import type { RouteParams, ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { toggleHomeImage } from '@/data/quickStart/actions';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { showHomeImage } from '@/data/quickStart/selectors';
import type { Home, ImageFile } from '@/data/records';
import { CAPTURE_ITEM_ID } from '@/data/tiles';
import { BackButton } from '@/ui/headers/BackButton';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { usePageWidth } from '@/ui/layers/useFrame';
import { type CarouselHandle, PagedCarousel } from '@/ui/lists/PagedCarousel';
import { Indicators } from '@/ui/sections/Indicators';
import { Color, FontStyle, HEADER_HEIGHT, Padding, TOP_BAR_HEIGHT } from '@/ui/tokens';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import { FullScreenHeader } from './FullScreenHeader';
import { CaptureView } from './parts/CaptureView';
import { HeaderImageItem } from './parts/HeaderImageItem';
import { useGalleryPages } from './parts/useGalleryPages';

/**
 * A linear fade of 150 ms.
 */
const SHORT = LayoutAnimation.create(150, 'linear', 'opacity');
/** Half-way down, but in a low window of a browser still below the search field of the bar. */
const BUTTONS_TOP = Math.max(HEADER_HEIGHT / 2, 162);

/**
 * Holds for the next layout change alone, so it has to be called before the state is set that
 * causes the change.
 */
const animateNextLayout = () => LayoutAnimation.configureNext(SHORT);

type Props = {
  title?: string;
  home?: Pick<Home, 'id' | 'title'> | null;
  /** The homes are still loading, and none is known. */
  showPlaceholder?: boolean;
  /**
   * Tells the parent of both the opening and the closing of the full-screen gallery.
   */
  toggleFullScreen: (on: boolean) => void;
};

/** The header of the start tab: the home's pictures under the top bar, then a page that adds more. */
export function HomeImageHeader({ title = '', home, showPlaceholder = false, toggleFullScreen }: Props) {
  const navigation = useNavigation<ScreenNavigation>();
  const { params } = useRoute<RouteProp<RouteParams, 'HomeStart'>>();
  const width = usePageWidth();
  const homeId = home?.id;
  // Has at least two entries, the cover and the page that adds more, even without a home.
  const pages = useGalleryPages(homeId, showPlaceholder);
  const lastPage = pages.length - 1;
  // Two pages make `lastPage` 1, which means no picture between the cover and the adding page.
  // With three pictures there are five pages, and `lastPage` is 4.
  const isGalleryEmpty = lastPage === 1;
  const isShown = useSelector((state: RootState) => showHomeImage(state, homeId));
  const showDots = useSelector((state: RootState) =>
    checkConditionalShowing(state, ConditionalShowingTypes.HOME_IMAGE_DOTS),
  );
  const carousel = useRef<CarouselHandle>(null);
  // Kept here and not in the carousel, which is mounted only while `isShown`. When it comes back,
  // it starts from this page.
  const [currentPage, setCurrentPage] = useState(0);
  const [fullScreen, setFullScreen] = useState(false);
  const [isExplanationVisible, setExplanationVisible] = useState(false);
  // Light text over the pictures, dark text when they are hidden.
  useStatusBarStyle(isShown ? 'light-content' : 'dark-content');

  // The carousel is missing while the pictures are hidden. The page is then set all the same, and
  // serves as the start of the next carousel.
  const turnTo = (page: number) => {
    carousel.current?.scrollToPage(page);
    setCurrentPage(page);
  };
  // The page of one home means nothing in another: index 4 of a home with five pages would lie
  // outside one that has two.
  useOnChange(homeId, () => turnTo(0));

  const handleSwipe = (page: number) => {
    // `currentPage` is still the page that was left. Going from 0 to 1 or from 1 to 0 swaps the
    // top bar and the back button, so it fades; going from 1 to 2 leaves them in place and needs
    // no animation.
    if (!page || !currentPage) animateNextLayout();
    setCurrentPage(page);
    // Explains the gallery when an empty one is swiped from the cover to its adding page. Any
    // other swipe sets this back to false.
    setExplanationVisible(isGalleryEmpty && !currentPage && page > 0);
  };
  const goBack = () => {
    animateNextLayout();
    turnTo(0);
  };
  // Sends the wanted state, the opposite of the present one. Without a home there is nothing to
  // store it under.
  const toggleImage = () => {
    if (!homeId) return;
    animateNextLayout();
    dispatch(toggleHomeImage({ homeId, show: !isShown }));
  };
  const showFullScreen = (on: boolean) => {
    toggleFullScreen(on);
    setFullScreen(on);
  };
  // `HeaderImageItem` is memoised, and a new closure on each render would make it draw again each
  // time. The same goes for `openFolder`.
  const openFullScreen = useLatest(() => showFullScreen(true));

  // Used by the carousel and by the full-screen gallery. `push` lays the folder over this screen,
  // so going back returns to the same page.
  const openFolder = useLatest(({ card }: ImageFile) =>
    navigation.push(RouteNames.CARD, { id: card?.id, title: card?.title, parentTitle: home?.title }),
  );
  // `files` is missing when the camera was closed without a picture.
  const addPictures = (files?: CapturedImage[]) => {
    if (files && homeId) addGalleryImages(homeId, files);
  };

  // Without a home the adding page gets no handler, which disables it, since a picture would have
  // nowhere to go.
  const drawPage = ({ item, index }: { item: ImageFile; index: number }) =>
    item.id === CAPTURE_ITEM_ID ? (
      <CaptureView
        style={{ width, height: HEADER_HEIGHT }}
        home={homeId}
        onCaptureComplete={homeId ? addPictures : undefined}
        isExplanationVisible={isExplanationVisible}
        closeModal={() => setExplanationVisible(false)}
      />
    ) : (
      <HeaderImageItem
        photo={item}
        index={index}
        width={width}
        onPress={openFullScreen}
        onTagPress={openFolder}
      />
    );

  // The top bar returns whenever the pictures are hidden, even if `currentPage` is not 0, because
  // it holds the switch that shows them again. The count skips the first and the last page: five
  // pages give "2/5" to "4/5". The dots stand in for it when the gallery is empty. The full-screen
  // gallery gets the same `pages` and reports to `turnTo`, so on closing it the carousel rests on
  // the picture last seen, and the explanation is not set off.
  return (
    <View style={isShown && styles.header}>
      {isShown && (
        <PagedCarousel
          ref={carousel}
          data={pages}
          keyExtractor={({ id }) => id}
          renderItem={drawPage}
          width={width}
          initialPage={currentPage}
          onPageChange={handleSwipe}
          drawAhead={1}
          buttonsTop={BUTTONS_TOP}
          style={styles.header}
        />
      )}
      {currentPage && isShown ? (
        <BackButton title={title} color={Color.WHITE} onPress={goBack} containerStyle={styles.back} />
      ) : (
        <TopHeader
          navigation={navigation}
          title={title}
          homeId={homeId}
          onToggleImage={toggleImage}
          expanded={isShown}
          openHomeSettings={params?.openHomeSettings}
          withSearch
          containerStyle={isShown && styles.over}
        />
      )}
      {isShown && currentPage > 0 && currentPage < lastPage && (
        <Text style={styles.label}>{`${currentPage + 1}/${pages.length}`}</Text>
      )}
      {isShown && home && isGalleryEmpty && showDots && (
        <View style={styles.dots}>
          <Indicators pages={2} currentPage={currentPage} />
        </View>
      )}
      {fullScreen && homeId && (
        <FullScreenHeader
          home={homeId}
          data={pages}
          currentPage={currentPage}
          onExit={() => showFullScreen(false)}
          onMomentumScrollEnd={turnTo}
          onCaptureComplete={addPictures}
          onTagPress={openFolder}
        />
      )}
    </View>
  );
}

/**
 * `over` takes the bar out of the layout so that it lies on the pictures. Without pictures it is
 * left off, and the bar takes up its own height.
 */
const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT },
  over: { position: 'absolute', top: 0, left: 0, right: 0 },
  back: { position: 'absolute', top: TOP_BAR_HEIGHT + Padding.MEDIUM, left: 0 },
  label: {
    ...FontStyle.TITLE_TINY,
    color: Color.WHITE,
    position: 'absolute',
    left: 2 * Padding.SMALL,
    bottom: Padding.MEDIUM,
    pointerEvents: 'none',
  },
  dots: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: 60,
    height: 20,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
