/*
 * Draws a round press target whose size, inset and opacity are animated, while the parent holds
 * the state. `big` and `leaving` each become a number that glides to its new target; the three
 * lengths are all read off the one for size, so disc, icon and inset stay in step. The icon itself
 * swaps at once with `collapsed`.
 */
import { Animated, StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { useLayoutTransition } from '@/ui/hooks/animatedValues';
import { AppIcons } from '@/ui/icons/registry';
import { CENTRED, Color, Padding, ShadowStyles } from '@/ui/tokens';

export const TOGGLE_TIME = 300;
const SMALL = { diameter: 36, icon: 32, offset: Padding.SMALL };
const BIG = { diameter: 64, icon: 48, offset: 2 * Padding.SMALL };

type Props = {
  collapsed: boolean;
  big: boolean;
  /** It fades away and takes no more presses. */
  leaving: boolean;
  onToggle: (longPress: boolean) => void;
};

/** The disc in the corner of a message: a bulb that opens it, or a cross that closes it. */
export function MessageToggle({ collapsed, big, leaving, onToggle }: Props) {
  // Starts at its target, so a toggle that mounts big does not grow into place. Halfway, at 0.5,
  // the diameter is 50 and the icon 40.
  const bigness = useLayoutTransition(big ? 1 : 0, TOGGLE_TIME);
  const opacity = useLayoutTransition(leaving ? 0 : 1, TOGGLE_TIME);
  const measure = (name: keyof typeof BIG) =>
    bigness.interpolate({ inputRange: [0, 1], outputRange: [SMALL[name], BIG[name]] });
  const [diameter, icon, offset] = [measure('diameter'), measure('icon'), measure('offset')];

  return (
    <Animated.View
      style={[styles.disc, { top: offset, right: offset, width: diameter, height: diameter, opacity }]}
    >
      <Touchable
        label={t(collapsed ? 'messages.show' : 'messages.hide')}
        disabled={leaving}
        onPress={() => onToggle(false)}
        onLongPress={() => onToggle(true)}
        style={styles.button}
      >
        <Animated.View style={{ width: icon, height: icon }}>
          <CachedImage
            source={collapsed ? AppIcons.BULB.free : AppIcons.CLOSE.orange}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      </Touchable>
    </Animated.View>
  );
}

/**
 * A radius of 32 also rounds the small disc, where 18 would do, so it needs no animation.
 */
const styles = StyleSheet.create({
  disc: {
    ...ShadowStyles.SHADOW_STANDARD,
    position: 'absolute',
    borderRadius: BIG.diameter / 2,
    backgroundColor: Color.WHITE,
  },
  button: { ...CENTRED, flex: 1, borderRadius: BIG.diameter / 2 },
});
