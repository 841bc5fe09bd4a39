import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  CAPTURE_PLACEHOLDER_ID,
  CapturePlaceholder,
  capturePlaceholderItem,
} from '@/cards/header/CapturePlaceholder';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getCardById } from '@/data/cards/selectors';
import { showSplashScreen } from '@/data/general/selectors';
import { getPionPhotos } from '@/data/pions/selectors';
import type { ImageFile, ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { dismissKeyboard } from '@/platform/keyboard';
import { openPage } from '@/ui/components/openPage';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { SplashScreen } from '@/ui/headers/SplashScreen';
import { useHasFocus } from '@/ui/hooks/useHasFocus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOrientation } from '@/ui/hooks/useOrientation';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { useFullScreen } from '@/ui/media/useFullScreen';
import { Indicators } from '@/ui/sections/Indicators';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { MissingPion } from '../MissingPion';
import { useStoredPion } from '../useStoredPion';
import type { CaptionUpdate } from './PhotoFields';
import { PhotoPionHeader } from './PhotoPionHeader';
import { retryCaptions, saveCaption } from './parts/captions';
import { ListItem } from './parts/ListItem';
import { useCurrentPage } from './parts/useCurrentPage';

const DOTS_ABOVE_EDGE = 3 * Padding.SMALL;

function useHeader({ navigation, route }: ScreenProps<'Photo'>, pion: ImmutablePion) {
  const { cardId, fromSourceScreen } = route.params ?? {};
  const card = useSelector((state: RootState) => getCardById(state, pion.get('card') ?? cardId));
  return {
    navigation,
    pion,
    card,
    fromSourceScreen,
    keyboardStyle: 'dark',
    onMovePionComplete: ({ id }: { id: string }) => navigation.setParams({ cardId: id }),
  } as const;
}

function Photos({ pion, ...screen }: ScreenProps<'Photo'> & { pion: ImmutablePion }) {
  const { route } = screen;
  const { width, height, orientation } = useOrientation();
  const isFocused = useHasFocus();
  // A screen that was opened over this one may have a keyboard of its own.
  const editing = useKeyboard().shown && isFocused;
  const systemBar = useSystemBar();
  const header = useHeader(screen, pion);
  const isPortrait = orientation === 'PORTRAIT';
  const isPionWithCard = Boolean(pion.get('card'));

  const photos: readonly ImageFile[] = toPlain(useSelector((state: RootState) => getPionPhotos(state, pion)));
  const pages: readonly ImageFile[] = isPionWithCard ? [...photos, capturePlaceholderItem] : photos;
  const { carousel, currentPage, turnTo } = useCurrentPage(
    pages.map(({ id }) => id),
    route.params?.photoId,
  );
  const photo = photos[currentPage];
  const currentFileId = (photo ?? photos.at(-1))?.id;

  const { fullScreen, swipeable, toggleFullScreen, handleMove } = useFullScreen(photo?.id);
  // It follows what came last, so a turn back to upright shows the bar over a photo that is still seen whole.
  const [isBarHidden, setBarHidden] = useState(!isPortrait);
  useOnChange(isPortrait, () => setBarHidden(!isPortrait));
  useOnChange(fullScreen, () => setBarHidden(fullScreen));

  const [changed, setChanged] = useState<Record<string, boolean>>({});
  const isContentChanged = Boolean(currentFileId && changed[currentFileId]);
  const onCaptionContentChange = useLatest((change: { fileId: string; isContentChange: boolean }) =>
    setChanged((before) => ({ ...before, [change.fileId]: change.isContentChange })),
  );
  const savePhotoCaption = useLatest((update: CaptionUpdate) => void saveCaption(update, { pion, route }));
  const retry = useLatest(() => retryCaptions({ pion, route }));
  useEffect(() => () => retry(), [retry]);

  const changePage = (page: number) => {
    if (editing) dismissKeyboard();
    turnTo(page);
  };

  const hasDots = isPionWithCard ? Boolean(photo) && !fullScreen && !editing : photos.length > 1;

  const drawPage = ({ item, index }: { item: ImageFile; index: number }) =>
    item.id === CAPTURE_PLACEHOLDER_ID ? (
      <CapturePlaceholder cameraProps={{ card: header.card, pion }} containerSize={{ width, height }} />
    ) : (
      <ListItem
        photo={item}
        label={item.caption || t('camera.photo', { number: index + 1 })}
        width={width}
        height={height}
        fullScreen={fullScreen}
        isPortrait={isPortrait}
        editing={editing}
        isPionWithCard={isPionWithCard}
        toggleFullscreenMode={toggleFullScreen}
        handleMove={handleMove}
        onCaptionUpdate={savePhotoCaption}
        onCaptionContentChange={onCaptionContentChange}
        onLinkPress={openPage}
      />
    );

  return (
    <View style={styles.screen}>
      <StatusBar hidden={isBarHidden} animated showHideTransition="fade" />
      {isPortrait && (
        <PhotoPionHeader
          {...header}
          hidden={fullScreen}
          currentFileId={currentFileId}
          isContentChanged={isContentChanged}
          hideRight={!photo || photo.upload}
          right={
            editing && (
              <HeaderButton
                title={t(isContentChanged ? 'header.done' : 'header.cancel')}
                onPress={dismissKeyboard}
                textStyle={styles.done}
              />
            )
          }
        />
      )}
      <PagedCarousel
        ref={carousel}
        data={pages}
        keyExtractor={({ id }) => id}
        renderItem={drawPage}
        width={width}
        initialPage={currentPage}
        onPageChange={changePage}
        scrollEnabled={swipeable}
        // The arrow keys turn the pages again when an edit has ended.
        autoFocus={!editing}
        style={styles.pages}
      />
      {isPortrait && hasDots && (
        <Indicators
          currentPage={currentPage}
          pages={photos.length}
          showCameraIndicator={isPionWithCard}
          style={[styles.dots, { bottom: DOTS_ABOVE_EDGE + systemBar }]}
        />
      )}
    </View>
  );
}

/** The photos of one item over the whole screen, with their captions. */
export function PhotoPionScreen(screen: ScreenProps<'Photo'>) {
  const { id, cardId, pion: given, pionType } = screen.route.params ?? {};
  const isSplash = useSelector(showSplashScreen);
  const { pion, load } = useStoredPion(PionTypes.PHOTO, screen.route.params ?? {});
  useStatusBarStyle('light-content');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.PRESSED_ON_PION, type: pionType });
    if (id) updatePionViewStatus({ pion: given, cardId });
  }, []);

  if (isSplash) return <SplashScreen />;
  if (pion) return <Photos {...screen} pion={pion} />;
  return <MissingPion isDark load={load} goBack={screen.navigation.goBack} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.BLACK_60 },
  pages: { flex: 1 },
  dots: { position: 'absolute', alignSelf: 'center', pointerEvents: 'none' },
  done: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.WHITE },
});
