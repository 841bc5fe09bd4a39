import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NEW_VIEW_GUARD } from '@/ui/tokens';
import { useTimeout } from '../hooks/useTimeout';

/** Takes the second tap of a double one, which would press whatever has come under the finger. */
export function DoubleTapShield({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isUp, setIsUp] = useState(true);
  useTimeout(() => setIsUp(false), isUp ? NEW_VIEW_GUARD : null);
  // Android leaves out a view that draws nothing.
  return (
    isUp && <View testID="DoubleTapShield" collapsable={false} style={[StyleSheet.absoluteFill, style]} />
  );
}
