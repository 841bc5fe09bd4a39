/*
 * Draws the plus after the photos and turns it into a cross while the bar is open. The parent
 * holds the open state; a change of isOpen starts the animation, and a press only reports back
 * through onPress.
 */
import { useEffect } from 'react';
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, PLUS_ICON_SIZE, THUMBNAIL_SIZE } from '@/ui/tokens';

const TURN = { duration: 500, easing: Easing.linear, ...NATIVE_DRIVER };

type Props = {
  /** What it opens is open: the plus lies turned, as a cross. */
  isOpen: boolean;
  onPress: () => void;
  /**
   * The position is measured against the parent of the outer View, so that View must stay a direct
   * child of the grid.
   */
  onLayout: (event: LayoutChangeEvent) => void;
  style?: StyleProp<ViewStyle>;
};

/** Stands after the photos of an album, and opens the ways to add more. */
export function PlusButton({ isOpen, onPress, onLayout, style }: Props) {
  const turn = useAnimatedValue(0);
  useEffect(() => {
    // Going from 0 to 1 takes 500 ms at an even speed: after 250 ms the value is 0.5 and the plus
    // stands at 22.5 degrees.
    const animation = Animated.timing(turn, { toValue: isOpen ? 1 : 0, ...TURN });
    animation.start();
    // A running turn is stopped before the opposite one starts, and also on unmount.
    return () => animation.stop();
  }, [turn, isOpen]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '45deg'] });

  return (
    <View onLayout={onLayout} style={style}>
      <Touchable
        label={t('pion.action.photo')}
        aria-expanded={isOpen}
        testID="Pions.PhotoPion.PhotoPionToggleSelectorBarButton"
        onPress={onPress}
        style={styles.box}
      >
        <Animated.View style={{ transform: [{ rotate }] }}>
          <GlyphIcon name="plus-bold" size={PLUS_ICON_SIZE} color={Color.BLACK_30} />
        </Animated.View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    ...CENTRED,
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    borderRadius: 12,
    backgroundColor: Color.BLACK(2),
  },
});
