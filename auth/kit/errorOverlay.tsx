/*
 * Shows a coloured box over the app for a moment when a sign-in is refused. `showErrorOverlay`
 * looks the error type up in `REFUSALS`, puts the box on a layer and starts a timer that takes it
 * off again. The timer and the layer key are shared by all calls, so there is one box at a time
 * and a new call clears the old one first.
 */
import { memo, useEffect } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AUTH_ERRORS } from '@/core/session/actions';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { playHaptic } from '@/platform/system/haptics';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { ErrorBox } from '@/ui/icons/drawings/signIn';
import { removeLayer, setLayer } from '@/ui/layers/layers';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const LAYER = 'authError';
const SHOW_TIME = 2600;
const BOUNCE_TIME = 300;

/**
 * Each type listed here also needs a text under `errorOverlay.` in the translations.
 */
const REFUSALS = [
  { type: AUTH_ERRORS.WRONG_COMBINATION, color: Color.ALERT_YELLOW },
  { type: AUTH_ERRORS.WRONG_PASSWORD, color: Color.ALERT_YELLOW },
  { type: AUTH_ERRORS.ACCOUNT_LOCK_WARNING, color: Color.ALERT_ORANGE },
  { type: AUTH_ERRORS.ACCOUNT_IS_LOCKED, color: Color.ALERT_RED },
  { type: AUTH_ERRORS.BLOCKED_ACCOUNT, color: Color.BLACK() },
];

function useBounce() {
  const presence = useAnimatedValue(0);
  useEffect(() => {
    const bounce = (toValue: number, easing: (time: number) => number, delay = 0) =>
      Animated.timing(presence, { toValue, easing, delay, duration: BOUNCE_TIME, ...NATIVE_DRIVER });
    // Both bounces and the pause fill `SHOW_TIME` exactly: 300 in, 2000 of waiting, 300 out, which
    // makes 2600. The box has thus shrunk away just when the timer removes the layer.
    const inAndOut = Animated.sequence([
      bounce(1, Easing.out(Easing.back(2))),
      bounce(0, Easing.back(2), SHOW_TIME - 2 * BOUNCE_TIME),
    ]);
    inAndOut.start();
    return () => inAndOut.stop();
  }, [presence]);

  // `Easing.back` overshoots, taking `presence` above 1. The scale follows it, so the box swells a
  // little, while the opacity is clamped and is full from 0.6 on. At 0.3 the opacity is 0.5 and
  // the scale 0.51.
  return {
    opacity: presence.interpolate({ inputRange: [0, 0.6], outputRange: [0, 1], extrapolate: 'clamp' }),
    transform: [{ scale: presence.interpolate({ inputRange: [0, 1], outputRange: [0.3, 1] }) }],
  };
}

const ErrorOverlay = memo(function ErrorOverlay({ text, color }: { text: string; color: string }) {
  return (
    <View collapsable={false} style={styles.screen}>
      <Animated.View
        accessible
        role="alert"
        aria-live="assertive"
        style={[styles.box, { backgroundColor: color }, useBounce()]}
      >
        <View style={styles.iconRow}>
          <ErrorBox />
        </View>
        <View style={styles.textArea}>
          <Text allowFontScaling={false} style={styles.text}>
            {text}
          </Text>
        </View>
      </Animated.View>
    </View>
  );
});

let hideTimer: ReturnType<typeof setTimeout> | undefined;
let timesShown = 0;

/**
 * Serves the timer and the `hide` handle alike, and takes down whichever box is on the layer at
 * that moment.
 */
function hideErrorOverlay() {
  clearTimeout(hideTimer);
  removeLayer(LAYER);
}

/** Says for a moment why the server refused a password. Gives nothing when it has no words for the `type`. */
export function showErrorOverlay({ type }: { type?: unknown }): { hide: () => void } | undefined {
  dismissKeyboard();
  // Without this, the timer of a box shown at 0 would remove one that replaced it at 2000 after
  // only 600. It runs before the lookup, so an unknown type clears the old box too.
  hideErrorOverlay();
  const refusal = REFUSALS.find((known) => known.type === type);
  if (!refusal) return undefined;

  hideTimer = setTimeout(hideErrorOverlay, SHOW_TIME);
  playHaptic('impactLight');
  // A key of its own, so that a box that replaces another bounces in anew.
  const content = (
    <ErrorOverlay key={++timesShown} text={t(`errorOverlay.${refusal.type}`)} color={refusal.color} />
  );
  setLayer({ key: LAYER, level: 'actionOverlay', content });
  return { hide: hideErrorOverlay };
}

const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'auto',
  },
  box: {
    width: 180,
    height: 180,
    borderRadius: 13,
    paddingHorizontal: 10,
    paddingBottom: 2 * Padding.SMALL,
    boxShadow: `0 30px 90px ${Color.BLACK(30)}`,
  },
  iconRow: { height: 68, paddingBottom: Padding.TINY, alignItems: 'center', justifyContent: 'flex-end' },
  textArea: { flex: 1, justifyContent: 'center' },
  text: { ...FontStyle.TITLE_NORMAL, color: Color.WHITE, textAlign: 'center' },
});
