import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';
import { FittedText } from '@/ui/components/FittedText';
import { CENTRED_ROW, Color, FontStyle, getHexColorWithOpacity } from '@/ui/tokens';
import type { ListLook } from './listLook';

const TINT = 0.1;

const SIZES = {
  // As wide as the check mark of a task, and as the icon of a tile.
  small: {
    box: { width: 20, height: 20, borderRadius: 5 },
    emoji: { fontSize: 12 },
    counter: FontStyle.TITLE_MICRO,
  },
  normal: {
    box: { width: 24, height: 24, borderRadius: 6 },
    emoji: { fontSize: 18 },
    counter: FontStyle.TITLE_TINY,
  },
  large: {
    box: { width: 28, height: 28, borderRadius: 6 },
    emoji: { fontSize: 22 },
    counter: FontStyle.TITLE_SMALL,
  },
};

type Props = ListLook & { size?: keyof typeof SIZES; style?: StyleProp<ViewStyle> };

/**
 * A picture by itself, an emoji on a tint of the list's colour, or else the number of open tasks on the colour.
 * For a record: `<ListThumbnail {...getListLook(list)} />`.
 */
export function ListThumbnail({
  color,
  icon,
  image,
  sortingType,
  counter = 0,
  size = 'small',
  style,
}: Props) {
  const measures = SIZES[size];
  const isPicture = Boolean(sortingType || image?.smallUrl);
  const backgroundColor = color && !isPicture ? getHexColorWithOpacity(color, icon ? TINT : 1) : undefined;

  return (
    <View aria-hidden testID="ListThumbnail" style={[styles.box, measures.box, { backgroundColor }, style]}>
      {isPicture ? (
        <CachedImage
          source={image?.smallUrl ? { uri: image.smallUrl } : icon}
          style={StyleSheet.absoluteFill}
        />
      ) : typeof icon === 'string' && icon ? (
        <Text allowFontScaling={false} style={[styles.emoji, measures.emoji]}>
          {icon}
        </Text>
      ) : (
        <FittedText style={[measures.counter, styles.counter]}>{counter}</FittedText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...CENTRED_ROW, overflow: 'hidden' },
  emoji: { color: Color.BLACK_100, includeFontPadding: false },
  counter: { color: Color.WHITE },
});
