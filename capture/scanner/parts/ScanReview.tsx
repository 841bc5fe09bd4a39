/*
 * Shows the scanned pages in a carousel, with a menu for the current one and buttons to add a page
 * or finish. It has two modes, told apart by `chosenPreset`: while that is null the menu is there
 * and the pages can be swiped, and while it is set the colours are being chosen. The pages belong
 * to the caller; changes are asked for through callbacks that name a page by its `uri`, and the
 * new list comes back as `images`.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { IconButton } from '@/ui/buttons/IconButton';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { useFrame } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { CENTRED, Color, Typography } from '@/ui/tokens';
import {
  BOTTOM_CONTAINER_HEIGHT,
  BUTTON_SIZE,
  HORIZONTAL_MARGIN,
  MARGIN_BOTTOM,
  NAVBAR_HEIGHT,
  SCAN_BUTTON_SIZE,
} from '../../constants';
import { ColorTypes } from './ColorTypes';
import type { ColorPreset } from './presets';
import { ROOM_BELOW, ScannedImage } from './ScannedImage';
import { type MenuOption, type ScanMenuHandle, ScanReviewMenu } from './ScanReviewMenu';
import type { ScanPage } from './scanPage';

type Props = {
  /**
   * The `uri` serves as the key in the carousel and as the name of the page in the callbacks, so
   * no two pages may share one.
   */
  images: ScanPage[];
  /** Read once. */
  initialPage: number;
  /** A type plate is one picture: it gets the full width, and no further page is offered. */
  isPlate: boolean;
  onAddMore: () => void;
  /** Each gets the address of the shown page. */
  onRetake: (uri: string) => void;
  onRotate: (uri: string) => void;
  onDelete: (uri: string) => void;
  /**
   * Called on "done", and just when the chosen preset differs from the one the page has.
   */
  onRecolor: (uri: string, preset: ColorPreset) => void;
  onComplete: () => void;
};

