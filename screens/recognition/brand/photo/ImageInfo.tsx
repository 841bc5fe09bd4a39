/*
 * Draws the chosen photo of a product, where it comes from, and a button to change it. A photo
 * from the server shows as a spinner until it has an address to load, then as a progressive image,
 * while a camera image is drawn directly from the device. A tile above the picture offers newer
 * photos; it needs both the parent's showAT and no dismissal here.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { CapturedImage } from '@/capture/upload/types';
import { ActionTile } from '@/cards/actionTiles/ActionTile';
import { PionTypes } from '@/core/constants/pions';
import { isEnglish, t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { CachedImage } from '@/ui/components/CachedImage';
import { LinkedText } from '@/ui/components/LinkedText';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import type { ProductPhotoRecord } from '../fetchBMPhotos';
import { ProgressiveImage } from './ProgressiveImage';
import { SectionTitle, TextButton } from './sectionTexts';

/**
 * Every part is optional, so a stored photo that has no addresses yet fits as well as one that was
 * found.
 */
export type ShownPhoto = Partial<Omit<ProductPhotoRecord, 'id'>>;

type Props = {
  productPhoto?: ShownPhoto | null;
  cameraImage?: CapturedImage;
  /** The texts have changed since the photo was chosen, so others may fit better. */
  showAT: boolean;
  onPressAT: () => void;
  onDismissAT: () => void;
  onPressChangeImage: () => void;
};

/**
 * The tile takes its texts as an immutable record. Building it when the module loads means that
 * each render passes the same object.
 */
const updateTile = (payload: Pion<'action'>['payload']) =>
  toImmutable<Pion>({ id: 'UPDATE_IMAGE_AT', type: PionTypes.ACTION, payload });

const UPDATE_TILES = {
  english: updateTile({
    title: 'Update product photo?',
    content: 'Based on your recent updates, we found some new product photos',
    redButtonText: 'Skip this',
    greenButtonText: 'Show new photos',
  }),
  swedish: updateTile({
    title: 'Uppdatera produktbild?',
    content: 'Vi har hittat nya bilder baserat på din senaste uppdatering.',
    redButtonText: 'Skippa',
    greenButtonText: 'Visa nya bilder',
  }),
};

/**
 * The part of the frame's height that the picture fills: a frame 800 high gives a picture 352
 * high.
 */
const SHARE_OF_HEIGHT = 0.44;

/**
 * A description that starts with "http" is shown in place of the url. With "White, 60 cm", or with
 * no description, the url is shown.
 */
const sourceOf = ({ description, url }: ShownPhoto) => (description?.startsWith('http') ? description : url);

/** The chosen photo of a product, and where it comes from. */
export function ImageInfo({ productPhoto, cameraImage, showAT, ...props }: Props) {
  const frame = useFrame();
  // Either size will do, since ProgressiveImage turns a missing address into an empty source. The
  // url alone does not end the spinner.
  const isReady = Boolean(productPhoto?.mediumUrl || productPhoto?.smallUrl);
  const source = productPhoto && sourceOf(productPhoto);
  // Lasts as long as this component is mounted. When the list of photos takes its place and the
  // photo comes back later, the tile may show again.
  const [isDismissed, setDismissed] = useState(false);
  // The padding is taken off twice because the section has it on the left and on the right.
  // Spinner and pictures share this size, so the box does not jump when the photo arrives.
  const size = { width: frame.width - 2 * Padding.SMALL, height: frame.height * SHARE_OF_HEIGHT };

  // Hides the tile by its own state too, so it goes even if the parent leaves showAT true.
  const dismiss = () => {
    setDismissed(true);
    props.onDismissAT();
  };
  return (
    <View style={styles.section}>
      <View style={styles.inset}>
        <SectionTitle text={t('editBrand.dataFields.productImageTitle')} />
      </View>
      {showAT && !isDismissed && (
        <ActionTile
          pion={isEnglish() ? UPDATE_TILES.english : UPDATE_TILES.swedish}
          onPress={props.onPressAT}
          onDismiss={dismiss}
        />
      )}
      <View style={[styles.box, size]}>
        {productPhoto && isReady && (
          <ProgressiveImage
            alt={t('editBrand.dataFields.productImage')}
            source={{ uri: productPhoto.mediumUrl }}
            thumbnailSource={{ uri: productPhoto.smallUrl }}
            containerStyle={styles.picture}
            style={[styles.picture, size]}
          />
        )}
        {productPhoto && !isReady && (
          <ActivityIndicator aria-label={t('controls.loading')} color={Color.BLACK_50} style={size} />
        )}
        {cameraImage && (
          <CachedImage
            alt={t('editBrand.dataFields.productImage')}
            source={cameraImage.uri ?? cameraImage.path}
            style={[styles.picture, size]}
          />
        )}
      </View>
      <View style={[styles.inset, styles.line]}>
        <View style={styles.source}>
          {source && (
            <>
              <SectionTitle text={t('editBrand.dataFields.imageSourceTitle')} />
              <LinkedText style={styles.link}>{source}</LinkedText>
            </>
          )}
        </View>
        <TextButton title={t('editBrand.dataFields.changeImage')} onPress={props.onPressChangeImage} />
      </View>
    </View>
  );
}

const RADIUS = 12;

const styles = StyleSheet.create({
  section: { gap: Padding.MEDIUM, paddingTop: Padding.MEDIUM, paddingHorizontal: Padding.SMALL },
  /** In line with the fields above. */
  inset: { paddingHorizontal: Padding.SMALL },
  box: { ...ShadowStyles.SHADOW_16, borderRadius: RADIUS, backgroundColor: Color.WHITE },
  picture: { borderRadius: RADIUS, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: Padding.MEDIUM },
  source: { flex: 1 },
  link: FontStyle.TEXT_SMALL,
});
