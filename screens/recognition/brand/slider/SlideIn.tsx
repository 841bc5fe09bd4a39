/*
 * Draws a panel that its owner moves through a ref, by animating its distance from the top or
 * bottom edge between -800 and 0. The phase decides what is mounted around that movement: the
 * panel itself, the hidden status bar and the layer that covers the screen. A replay button has a
 * state of its own, because it outlives the panel. Presses are only reported: the owner has to
 * call hideSlide to close.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  Image,
  StatusBar,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { isKavloApp, isTest } from '@/core/config';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color, hasNotch, Padding, shadow, TOP_BAR_HEIGHT, Typography } from '@/ui/tokens';

/** The edge that a panel slides in from. */
export const SLIDE_TYPE = { TOP: 'top', BOTTOM: 'bottom' } as const;

/**
 * The distance from the edge at rest. It hides a panel only if height plus the 28 for the close
 * text stays below 800; a height of 286 makes 314.
 */
const OUT_OF_SIGHT = -800;
const SHOW_SLIDE_DURATION = 800;
const HIDE_SLIDE_DURATION = 1000;
/**
 * Counted from the start of the slide-out, so about nine seconds remain once the panel is gone.
 */
const REPLAY_STAYS = 10_000;

type Callback = () => void;

/**
 * A callback is dropped when another slide or an unmount interrupts the movement.
 */
export type SlideInHandle = {
  /** Each calls back when the panel has come to rest. */
  showSlide: (callback?: Callback) => void;
  hideSlide: (callback?: Callback) => void;
};

type Props = {
  ref?: Ref<SlideInHandle>;
  type?: (typeof SLIDE_TYPE)[keyof typeof SLIDE_TYPE];
  /**
   * Without the close text, for which the panel adds its own 28.
   */
  height: number;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  borderStyle?: StyleProp<ViewStyle>;
  shadowStyle?: StyleProp<ViewStyle>;
  /**
   * When false, both ends of the gradient get the same colour.
   */
  gradient?: boolean;
  sliderWidth?: DimensionValue;
  onPress?: () => void;
  showCloseButton?: boolean;
  onClose?: () => void;
  /** The screen under the panel can still be used. */
  isTouchableOut?: boolean;
  /** Offers for a while to show the panel again, after it has gone. */
  onReplay?: () => void;
  replayStyle?: StyleProp<ViewStyle>;
  /**
   * With a sliderWidth of 300 the arrow gets right: 285, so its box of 30 straddles the panel's
   * left side.
   */
  showLeftArrow?: boolean;
};

