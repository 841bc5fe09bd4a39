/*
 * Draws an item's pictures as pages and holds the state they share: the current page, full screen,
 * edit mode and which captions were changed. Edit mode is not stored but follows the keyboard, so
 * whatever closes the keyboard also ends the edit. Typing in a page reports back here, which sets
 * the header's button and the menu's wording. Texts are saved by each page when its edit ends, and
 * once more for all pictures when the screen closes.
 */
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  CAPTURE_PLACEHOLDER_ID,
  CapturePlaceholder,
  capturePlaceholderItem,
} from '@/cards/header/CapturePlaceholder';
import { useCurrentPage } from '@/cards/header/useCurrentPage';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getCardById } from '@/data/cards/selectors';
import type { ImageFile, ImmutablePion } from '@/data/records';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { editsOf } from '@/ui/forms/edits';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { useHasFocus } from '@/ui/hooks/useHasFocus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOrientation } from '@/ui/hooks/useOrientation';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { useFullScreen } from '@/ui/media/useFullScreen';
import { Indicators } from '@/ui/sections/Indicators';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { type Captions, saveCaptions } from './captions';
import { PhotoPionHeader } from './PhotoPionHeader';
import { ListItem } from './parts/ListItem';

const DOTS_ABOVE_EDGE = 3 * Padding.SMALL;

type Props = Pick<ScreenProps<'Photo' | 'ARCarousel'>, 'navigation' | 'route'> & {
  pion: ImmutablePion;
  pictures: readonly ImageFile[];
  /** The picture to begin with. */
  firstId?: string | null;
  /** Without it the pictures have no texts. */
  captions?: Captions;
  /** A last page adds photos. */
  canAdd?: boolean;
  /** Deletes a picture, in place of the rule for photos. */
  onDelete?: (pictureId: string) => void;
};

/** The pictures of one item over the whole screen: swiped, zoomed, captioned, and changed by a menu. */
export function PionPictures({
  navigation,
  route,
  pion,
  pictures,
  firstId,
  captions,
  canAdd = false,
  onDelete,
}: Props) {
  const { width, height, orientation } = useOrientation();
  const isFocused = useHasFocus();
  // A screen that was opened over this one may have a keyboard of its own.
  const editing = useKeyboard().shown && isFocused;
  const systemBar = useSystemBar();
  const { cardId, fromSourceScreen } = route.params ?? {};
  // The item's own folder comes first. The one in the route serves only an item that has none.
  const card = useSelector((state: RootState) => getCardById(state, pion.get('card') ?? cardId));
  const isPortrait = orientation === 'PORTRAIT';

  // The page for adding must come last, so that an index means the same picture in `pages` and in
  // `pictures`. With three pictures it is page 3, where `pictures[3]` is undefined and
  // `currentFileId` falls back to the last picture.
  const pages: readonly ImageFile[] = canAdd ? [...pictures, capturePlaceholderItem] : pictures;
  const { carousel, currentPage, turnTo } = useCurrentPage(
    pages.map(({ id }) => id),
    firstId,
  );
  const picture = pictures[currentPage];
  const currentFileId = (picture ?? pictures.at(-1))?.id;

  const { fullScreen, swipeable, toggleFullScreen, handleMove } = useFullScreen(picture?.id);
  // It follows what came last, so a turn back to upright shows the bar over a photo that is still seen whole.
  const [isBarHidden, setBarHidden] = useState(!isPortrait);
  useOnChange(isPortrait, () => setBarHidden(!isPortrait));
  useOnChange(fullScreen, () => setBarHidden(fullScreen));

  // Filled by typing, one flag for each picture, and not reset by a save, so a picture counts as
  // changed for the rest of the visit unless its text is typed back.
  const [changed, setChanged] = useState<Record<string, boolean>>({});
  // A recorded `false` counts, hence `??` and not `||`. Only a picture without a flag asks the
  // edit state, which may still hold something unsaved from before this screen opened.
  const isContentChanged = currentFileId
    ? (changed[currentFileId] ?? editsOf(currentFileId).isUnsaved)
    : false;
  const onCaptionContentChange = useLatest((change: { fileId: string; isContentChange: boolean }) =>
    setChanged((before) => ({ ...before, [change.fileId]: change.isContentChange })),
  );
  const save = (ids: string[]) => captions && saveCaptions(ids, captions, route.key);
  // `PhotoFields` saves in the cleanup of an effect that depends on this function. It must stay
  // the same between renders, or each new one would trigger a save in the middle of typing.
  const saveTexts = useLatest((id: string) => save([id]));
  // What could not be saved has been told of, but must not be forgotten silently.
  const saveAll = useLatest(() => save(pictures.map(({ id }) => id)));
  // Covers all pictures and not only the one in view. `saveCaptions` passes over those with
  // nothing unsaved.
  useEffect(() => () => void saveAll(), [saveAll]);

  // Closing the keyboard ends edit mode, and with that the page being left saves its texts.
  const changePage = (page: number) => {
    if (editing) dismissKeyboard();
    turnTo(page);
  };

  // With captions, even a single picture has dots, but not in full screen, while editing or on the
  // page for adding. Without captions, dots need at least two pictures and stay in full screen.
  const hasDots = captions ? Boolean(picture) && !fullScreen && !editing : pictures.length > 1;

  const drawPage = ({ item, index }: { item: ImageFile; index: number }) =>
    item.id === CAPTURE_PLACEHOLDER_ID ? (
      <CapturePlaceholder cameraProps={{ card, pion }} containerSize={{ width, height }} />
    ) : (
      <ListItem
        photo={item}
        label={item.caption || t('camera.photo', { number: index + 1 })}
        width={width}
        height={height}
        fullScreen={fullScreen}
        isPortrait={isPortrait}
        editing={editing}
        hasCaptions={Boolean(captions)}
        toggleFullscreenMode={toggleFullScreen}
        handleMove={handleMove}
        onCaptionUpdate={saveTexts}
        onCaptionContentChange={onCaptionContentChange}
      />
    );

  // Outside edit mode `right` is `false`, and the header falls back to its menu. `hideRight` wins
  // over both, on the page for adding and during an upload. "Done" and "Cancel" do the same thing,
  // close the keyboard: the second is shown when no text differs, so there is nothing to discard.
  return (
    <View style={styles.screen}>
      <StatusBar hidden={isBarHidden} />
      {isPortrait && (
        <PhotoPionHeader
          navigation={navigation}
          pion={pion}
          card={card}
          fromSourceScreen={fromSourceScreen}
          onMovePionComplete={({ id }) => navigation.setParams({ cardId: id })}
          onDelete={onDelete}
          hidden={fullScreen}
          currentFileId={currentFileId}
          isContentChanged={isContentChanged}
          hideRight={!picture || picture.upload}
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
          pages={pictures.length}
          showCameraIndicator={canAdd}
          style={[styles.dots, { bottom: DOTS_ABOVE_EDGE + systemBar }]}
        />
      )}
    </View>
  );
}

/**
 * The dots lie over the pages and let touches through, so a swipe that begins on them still turns
 * the page.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.BLACK_60 },
  pages: { flex: 1 },
  dots: { position: 'absolute', alignSelf: 'center', pointerEvents: 'none' },
  done: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.WHITE },
});
