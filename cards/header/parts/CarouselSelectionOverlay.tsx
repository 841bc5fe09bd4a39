/*
 * Shows a button over a photo for a short while and then removes it. Three timers, all counted
 * from the moment it is mounted, lead through the phases from waiting to gone, and the phase
 * drives the opacity. To offer it again it has to be mounted anew, for example under another key.
 */
import { useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useFade } from '@/ui/hooks/animatedValues';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color, Padding, Typography } from '@/ui/tokens';

/**
 * Also the time between leaving and gone, so that the fade can finish before the button is
 * removed.
 */
const FADE_TIME = 400;

type Props = {
  onPress: () => void;
  /** Milliseconds until it appears, and how long it then stays. */
  delay?: number;
  duration?: number;
};

/** Offers for a moment to make the photo that it lies on the folder's cover. */
export function CarouselSelectionOverlay({ onPress, delay = 1500, duration = 2000 }: Props) {
  const [phase, setPhase] = useState<'waiting' | 'shown' | 'leaving' | 'gone'>('waiting');
  const opacity = useFade(phase === 'shown' ? 1 : 0, { duration: FADE_TIME });
  useTimeout(() => setPhase('shown'), delay);
  // With the defaults it appears after 1500 ms, starts to leave after 3500 and is gone after 3900.
  useTimeout(() => setPhase('leaving'), delay + duration);
  useTimeout(() => setPhase('gone'), delay + duration + FADE_TIME);

  // While leaving it is still drawn, or the fade out could not be seen.
  if (phase === 'waiting' || phase === 'gone') return null;
  return (
    <Animated.View style={[styles.place, { opacity }]}>
      <Touchable onPress={onPress} style={styles.box}>
        <Text style={styles.text}>{t('card.cardPhotoSelectionOverlay')}</Text>
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: Padding.SMALL, alignSelf: 'center' },
  box: { padding: 5, borderRadius: 5, backgroundColor: Color.BLACK_50 },
  text: { ...Typography.CAPTION, color: Color.WHITE },
});
