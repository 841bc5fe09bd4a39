/*
 * Draws a text bubble beside a control and runs it through a one-way course: waiting, shown,
 * hiding, gone. Two timers start together on mount, one to show it and an optional one to hide it;
 * a press or the host's `hide` can end it earlier. All of them only move `phase`, and the scale
 * animation, touchability and final unmounting follow from that. With a hint it also raises the
 * stored counter and fetches the overlay's picture ahead.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { isTest } from '@/core/config';
import type { TooltipAlign, TooltipDirection } from '@/core/constants/app';
import { getState } from '@/core/store/storeRef';
import { hintCounterById } from '@/data/general/selectors';
import { prefetchImage } from '@/platform/persistence/imageCache';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { useFade } from '@/ui/hooks/animatedValues';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, circle, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { getHintOverlayUrl, type HintId, setHintCounter } from './hints';

const BADGE = require('@/src/images/elements/icon_buttons/question.png');
const BADGE_SIZE = 24;
const SECOND = 1000;
const DEFAULT_HIDE_TIME = 10;
const POP_TIME = 250;
/**
 * Milliseconds, like `POP_TIME`. Together they decide when a hiding bubble may be unmounted.
 */
const HIDE_DELAY = 10;
const POINTER = 8;
/**
 * Of the frame's width: in a frame 400 wide the bubble grows to 320 at most, then its text wraps.
 */
const WIDEST_SHARE = 0.8;
const HIT_SLOP = { top: 20, bottom: 20, left: 50, right: 50 };

