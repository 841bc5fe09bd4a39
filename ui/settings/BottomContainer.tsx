import { type ReactNode, useMemo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import { belowBar, NEVER_SCROLLED } from '@/platform/input/scrolling';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NATIVE_DRIVER } from '@/ui/hooks/animatedValues';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { useFrame } from '@/ui/layers/useFrame';
import { Color } from '@/ui/tokens';
import { BAR_HEIGHT, SHEET_RADIUS, TOP_OFFSET } from './constants';
import { useEntry } from './parts/useEntry';

const Scroller = Animated.createAnimatedComponent(KeyboardAwareScrollView);
const FOR_POINTERS_ONLY = { 'aria-hidden': true, accessible: false, tabIndex: -1 } as const;

export type BottomContainerProps = {
  imageHeight: number;
  /** Is set to how far the sheet is scrolled. */
  scrollY: Animated.Value;
  /** The part of the header that the sheet leaves free was pressed. */
  onPress?: () => void;
  /** Names that part for keyboard and screen reader. Leave it out where a button does the same. */
  pressLabel?: string;
  /** Rests on the header, just above the sheet. */
  renderHeader?: () => ReactNode;
  /** Of the sheet. */
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The sheet of a settings page: it rises from below, and scrolls over the header while its corners straighten. */
export function BottomContainer({
  imageHeight,
  scrollY,
  onPress,
  pressLabel,
  renderHeader,
  containerStyle,
  children,
}: BottomContainerProps) {
  const slideIn = useEntry(useFrame().height);
  const freeHeight = Math.max(0, imageHeight - TOP_OFFSET);
  const onScroll = useMemo(
    () => Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], NATIVE_DRIVER),
    [scrollY],
  );
  const radius = scrollY.interpolate({
    inputRange: [0, freeHeight],
    outputRange: [SHEET_RADIUS, 0],
    extrapolate: 'clamp',
  });

  return (
    <Scroller
      onScroll={onScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
      // A browser takes every scroll for a drag, also the one by which it shows the focused field.
      keyboardDismissMode={isWeb ? 'none' : 'on-drag'}
      style={belowBar(BAR_HEIGHT)}
      // While the sheet is still below, a browser would make the page longer by it, and at times keep it so.
      contentContainerStyle={[styles.content, NEVER_SCROLLED]}
    >
      <View style={{ height: freeHeight }}>
        <Touchable
          testID="SettingsHeaderArea"
          label={pressLabel}
          feedback="none"
          disabled={!onPress}
          onPress={onPress}
          style={styles.free}
          {...(!pressLabel && FOR_POINTERS_ONLY)}
        />
        <Animated.View style={slideIn}>{renderHeader?.()}</Animated.View>
      </View>
      <Animated.View
        style={[
          styles.sheet,
          slideIn,
          { borderTopLeftRadius: radius, borderTopRightRadius: radius },
          containerStyle,
        ]}
      >
        {children}
      </Animated.View>
    </Scroller>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  free: { flex: 1, outlineOffset: -4 },
  sheet: { flexGrow: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
});
