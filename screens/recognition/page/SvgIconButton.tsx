/*
 * Wraps a drawing, given as a component, in a touchable that centres it and widens the area that
 * reacts to a press.
 */
import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable, type TouchableProps } from '@/ui/buttons/touchables/Touchable';
import type { DrawingProps } from '@/ui/icons/drawings/Drawing';
import { getHitSlopN } from '@/ui/tokens';

/**
 * label, onPress and the picked props that have no default here reach Touchable through the rest
 * props.
 */
type Props = Pick<TouchableProps, 'disabled' | 'hitSlop' | 'testID' | 'role' | 'aria-checked'> & {
  /** What a screen reader says. */
  label: string;
  source: ComponentType<DrawingProps>;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  iconStyle?: DrawingProps;
};

const HIT_SLOP = getHitSlopN(5);

/** A button that is one drawing. */
export const SvgIconButton = ({
  source: Drawing,
  containerStyle,
  iconStyle,
  testID = 'SvgIconButton',
  hitSlop = HIT_SLOP,
  ...touch
}: Props) => (
  <Touchable {...touch} testID={testID} hitSlop={hitSlop} style={[styles.centred, containerStyle]}>
    <Drawing {...iconStyle} />
  </Touchable>
);

/**
 * Comes before containerStyle, which can therefore override the centring.
 */
const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
