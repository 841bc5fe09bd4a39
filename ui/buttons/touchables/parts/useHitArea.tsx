import { type ReactNode, useState } from 'react';
import {
  type Insets,
  type LayoutChangeEvent,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/core/config';
import { SMALLEST_TOUCH_AREA } from '@/ui/tokens';

type Wishes = Pick<PressableProps, 'hitSlop' | 'onLayout'> & {
  style?: StyleProp<ViewStyle>;
  /** Only the hit slop widens it. */
  isTight: boolean;
};
type HitArea = { props: Pick<PressableProps, 'hitSlop' | 'onLayout'>; style?: ViewStyle; area?: ReactNode };
type Side = keyof Insets;

const forEachSide = <Value,>(value: (side: Side) => Value) => ({
  top: value('top'),
  bottom: value('bottom'),
  left: value('left'),
  right: value('right'),
});

const slopOn = (hitSlop: Wishes['hitSlop'], side: Side) =>
  (typeof hitSlop === 'number' ? hitSlop : hitSlop?.[side]) ?? 0;

const lacking = (length: number) => Math.max(0, (SMALLEST_TOUCH_AREA - length) / 2);

function usePhoneHitArea({ hitSlop, onLayout, isTight }: Wishes): HitArea {
  const [across, setAcross] = useState(0);
  const [down, setDown] = useState(0);

  const measure = (event: LayoutChangeEvent) => {
    setAcross(lacking(event.nativeEvent.layout.width));
    setDown(lacking(event.nativeEvent.layout.height));
    onLayout?.(event);
  };

  const slop = forEachSide((side) =>
    Math.max(slopOn(hitSlop, side), isTight ? 0 : side === 'left' || side === 'right' ? across : down),
  );
  return { props: { hitSlop: slop, onLayout: measure } };
}

/**
 * A browser knows no hit slop, so an unseen child reaches beyond the control. It lies below the control's neighbours
 * and takes none of their clicks; only a control that floats over others lifts it along.
 */
function browserHitArea({ hitSlop, onLayout, style, isTight }: Wishes): HitArea {
  const edges: object = forEachSide((side) => {
    const slop = `${-slopOn(hitSlop, side)}px`;
    return isTight ? slop : `min(${slop}, 50% - ${SMALLEST_TOUCH_AREA / 2}px)`;
  });
  return {
    props: { onLayout },
    style: StyleSheet.flatten(style)?.position === 'absolute' ? undefined : AMONG_NEIGHBOURS,
    area: <View style={[styles.area, edges]} />,
  };
}

/** Widens a control's touch area by its hit slop, and to the size of a finger at least, without moving anything. */
export const useHitArea = isWeb ? browserHitArea : usePhoneHitArea;

const AMONG_NEIGHBOURS: object = { zIndex: 'auto' };
const styles = StyleSheet.create({ area: { position: 'absolute', zIndex: -1 } });
