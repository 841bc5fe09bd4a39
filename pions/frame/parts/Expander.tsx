/*
 * Draws a bar that switches an item between its short and its full form. It keeps no state: the
 * parent passes `expanded` and has to change it in `onPress`, after which the label and the shade
 * follow.
 */
import { LayoutAnimation, StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { RING_INSIDE } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import { PLATE_RADIUS } from '../genericStyles';

type Props = { expanded: boolean; collapseText?: string; onPress?: () => void };

/** The bar at the foot of an item that has more to show. */
export function Expander({ expanded, collapseText = t('pion.showLess'), onPress }: Props) {
  const label = expanded ? collapseText : t('pion.showMore');

  // The animation is asked for before `onPress`, because it applies to the next layout change,
  // which is the one the parent is about to cause. Without a handler the press still gives its
  // haptic tick.
  const toggle = () => {
    HapticFeedback.trigger('impactLight');
    LayoutAnimation.easeInEaseOut();
    onPress?.();
  };

  return (
    <Touchable
      {...RING_INSIDE}
      label={label}
      aria-expanded={expanded}
      onPress={toggle}
      style={[styles.bar, expanded && styles.openBar]}
    >
      <Text allowFontScaling={false} style={styles.label}>
        {label}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...CENTRED,
    height: 4 * Padding.SMALL,
    borderBottomLeftRadius: PLATE_RADIUS,
    borderBottomRightRadius: PLATE_RADIUS,
    backgroundColor: Color.BLACK_3,
  },
  openBar: { backgroundColor: Color.BLACK_15 },
  label: { ...FontStyle.PION_TITLE, color: Color.BLACK_70 },
});
