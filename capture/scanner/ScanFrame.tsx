import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

const CORNER = require('@/src/images/camera/frame.png');

type MarkProps = {
  imagePath?: ImageSourcePropType;
  imageStyle?: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
};

/** A faint mark over a camera's picture. */
const BlurIconElement = ({ imagePath, imageStyle, style }: MarkProps) => (
  <View aria-hidden style={style}>
    {imagePath ? <Image source={imagePath} style={[styles.mark, imageStyle]} /> : null}
  </View>
);

/** Four corners, between which the person holds what is to be scanned. */
export const ScanFrame = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.frame, style]}>
    <BlurIconElement imagePath={CORNER} style={[styles.corner, { top: 0, left: 0 }]} />
    <BlurIconElement imagePath={CORNER} style={[styles.corner, turned(90), { top: 0, right: 0 }]} />
    <BlurIconElement imagePath={CORNER} style={[styles.corner, turned(180), { bottom: 0, right: 0 }]} />
    <BlurIconElement imagePath={CORNER} style={[styles.corner, turned(270), { bottom: 0, left: 0 }]} />
  </View>
);

const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

const styles = StyleSheet.create({
  frame: { position: 'absolute', pointerEvents: 'none' },
  corner: { position: 'absolute' },
  mark: { width: 80, height: 80, opacity: 0.3 },
});
