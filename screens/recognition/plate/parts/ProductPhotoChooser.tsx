/*
 * Covers the screen with a blurred dark ground, a title, a row of photos and a button to skip. The
 * choice is reported through callbacks and nothing is stored here, so the owner has to turn
 * visible off. A request to close the layer counts as skipping, so whoever opened the chooser gets
 * an answer that way too.
 */
import { StyleSheet, Text, View } from 'react-native';
import { IMAGE_SIZE } from '@/cards/actionTiles/ImageItem';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ActionButton } from '@/ui/buttons/ActionButton';
import { Blur } from '@/ui/components/Blur';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle } from '@/ui/tokens';
import { BMPhotosList } from '../../brand/BMPhotosList';
import type { ProductPhotoRecord } from '../../brand/fetchBMPhotos';

type Props = {
  /**
   * Null is handed to the list as it is and must not be turned into an empty list on the way.
   */
  photos: readonly ProductPhotoRecord[] | null;
  onPhotoSelect: (photo: ProductPhotoRecord) => void;
  onUserPhotoSelect: () => void;
  onSkip: () => void;
};

const BLUR = 10;
/**
 * Measured from the top of the photos to the top of the title, so the title moves with the row.
 */
const TITLE_ABOVE = 92;

function Content({ photos, onPhotoSelect, onUserPhotoSelect, onSkip }: Props) {
  const { width, height } = useFrame();
  // Centres a row as high as one photo. In a frame 800 high, a photo of 200 would start at 300 and
  // the title at 208.
  const top = (height - IMAGE_SIZE) / 2;
  // The row's side padding is half of what one photo leaves of the width, so that the first and
  // the last photo can both be scrolled to the middle. It is worked out from the current frame and
  // therefore follows a change of its size.
  return (
    <View testID="ProductPhotoChooser" style={styles.ground}>
      <Blur tint="dark" strength={BLUR} />
      <Text role="heading" style={[styles.title, { top: top - TITLE_ABOVE }]}>
        {t('pion.action.imagePickerTitle')}
      </Text>
      <View style={[styles.photos, { top }]}>
        <BMPhotosList
          photos={photos}
          onPhotoSelect={onPhotoSelect}
          onUserPhotoSelect={onUserPhotoSelect}
          containerStyle={[styles.row, { paddingHorizontal: (width - IMAGE_SIZE) / 2 }]}
        />
      </View>
      <ActionButton
        title={t('pion.action.skipNow')}
        size={ACTION_BUTTON_SIZE.LARGE}
        onPress={onSkip}
        containerStyle={styles.skip}
        touchableContainerStyle={styles.skipPlace}
      />
    </View>
  );
}

/** Offers the photos that were found for a product, and one's own, over the whole screen. */
export const ProductPhotoChooser = ({ visible, ...content }: Props & { visible: boolean }) => (
  <ModalLayer visible={visible} onRequestClose={content.onSkip}>
    <Content {...content} />
  </ModalLayer>
);

/**
 * The title and the photos stretch from side to side, and their top comes from the layout above.
 * The skip button is tied to the bottom instead, so a low frame brings it closer to the photos.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK(40) },
  title: {
    ...FontStyle.TITLE_BIG,
    position: 'absolute',
    left: 0,
    right: 0,
    color: Color.WHITE,
    textAlign: 'center',
  },
  photos: { position: 'absolute', left: 0, right: 0 },
  row: { paddingTop: 0, backgroundColor: Color.TRANSPARENT },
  skip: { backgroundColor: Color.TRASH_BIN },
  skipPlace: { position: 'absolute', left: 40, right: 40, bottom: 80 },
});
