/*
 * Draws a ring that fills up with known progress, or a three-quarter arc that turns while the
 * progress is unknown. Both looks share one arc drawing; the turning one only wraps it in an
 * animated view. The choice is made anew on each render, so the turning stops as soon as a
 * progress above 0 arrives.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { t } from '@/core/i18n/translate';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { CENTRED, Color, FontFamily } from '@/ui/tokens';

const SPINNING_SHARE = 0.75;
const TURN_TIME = 1000;

function Arc({ diameter, share, color }: { diameter: number; share: number; color: string }) {
  // A diameter of 48 gives a stroke of 3; below 32 the stroke stays at 2, so that small circles
  // remain visible.
  const strokeWidth = Math.max(2, diameter / 16);
  const middle = diameter / 2;
  // A stroke lies half on each side of its radius, so half of it is taken off to keep the ring
  // inside the drawing: 24 - 1.5 = 22.5.
  const r = middle - strokeWidth / 2;
  // The dash is a share of this length and the gap is the whole of it, so the dash cannot repeat.
  // For r = 22.5 the length is about 141, and a share of 0.75 draws about 106.
  const length = 2 * Math.PI * r;
  const ring = { cx: middle, cy: middle, r, strokeWidth, stroke: color, fill: 'none' };
  return (
    <Svg width={diameter} height={diameter}>
      <Circle {...ring} opacity={0.2} />
      <Circle
        {...ring}
        strokeLinecap="round"
        strokeDasharray={[share * length, length]}
        transform={`rotate(-90 ${middle} ${middle})`}
      />
    </Svg>
  );
}

function Spinning({ children }: { children: ReactNode }) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    // The loop never ends by itself, so it must not count as an interaction, or work that waits
    // for interactions to finish would be held up.
    const spin = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: TURN_TIME,
        easing: Easing.linear,
        isInteraction: false,
        ...NATIVE_DRIVER,
      }),
    );
    spin.start();
    return () => spin.stop();
  }, [turn]);
  // 0 and 360 degrees look the same, so the jump back at the end of each turn is not seen.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}

type Props = {
  width?: number;
  height?: number;
  /** From 0 to 1. While it is 0, the circle spins. */
  progress?: number;
  color?: string;
  indeterminate?: boolean;
  showsText?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** How far an upload or a download has come, or only that the app is waiting. */
export function ProgressCircle({
  width = 48,
  height = 48,
  progress = 0,
  color = Color.WHITE,
  indeterminate = false,
  showsText = false,
  style,
}: Props) {
  // A known progress that is still 0 counts as unknown too, and screen readers then get no value.
  const known = progress > 0 && !indeterminate;
  // More than the whole is cut to 1, so 1.2 shows a full ring and 100%.
  const share = Math.min(progress, 1);
  const percent = Math.round(share * 100);

  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('controls.loading')}
      {...(known && { 'aria-valuemin': 0, 'aria-valuemax': 100, 'aria-valuenow': percent })}
      style={[CENTRED, { width, height }, style]}
    >
      {known ? (
        <Arc diameter={width} share={share} color={color} />
      ) : (
        <Spinning>
          <Arc diameter={width} share={SPINNING_SHARE} color={color} />
        </Spinning>
      )}
      {known && showsText && (
        <Text
          allowFontScaling={false}
          style={[styles.percent, { color, fontSize: width / 4 }]}
        >{`${percent}%`}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  percent: { position: 'absolute', fontFamily: FontFamily.SF_PRO_TEXT_MEDIUM },
});
