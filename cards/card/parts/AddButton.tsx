/*
 * Lays a button over its whole parent and fades it with `fab.opacity`. Once `fab.isGone` is set,
 * the button stays mounted but takes no touches.
 */
import { Animated, StyleSheet } from 'react-native';
import { FAB } from '@/ui/buttons/FAB';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import type { useScrolling } from './useScrolling';

type Props = { fab: ReturnType<typeof useScrolling>['fab']; onPress: () => void };

/** Floats over the list until the list's own button comes into sight. */
export const AddButton = ({ fab, onPress }: Props) =>
  fab && (
    <Animated.View style={[styles.place, { opacity: fab.opacity }]} {...(fab.isGone && OUT_OF_REACH)}>
      <FAB enableInnerContainer={false} onPress={onPress} style={fab.isGone && styles.untouchable} />
    </Animated.View>
  );

/**
 * `box-none` lets touches beside the button reach the list below.
 */
const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
});
