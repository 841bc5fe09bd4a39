/*
 * Draws a one-line chip that can be pressed, with an optional picture at its left or right end.
 * The position has two effects: it may reverse the row, and it picks which corners of the picture
 * are rounded. Styles of the caller come after the chip's own, so they win where both set the same
 * property.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, TagsStyle } from '@/ui/tokens';

/** The height of the chip, and the edge of its image. */
const TAGFLAT_HEIGTH = 28;
/**
 * The values are also the names of the corner styles below, which are looked up by them. A new
 * position needs a style of the same name.
 */
export const TAG_FLAT_POSITIONS = { LEFT: 'left', RIGHT: 'right' } as const;

export type TagFlatProps = {
  title: string;
  onPress?: () => void;
  /**
   * Without an address, or with an empty one, no box is drawn and the text stands alone.
   */
  imageUrl?: string | null;
  imagePosition?: (typeof TAG_FLAT_POSITIONS)[keyof typeof TAG_FLAT_POSITIONS];
  /**
   * Lies behind the picture, so it is seen until that has loaded and through its transparent
   * parts. Null or empty gives `Color.WHISPER`.
   */
  imageBackgroundColor?: string | null;
  allowFontScaling?: boolean;
  /** Around the chip. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A sand-coloured chip for a folder, with its picture at either end. */
export function TagFlat({
  title,
  onPress,
  imageUrl,
  imagePosition = TAG_FLAT_POSITIONS.LEFT,
  imageBackgroundColor,
  allowFontScaling = false,
  style,
  containerStyle,
  textStyle,
}: TagFlatProps) {
  return (
    <Touchable label={title} onPress={onPress} style={style}>
      <View
        style={[
          TagsStyle.container,
          TagsStyle.richTagFlatContainer,
          imagePosition === TAG_FLAT_POSITIONS.RIGHT && styles.reversed,
          containerStyle,
        ]}
      >
        {imageUrl ? (
          <View
            style={[
              styles.image,
              styles[imagePosition],
              { backgroundColor: imageBackgroundColor || Color.WHISPER },
            ]}
          >
            <CachedImage
              source={{ uri: imageUrl }}
              priority="low"
              contentFit="cover"
              style={StyleSheet.absoluteFill}
            />
          </View>
        ) : null}
        <Text
          numberOfLines={1}
          allowFontScaling={allowFontScaling}
          style={[TagsStyle.richTagFlatText, textStyle]}
        >
          {title}
        </Text>
      </View>
    </Touchable>
  );
}

/**
 * Rounds the outer corners of the picture, while those towards the text stay square.
 */
const RADIUS = 5;

const styles = StyleSheet.create({
  reversed: { flexDirection: 'row-reverse' },
  image: { width: TAGFLAT_HEIGTH, height: TAGFLAT_HEIGTH, overflow: 'hidden' },
  left: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
  right: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
});
