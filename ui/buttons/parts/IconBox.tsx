/*
 * Shows an image clipped to a small rounded square of fixed size.
 */
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ICON_NORMAL_RADIUS, ICON_NORMAL_SIZE } from '@/ui/tokens';

type Props = { source?: ImageSourcePropType; style?: StyleProp<ViewStyle> };

/** The icon beside the title of a button. */
export function IconBox({ source, style }: Props) {
  // Without a source the empty box still takes up its room, so a caller that wants no gap must
  // leave out the whole component.
  return (
    <View style={[styles.box, style]}>{source ? <Image source={source} style={styles.image} /> : null}</View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: ICON_NORMAL_SIZE,
    height: ICON_NORMAL_SIZE,
    borderRadius: ICON_NORMAL_RADIUS,
    overflow: 'hidden',
  },
  image: { width: '100%', height: '100%' },
});
