import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';
import { useProbe } from '@/ui/hooks/useProbe';
import { checkSVGExist, getImageSize } from '@/ui/icons/remoteImages';
import { getCardImageSize, getPdfImageSize, type ImageSizeSource } from '@/ui/looks/cardLayout';
import { CENTRED, Color, Padding, shadow } from '@/ui/tokens';

const CARD_IMAGE_ELEVATION = 1;

type Props = {
  imageUrl?: string | null;
  imageWidth?: number | null;
  imageHeight?: number | null;
  /** The address of the drawing that stands in for a missing image. */
  placeholder?: string | null;
  backgroundColor?: string | null;
  /** Drawn as a sheet of paper in a grey box. */
  isDocument?: boolean;
  imageSizeSource?: ImageSizeSource;
  scaleOption?: number;
  /** The box takes the image's own ratio. */
  allHeight?: boolean;
  withAndroidShadow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** A folder's picture, else its placeholder drawing, else its tint, in a box that takes the picture's shape. */
export function CardImage({
  imageUrl,
  imageWidth,
  imageHeight,
  placeholder,
  backgroundColor,
  isDocument = false,
  imageSizeSource,
  scaleOption,
  allHeight,
  withAndroidShadow = false,
  containerStyle,
  imageStyle,
}: Props) {
  const given = imageUrl && imageWidth && imageHeight ? { width: imageWidth, height: imageHeight } : null;
  const measured = useProbe(given ? null : imageUrl, getImageSize);
  const hasPlaceholder = useProbe(imageUrl ? null : placeholder, checkSVGExist);

  // A folder's drawing is no page, whatever lies in the folder.
  const isPage = isDocument && Boolean(imageUrl);
  const uri = imageUrl || (hasPlaceholder ? placeholder : null);
  const sizing = { image: given ?? measured, source: imageSizeSource, scaleOption, allHeight };
  const box = getCardImageSize(sizing);
  const picture = (style: StyleProp<ImageStyle>) =>
    uri ? (
      <CachedImage
        source={{ uri }}
        contentFit="cover"
        // What a document is about stands at its top.
        contentPosition={isPage ? 'top' : 'center'}
        priority="low"
        style={style}
      />
    ) : null;

  if (isPage) {
    const page = getPdfImageSize(sizing);
    return (
      <View style={[styles.box, styles.documentBox, box, containerStyle]}>
        {sizing.image && (
          <View style={[styles.page, page, imageStyle]}>{picture(StyleSheet.absoluteFill)}</View>
        )}
      </View>
    );
  }

  return (
    <View
      style={[
        styles.box,
        styles.pictureBox,
        withAndroidShadow && styles.lifted,
        backgroundColor ? { backgroundColor } : null,
        box,
        containerStyle,
      ]}
    >
      {picture([box, imageStyle])}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 12, marginBottom: Padding.SMALL },
  documentBox: { ...CENTRED, backgroundColor: Color.GRAY_1 },
  page: { ...shadow(0, 0.3, 4, CARD_IMAGE_ELEVATION), margin: Padding.SMALL, backgroundColor: Color.WHITE },
  pictureBox: { overflow: 'hidden', backgroundColor: Color.BLACK_3 },
  lifted: { elevation: CARD_IMAGE_ELEVATION, backgroundColor: Color.GRAY_1 },
});