type Props = {
  text: string;
  textAlign?: TextStyle['textAlign'];
  /** Where it points. */
  direction?: Exclude<TooltipDirection, 'right'>;
  /** Where the bubble stands in the room that its host gives it. */
  tooltipAlign?: TooltipAlign;
  /** Where the pointer stands along the bubble. */
  triangleAlign?: TooltipAlign;
  /** Seconds until it pops up. */
  showTimeDelay?: number;
  autoHide?: boolean;
  /** Seconds until it hides by itself, the wait for its pop included. */
  hideTime?: number;
  /** Hides it when this turns true. */
  hide?: boolean;
  withBadge?: boolean;
  /** Counts this showing for the hint, and fetches its picture. */
  hintId?: HintId;
  /** It was pressed. Hiding in another way tells nobody. */
  onHide?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A little beyond its size, and never twice alike. */
const overshoot = () => ({ inputRange: [0, 0.5, 1], outputRange: [0, 1.1 + 0.2 * Math.random(), 1] });

/** A bubble that pops up after a moment to draw the eye to a control. Once hidden, it does not come back. */
export function Tooltip({
  text,
  textAlign = 'left',
  direction = 'up',
  tooltipAlign = 'center',
  triangleAlign = 'center',
  showTimeDelay = 2,
  autoHide,
  hideTime,
  hide = false,
  withBadge,
  hintId,
  onHide,
  style,
}: Props) {
  const { width } = useFrame();
  const [phase, setPhase] = useState<'waiting' | 'shown' | 'hiding' | 'gone'>('waiting');
  const isShown = phase === 'shown';
  // The same value drives both directions: it rises to 1 at once when shown, and falls to 0 after
  // the short delay when hidden.
  const pop = useFade(isShown ? 1 : 0, { duration: POP_TIME, delay: isShown ? 0 : HIDE_DELAY });
  // Kept in state so that the random peaks are drawn once; new ones on each render would make the
  // bubble jump. Width and height draw separately, so one may peak at 1.15 and the other at 1.25.
  const [transform] = useState(() => [
    { scaleX: pop.interpolate(overshoot()) },
    { scaleY: pop.interpolate(overshoot()) },
  ]);

  // A bubble that is still waiting has nothing to shrink and is gone at once. One that is gone
  // stays so, which makes repeated calls harmless.
  const startHiding = () => setPhase((now) => (now === 'shown' || now === 'hiding' ? 'hiding' : 'gone'));
  // Checks the phase again, because the bubble may have been hidden during the wait and must not
  // come back then.
  useTimeout(() => setPhase((now) => (now === 'waiting' ? 'shown' : now)), showTimeDelay * SECOND);
  // Counted from the mount, not from the pop: a wait of 5 and a `hideTime` of 7 leave it up for
  // about two seconds, and a `hideTime` of 4 ends it before it shows. A `hideTime` of 0 falls back
  // to ten seconds.
  useTimeout(startHiding, autoHide ? (hideTime || DEFAULT_HIDE_TIME) * SECOND : null);
  // Unmounts after 260 ms, when the delay and the shrinking are over.
  useTimeout(() => setPhase('gone'), phase === 'hiding' ? HIDE_DELAY + POP_TIME : null);

  const [hideBefore, setHideBefore] = useState(hide);
  // Compares with the value of the last render, so only a change counts. The new value is stored
  // first, or the render that follows would find the same difference again and loop. Turning
  // `hide` back to false changes no phase.
  if (hide !== hideBefore) {
    setHideBefore(hide);
    if (hide) startHiding();
  }

  // Runs on mount, before the bubble pops up, so the picture has a head start on the press. The
  // counter is read with `getState` rather than subscribed to, so raising it does not run this
  // again.
  useEffect(() => {
    if (!hintId) return;
    setHintCounter(hintId, hintCounterById(getState(), hintId) + 1);
    void prefetchImage(getHintOverlayUrl(hintId));
  }, [hintId]);

  // Only a shown bubble takes presses, so `onHide` is called once even if the person taps again
  // while it shrinks.
  const press = () => {
    startHiding();
    onHide?.();
    void Analytics.logEvent(EVENTS.TOOLTIP_TAPPED, { title: text, is_overlay_fired: Boolean(hintId) });
  };

  // Must stay below all the hooks, since their order may not change between renders.
  if (isTest() || phase === 'waiting' || phase === 'gone') return null;
  return (
    <Animated.View
      style={[
        styles.tooltip,
        places[tooltipAlign],
        { maxWidth: WIDEST_SHARE * width, transform },
        style,
        !isShown && styles.untouchable,
      ]}
      {...(!isShown && OUT_OF_REACH)}
    >
      <Touchable feedback="none" disabled={!isShown} hitSlop={HIT_SLOP} onPress={press} style={styles.bubble}>
        <Text allowFontScaling={false} style={[styles.text, { textAlign }]}>
          {text}
        </Text>
        <View style={[styles.pointer, styles[direction], { alignSelf: triangleAlign }]} />
        {withBadge && (
          <View style={styles.badge}>
            <CachedImage source={BADGE} style={StyleSheet.absoluteFill} />
          </View>
        )}
      </Touchable>
    </Animated.View>
  );
}

const places = StyleSheet.create({
  center: { alignSelf: 'center' },
  'flex-start': { alignSelf: 'flex-start', marginLeft: Padding.SMALL },
  'flex-end': { alignSelf: 'flex-end', marginRight: 2 * Padding.SMALL },
});

/**
 * The pointer is a box without content, made of borders 8 thick. Dropping the border on the side
 * it points to and colouring the opposite one leaves a triangle 16 wide and 8 high. It hangs
 * outside the bubble, in the room that the vertical margin of `tooltip` keeps.
 */
const styles = StyleSheet.create({
  tooltip: { marginVertical: POINTER },
  untouchable: { pointerEvents: 'none' },
  bubble: {
    ...ShadowStyles.SHADOW_STANDARD,
    shadowOpacity: 0.5,
    borderRadius: Padding.SMALL,
    backgroundColor: Color.TOOLTIP,
  },
  text: {
    ...FontStyle.TEXT_NORMAL,
    color: Color.WHITE,
    marginHorizontal: 2 * Padding.SMALL,
    marginVertical: Padding.SMALL,
  },
  pointer: {
    position: 'absolute',
    marginHorizontal: 2 * Padding.SMALL,
    borderWidth: POINTER,
    borderColor: Color.TRANSPARENT,
  },
  up: { top: -POINTER, borderTopWidth: 0, borderBottomColor: Color.TOOLTIP },
  down: { bottom: -POINTER, borderBottomWidth: 0, borderTopColor: Color.TOOLTIP },
  badge: {
    ...ShadowStyles.SHADOW_4,
    ...circle(BADGE_SIZE),
    position: 'absolute',
    top: -Padding.SMALL,
    right: -Padding.SMALL,
  },
});