/** The pages side by side, to be put right before they are kept. */
export function ScanReview({ images, initialPage, isPlate, ...operations }: Props) {
  const { width, height } = useFrame();
  const systemBar = useSystemBar();
  const menu = useRef<ScanMenuHandle>(null);
  // Follows the carousel through `onPageChange`. It may point past the end after a deletion, so
  // read `index` below instead.
  const [currentIndex, setCurrentIndex] = useState(initialPage);
  /** Shown on the current page while its colours are chosen, and kept only by "done". */
  const [chosenPreset, setChosenPreset] = useState<ColorPreset | null>(null);

  // Deleting the last of three pages leaves currentIndex at 2 with two pages left, and min(2, 1)
  // gives 1, the new last page. With no pages the result is -1, which finds no page.
  const index = Math.min(currentIndex, images.length - 1);
  const page = images[index];
  // The list can be empty, for instance after the last page was deleted. This must stay below the
  // hooks, which have to run in the same order on each render.
  if (!page) return null;

  const bottom = MARGIN_BOTTOM + systemBar;
  // The room for one page: the frame less the bar above, the controls below and the strip that
  // `ScannedImage` keeps for its shadow. If one of these heights changes in the layout, it must
  // change here too, or pages are scaled for the wrong room.
  const available = {
    width: isPlate ? width : width - 2 * HORIZONTAL_MARGIN,
    height: height - NAVBAR_HEIGHT - ROOM_BELOW - BOTTOM_CONTAINER_HEIGHT - bottom,
  };

  // Serves both the trash button and "cancel" outside the colour mode. The menu is pushed down
  // first, so it does not stand open over the page that moves up.
  const deletePicture = () => {
    menu.current?.collapseMenu();
    operations.onDelete(page.uri);
  };
  // An unchanged choice is dropped without a call. Clearing the preset then ends the colour mode,
  // and the page is drawn with its own `preset` again.
  const finishEditing = () => {
    if (chosenPreset && chosenPreset !== page.preset) operations.onRecolor(page.uri, chosenPreset);
    setChosenPreset(null);
  };
  // Choosing colours starts from the page's own preset, so the mode opens with nothing changed.
  // Retake and rotate leave the rest to the caller.
  const options: MenuOption[] = [
    { icon: 'retake', label: t('scan.retake'), onPress: () => operations.onRetake(page.uri) },
    { icon: 'colors', label: t('scan.colorType'), onPress: () => setChosenPreset(page.preset) },
    { icon: 'rotate', label: t('scan.rotate'), onPress: () => operations.onRotate(page.uri) },
    { icon: 'trash', label: t('scan.deletePage'), onPress: deletePicture },
  ];
  // While colours are chosen the number also shows for a single page, because the button to add a
  // page, which the other caption goes with, is gone then.
  const showsNumber = images.length > 1 || chosenPreset;

  // In the colour mode the carousel does not scroll, so the choice cannot slip to another page.
  // "Cancel" and "done" change their meaning as well: they drop or keep the colours instead of
  // deleting the page or completing the scan.
  return (
    <View style={styles.review}>
      <View style={styles.bar}>
        <Touchable onPress={chosenPreset ? () => setChosenPreset(null) : deletePicture} style={styles.cancel}>
          <Text style={styles.cancelTitle}>{t('editHeader.cancelLabel')}</Text>
        </Touchable>
      </View>
      <PagedCarousel
        data={images}
        keyExtractor={({ uri }) => uri}
        renderItem={({ item }) => (
          <ScannedImage
            image={item}
            preset={(item === page && chosenPreset) || item.preset}
            available={available}
          />
        )}
        width={width}
        initialPage={initialPage}
        onPageChange={setCurrentIndex}
        scrollEnabled={!chosenPreset}
        style={styles.carousel}
      />
      <View style={[styles.bottom, { marginBottom: bottom }]}>
        {chosenPreset ? (
          <ColorTypes currentPreset={chosenPreset} onChange={setChosenPreset} />
        ) : (
          !isPlate && (
            <ImageButton
              label={t('scan.approve')}
              testID="FullScreenCameraTakePhotoButton"
              source={require('@/src/images/camera/snap_blue.png')}
              width={SCAN_BUTTON_SIZE}
              onPress={operations.onAddMore}
            >
              <View style={styles.plus}>
                <GlyphIcon name="plus-bold" size={30} color={Color.WHITE} />
              </View>
            </ImageButton>
          )
        )}
        {!isPlate && (
          <Text style={styles.caption}>
            {showsNumber ? t('scan.pages.of', { page: index + 1, count: images.length }) : t('scan.approve')}
          </Text>
        )}
        <View style={styles.done}>
          <IconButton
            accessibilityLabel={t('scan.done')}
            testID="ScanDoneButton"
            iconName="check-bold"
            iconSize={28}
            width={BUTTON_SIZE}
            height={BUTTON_SIZE}
            color={Color.DONE_GREEN}
            onPress={chosenPreset ? finishEditing : operations.onComplete}
          />
        </View>
      </View>
      {!chosenPreset && <ScanReviewMenu ref={menu} options={options} />}
    </View>
  );
}

const styles = StyleSheet.create({
  review: { ...StyleSheet.absoluteFill, backgroundColor: Color.GRAY_1 },
  bar: { height: NAVBAR_HEIGHT, alignItems: 'flex-end' },
  cancel: { marginTop: 8, marginRight: 17 },
  cancelTitle: { ...Typography.BACK_TEXT, color: Color.CLEAR_BLUE },
  carousel: { flex: 1 },
  bottom: { height: BOTTOM_CONTAINER_HEIGHT, marginHorizontal: HORIZONTAL_MARGIN, alignItems: 'center' },
  plus: { ...CENTRED, width: 44, height: 44, borderRadius: 20, backgroundColor: Color.WHITE_10 },
  caption: { ...Typography.BOTTOM_TEXT, position: 'absolute', bottom: 4 },
  done: { position: 'absolute', right: 0, bottom: 0 },
});
