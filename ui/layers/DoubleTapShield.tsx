import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTimeout } from '../hooks/useTimeout';

/** So soon after the tap that opened or closed a layer or a screen, a second one is meant for what was there before. */
const DOUBLE_TAP_TIME = 300;

/** Takes the second tap of a double one, which would press whatever has come under the finger. */
export function DoubleTapShield({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isUp, setIsUp] = useState(true);
  useTimeout(() => setIsUp(false), isUp ? DOUBLE_TAP_TIME : null);
  // Android leaves out a view that draws nothing.
  return (
    isUp && <View testID="DoubleTapShield" collapsable={false} style={[StyleSheet.absoluteFill, style]} />
  );
}
