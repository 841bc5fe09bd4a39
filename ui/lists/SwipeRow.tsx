import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { separateDragFromClick } from '@/platform/input/pointer';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle } from '@/ui/tokens';

const BUTTON_WIDTH = 120;
const BUTTON_MARGIN = 20;
/** The share of the frame's width past which a swipe acts by itself. */
const FULL_SWIPE = 0.6;
const SWIPE_START = 10;
const SLIDE = { duration: 200 };

/** The way in which the row has moved to show a button. */
type Side = -1 | 1;
type Action = { label: string; onPress: () => void; testID?: string };

type Props = {
  /** Without one, the row stays where it is. */
  action?: Action;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A row that slides either way: a little to show the button of its action, or far to act at once. Tab shows it too. */
export function SwipeRow({ action, children, style, testID }: Props) {
  const { width } = useFrame();
  const offset = useSharedValue(0);
  const [isOpen, setOpen] = useState(false);
  const slid = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  const slideTo = (side: number) => {
    offset.set(withTiming(side * BUTTON_WIDTH, SLIDE));
    setOpen(side !== 0);
  };
  const close = () => slideTo(0);
  const act = () => {
    close();
    action?.onPress();
  };
  const release = useLatest((at: number) => {
    if (Math.abs(at) > FULL_SWIPE * width) act();
    else slideTo(Math.abs(at) > BUTTON_WIDTH / 2 ? Math.sign(at) : 0);
  });

  const swipe = Gesture.Pan()
    .withTestId('swipe')
    .enabled(action !== undefined)
    .activeOffsetX([-SWIPE_START, SWIPE_START])
    .failOffsetY([-2 * SWIPE_START, 2 * SWIPE_START])
    .onChange(({ changeX }) => offset.set(offset.get() + changeX))
    .onEnd((_event, wasLetGo) => scheduleOnRN(release, wasLetGo ? offset.get() : 0));

  const button = (side: Side) =>
    action && (
      <Touchable
        testID={action.testID}
        onPress={act}
        style={[styles.button, side > 0 ? styles.left : styles.right]}
        // One of the two is enough for keys and screen readers.
        {...(side > 0
          ? { 'aria-hidden': true, tabIndex: -1 }
          : { onFocus: () => slideTo(side), onBlur: close })}
      >
        <Label text={action.label} side={side} offset={offset} />
      </Touchable>
    );

  return (
    <View ref={separateDragFromClick} testID={testID} style={style}>
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <Animated.View style={[styles.content, slid]}>
          {children}
          {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />}
        </Animated.View>
      </GestureDetector>
      {button(1)}
      {button(-1)}
    </View>
  );
}

/** Unseen until the row uncovers it, since a row need not be opaque. */
function Label({ text, side, offset }: { text: string; side: Side; offset: SharedValue<number> }) {
  const shown = useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.max(0, (side * offset.get()) / BUTTON_WIDTH)),
  }));
  return <Animated.Text style={[styles.label, shown]}>{text}</Animated.Text>;
}

const styles = StyleSheet.create({
  content: { zIndex: 1 },
  button: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: BUTTON_WIDTH,
    justifyContent: 'center',
    paddingHorizontal: BUTTON_MARGIN,
    outlineOffset: -2,
  },
  left: { left: 0, alignItems: 'flex-end' },
  right: { right: 0, alignItems: 'flex-start' },
  label: { ...FontStyle.TEXT_BIG, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
});
