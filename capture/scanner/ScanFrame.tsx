/*
 * Draws one corner picture four times, at the edges of a box whose position the caller gives
 * through `style`. The picture fits the top left as it is, and the other corners turn it. The
 * frame takes no touches, so whatever lies under it can still be pressed.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

const CORNER = require('@/src/images/camera/frame.png');

/** One corner, faint over the picture. */
const BlurIconElement = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View aria-hidden style={[styles.corner, style]}>
    <Image source={CORNER} style={styles.mark} />
  </View>
);

/** Four corners, between which the person holds what is to be scanned. */
export const ScanFrame = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.frame, style]}>
    <BlurIconElement style={{ top: 0, left: 0 }} />
    <BlurIconElement style={[turned(90), { top: 0, right: 0 }]} />
    <BlurIconElement style={[turned(180), { bottom: 0, right: 0 }]} />
    <BlurIconElement style={[turned(270), { bottom: 0, left: 0 }]} />
  </View>
);

/**
 * Degrees run clockwise, as do the corners: 90 at the top right, 180 at the bottom right, 270 at
 * the bottom left.
 */
const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

const styles = StyleSheet.create({
  frame: { position: 'absolute', pointerEvents: 'none' },
  corner: { position: 'absolute' },
  mark: { width: 80, height: 80, opacity: 0.3 },
});
