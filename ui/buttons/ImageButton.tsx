import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';
import { CENTRED, Color } from '@/ui/tokens';
import { Touchable, type TouchableProps } from './touchables/Touchable';

type Props = Pick<TouchableProps, 'hitSlop' | 'style' | 'disabled' | 'testID'> & {
  /** What a screen reader says, since there is no text to read. */
  label: string;
  onPress: () => void;
  source: ImageSourcePropType;
  width: number;
  height?: number;
  withShadow?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
  /** Laid over the middle of the image. */
  children?: ReactNode;
};

/** A button that is one image. */
export function ImageButton({
  source,
  width,
  height = width,
  withShadow = false,
  imageStyle,
  style,
  children,
  testID = 'ImageButton',
  ...touch
}: Props) {
  return (
    <Touchable {...touch} testID={testID} style={[style, { width }]}>
      <View style={[styles.box, withShadow && styles.shadow]}>
        <Image source={source} style={[{ width, height }, imageStyle]} />
        {children ? <View style={styles.over}>{children}</View> : null}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { ...CENTRED, elevation: 8 },
  // Follows the outline of the picture. A plain shadow would be square in a browser, and unseen on Android.
  shadow: { filter: `drop-shadow(0px 3px 3.44px ${Color.BLACK_30})` },
  over: { ...StyleSheet.absoluteFill, ...CENTRED },
});