function Panel({
  ref,
  type = SLIDE_TYPE.TOP,
  height,
  children,
  style,
  borderStyle,
  shadowStyle,
  gradient = true,
  sliderWidth = '100%',
  onPress = EMPTY_FUNCTION,
  showCloseButton = true,
  onClose = EMPTY_FUNCTION,
  isTouchableOut = false,
  onReplay,
  replayStyle,
  showLeftArrow = false,
}: Props) {
  const position = useAnimatedValue(OUT_OF_SIGHT);
  // 'away' unmounts the panel. The status bar is hidden in 'coming' and 'here'; the covering
  // layer, unless isTouchableOut, is there in 'here' and 'leaving'.
  const [phase, setPhase] = useState<'away' | 'coming' | 'here' | 'leaving'>('away');
  // Begins with the slide-out and ends after REPLAY_STAYS, or when the panel rests in sight again.
  // Until then the button stays, even while the panel returns.
  const [offersReplay, setOffersReplay] = useState(false);
  useTimeout(() => setOffersReplay(false), offersReplay ? REPLAY_STAYS : null);
  // Stopping ends the animation as not finished, so no callback reaches an owner that has gone.
  useEffect(() => () => position.stopAnimation(), [position]);

  // Starts from wherever the panel is, and a new slide stops the one under way, whose then is
  // skipped because finished is false. The native driver cannot animate top or bottom, hence
  // useNativeDriver is false.
  const slide = (toValue: number, duration: number, then: () => void) =>
    Animated.timing(position, { toValue, duration, useNativeDriver: false }).start(
      ({ finished }) => finished && then(),
    );
  const showSlide = useLatest((callback: Callback = EMPTY_FUNCTION) => {
    setPhase('coming');
    slide(0, SHOW_SLIDE_DURATION, () => {
      setPhase('here');
      setOffersReplay(false);
      callback();
    });
  });
  // The phase is set before the movement, and 'away' only after it, so that the panel stays
  // mounted while it slides out.
  const hideSlide = useLatest((callback: Callback = EMPTY_FUNCTION) => {
    setOffersReplay(Boolean(onReplay));
    setPhase('leaving');
    slide(OUT_OF_SIGHT, HIDE_SLIDE_DURATION, () => {
      setPhase('away');
      callback();
    });
  });
  useImperativeHandle(ref, () => ({ showSlide, hideSlide }), [showSlide, hideSlide]);

  const isOpen = phase === 'coming' || phase === 'here';
  const isAtBottom = type === SLIDE_TYPE.BOTTOM;
  const corners = isAtBottom ? styles.topCorners : styles.bottomCorners;
  // Lies on the side that faces the screen: above the content of a bottom panel, below that of a
  // top one.
  const closeText = showCloseButton && (
    <Touchable onPress={onClose} style={styles.close}>
      <Text style={Typography.BRAND_SCAN_INVITE}>{t('slider.close')}</Text>
    </Touchable>
  );
  // Later siblings lie on top: the covering layer takes touches meant for the screen, but neither
  // those on the replay button nor those on the panel. The key [type] makes position drive either
  // top or bottom.
  return (
    <>
      {isOpen && <StatusBar hidden />}
      {(phase === 'here' || phase === 'leaving') && !isTouchableOut && (
        <View style={StyleSheet.absoluteFill} />
      )}
      {offersReplay && (
        <Touchable
          label={t('slider.replay')}
          onPress={onReplay}
          style={[styles.replay, REPLAY_PLACES[type], replayStyle]}
        >
          <Image source={require('@/src/images/replaySlider.png')} style={styles.replayPicture} />
        </Touchable>
      )}
      {phase !== 'away' && (
        <Animated.View
          style={[styles.mover, { width: sliderWidth, height: height + CLOSE_TEXT_HEIGHT, [type]: position }]}
        >
          {showLeftArrow && <View style={[styles.arrow, arrowPlace(height, sliderWidth)]} />}
          <Touchable
            accessible={false}
            role="none"
            tabIndex={-1}
            feedback="none"
            onPress={onPress}
            style={[styles.panel, corners, isAtBottom ? styles.shadowAbove : styles.shadowBelow, shadowStyle]}
          >
            {isAtBottom && closeText}
            <LinearGradient
              colors={[Color.SLIDE_TOP, gradient ? Color.SLIDE_BOTTOM : Color.SLIDE_TOP]}
              style={[styles.content, corners, borderStyle, style]}
            >
              {children}
            </LinearGradient>
            {!isAtBottom && closeText}
          </Touchable>
        </Animated.View>
      )}
    </>
  );
}

/** A panel that slides over the screen from an edge. The partner edition has none, and neither has a test build. */
export const SlideIn = (props: Props) => (isTest() || isKavloApp ? null : <Panel {...props} />);

/**
 * Reserved whether or not the close text is shown; without it the content fills this space too.
 */
const CLOSE_TEXT_HEIGHT = 28;
const RADIUS = 24;
const ARROW = 30;
/**
 * The keys are the values of SLIDE_TYPE, so a new type needs a place here.
 */
const REPLAY_PLACES = { top: { top: TOP_BAR_HEIGHT }, bottom: { bottom: 40 } };

/** In the middle of the panel's side, half of it within. */
const arrowPlace = (height: number, width: DimensionValue): ViewStyle => ({
  top: (height - ARROW) / 2 - (hasNotch ? 0 : 8),
  right: typeof width === 'number' ? width - ARROW / 2 : width,
});

/**
 * A panel at the bottom takes topCorners and one at the top bottomCorners. The panel and its
 * gradient both need them, since each paints its own background.
 */
const styles = StyleSheet.create({
  mover: { position: 'absolute' },
  panel: { flex: 1, backgroundColor: Color.SLIDE_TOP },
  topCorners: { borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  bottomCorners: { borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS },
  shadowAbove: shadow(-16, 0.7, 16, 4),
  shadowBelow: shadow(16, 0.7, 16, 4),
  content: { flex: 1, top: 2, overflow: 'hidden' },
  close: { alignSelf: 'flex-end', paddingVertical: Padding.SMALL, paddingHorizontal: 2 * Padding.SMALL },
  arrow: {
    position: 'absolute',
    width: ARROW,
    height: ARROW,
    backgroundColor: Color.SLIDE_TOP,
    transform: [{ rotate: '45deg' }],
  },
  replay: {
    ...shadow(16, 0.7, 16, 32),
    position: 'absolute',
    right: 2 * Padding.SMALL,
    width: 56,
    height: 56,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.SLIDER_REPLAY,
  },
  replayPicture: { width: 28, height: 28, marginBottom: 5 },
});
