import { useState } from 'react';
import { ActivityIndicator, Animated, Image, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { type AnimationSource, FRAMES_PER_SECOND } from '@/ui/animations/animation';
import { checkMark } from '@/ui/animations/checkMark';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { AppImage } from '@/ui/icons/entry';
import { OVERLAY_PICTURE_SIZE } from '@/ui/icons/overlayPictures';
import { CENTRED, Color, Padding, ShadowStyles } from '@/ui/tokens';
import { OverlayScreen } from './parts/OverlayScreen';
import { type Timings, useAppearance } from './parts/useAppearance';

/** After this a wait is no longer shown, and no longer keeps anybody from the app. */
const LONGEST_WAIT = 30_000;

const TICK_FRAMES = [0.6 * checkMark.frames, checkMark.frames] as const;
const TICK_SECONDS = 1.1;
const TICK_SPEED = (TICK_FRAMES[1] - TICK_FRAMES[0]) / FRAMES_PER_SECOND / TICK_SECONDS;

function Sign({ done, animation }: { done: boolean; animation?: AnimationSource }) {
  if (done) {
    return (
      <VectorAnimation
        key="tick"
        source={checkMark}
        frames={TICK_FRAMES}
        speed={TICK_SPEED}
        style={styles.tick}
      />
    );
  }
  if (animation) return <VectorAnimation loop source={animation} style={styles.animation} />;
  return <ActivityIndicator aria-hidden size="large" color={Color.WHITE} />;
}

type Props = Timings & {
  /** The tile. Without one, the sign stands on a white card. */
  image?: AppImage;
  /** In place of the spinner. */
  animation?: AnimationSource;
  showtime?: number;
  infiniteLoading: boolean;
  /** Whether the screen beside the tile can still be used. */
  tappable: boolean;
  /** Turns the wait into a tick. */
  succeeded?: boolean;
  /** Called when its time is over, which is never with `infiniteLoading`. */
  close?: () => void;
};

/** Says that the app is busy or, without `showtime` and `infiniteLoading`, only that it is done. */
export function LoadingActionOverlay({
  image,
  animation,
  delayIn = 0,
  fadeIn = 0,
  showtime = 0,
  delayOut = 0,
  fadeOut = 0,
  infiniteLoading,
  tappable,
  succeeded = false,
  close,
}: Props) {
  const waiting = infiniteLoading || showtime !== 0;
  const done = succeeded || !waiting;
  const leaveAt = waiting ? LONGEST_WAIT : delayIn + fadeIn + delayOut;

  const [faded, setFaded] = useState(false);
  const opacity = useAppearance({ delayIn, fadeIn, fadeOut }, leaveAt);
  useTimeout(() => setFaded(true), leaveAt + fadeOut);
  useTimeout(() => close?.(), infiniteLoading ? null : delayIn + fadeIn + showtime + delayOut + fadeOut);

  if (faded) return null;
  return (
    <OverlayScreen takesTouches={tappable ? 'onContent' : 'everywhere'}>
      <Animated.View
        accessible
        role="alert"
        aria-live="polite"
        aria-label={t(done ? 'header.done' : 'controls.loading')}
        style={[styles.box, { opacity }]}
      >
        {image ? <Image source={image} style={styles.tile} /> : null}
        <View style={image ? styles.onTile : styles.card}>
          <Sign done={done} animation={animation} />
        </View>
      </Animated.View>
    </OverlayScreen>
  );
}

const square = (side: number) => ({ width: side, height: side });

const styles = StyleSheet.create({
  box: { ...CENTRED, ...square(OVERLAY_PICTURE_SIZE) },
  tile: { ...square(OVERLAY_PICTURE_SIZE), position: 'absolute' },
  onTile: { ...CENTRED, ...square(40), marginBottom: 2 * Padding.SMALL },
  card: {
    ...CENTRED,
    ...square(80),
    ...ShadowStyles.SHADOW_STANDARD,
    borderRadius: 16,
    backgroundColor: Color.WHITE,
  },
  tick: square(40),
  animation: square(56),
});
