import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { isTest } from '@/core/config';
import { getState } from '@/core/store/storeRef';
import { hintCounterById } from '@/data/general/selectors';
import { prefetchImage } from '@/platform/imageCache';
import { CachedImage } from '@/ui/components/CachedImage';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { useFade } from '@/ui/hooks/animatedValues';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { getHintOverlayUrl, type HintId, setHintCounter } from './hints';

export const TooltipDirections = { UP: 'up', DOWN: 'down' } as const;

const BADGE = require('@/src/images/elements/icon_buttons/question.png');
const SHOWS_AT = 2000;
const HIDES_AT = 10_000;
const POP_TIME = 250;
const POINTER = 8;

type Props = {
  text: string;
  textAlign?: TextStyle['textAlign'];
  /** Where it points. */
  direction?: (typeof TooltipDirections)[keyof typeof TooltipDirections];
  autoHide?: boolean;
  withBadge?: boolean;
  /** Counts this showing for the hint, and fetches its picture. */
  hintId?: HintId;
  /** It was pressed. Hiding by itself tells nobody. */
  onHide?: () => void;
};

/** A bubble that pops up after a moment to draw the eye to a control. Once hidden, it does not come back. */
export function Tooltip({
  text,
  textAlign = 'left',
  direction = 'up',
  autoHide,
  withBadge,
  hintId,
  onHide,
}: Props) {
  const [phase, setPhase] = useState<'waiting' | 'shown' | 'hiding' | 'gone'>('waiting');
  const pop = useFade(phase === 'shown' ? 1 : 0, { duration: POP_TIME });
  useTimeout(() => setPhase('shown'), SHOWS_AT);
  useTimeout(() => setPhase('hiding'), autoHide && phase === 'shown' ? HIDES_AT - SHOWS_AT : null);
  useTimeout(() => setPhase('gone'), phase === 'hiding' ? POP_TIME : null);

  useEffect(() => {
    if (!hintId) return;
    setHintCounter(hintId, hintCounterById(getState(), hintId) + 1);
    void prefetchImage(getHintOverlayUrl(hintId));
  }, [hintId]);

  const press = () => {
    setPhase('hiding');
    onHide?.();
    void Analytics.logEvent(EVENTS.TOOLTIP_TAPPED, { title: text, is_overlay_fired: Boolean(hintId) });
  };

  if (isTest() || phase === 'waiting' || phase === 'gone') return null;
  const scale = pop.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1.2, 1] });

  return (
    <Animated.View style={[styles.tooltip, { transform: [{ scale }] }]}>
      <Touchable feedback="none" disabled={phase !== 'shown'} onPress={press} style={styles.bubble}>
        <Text allowFontScaling={false} style={[styles.text, { textAlign }]}>
          {text}
        </Text>
        <View style={[styles.pointer, styles[direction]]} />
        {withBadge && <CachedImage source={BADGE} style={styles.badge} />}
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tooltip: { alignSelf: 'center', maxWidth: '80%', marginVertical: POINTER },
  bubble: {
    ...ShadowStyles.SHADOW_STANDARD,
    shadowOpacity: 0.5,
    paddingHorizontal: 2 * Padding.SMALL,
    paddingVertical: Padding.SMALL,
    borderRadius: Padding.SMALL,
    backgroundColor: Color.TOOLTIP,
  },
  text: { ...FontStyle.TEXT_NORMAL, color: Color.WHITE },
  pointer: {
    position: 'absolute',
    alignSelf: 'center',
    borderWidth: POINTER,
    borderColor: Color.TRANSPARENT,
  },
  up: { top: -POINTER, borderTopWidth: 0, borderBottomColor: Color.TOOLTIP },
  down: { bottom: -POINTER, borderBottomWidth: 0, borderTopColor: Color.TOOLTIP },
  badge: { position: 'absolute', top: -Padding.SMALL, right: -Padding.SMALL, width: 24, height: 24 },
});
