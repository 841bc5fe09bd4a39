import { memo } from 'react';
import { View } from 'react-native';
import { getHitSlopN } from '@/ui/tokens';
import { Touchable, type TouchableProps } from './Touchable';

export const DEFAULT_HIT_SLOP = getHitSlopN(25);

type Props = TouchableProps & {
  /** The touch area itself; `style` is for the view around the children. */
  touchContainerStyle?: TouchableProps['style'];
};

/** A touch area that reaches beyond what it shows, with the platform's own feedback. */
export const ExpandedTouchable = memo(function ExpandedTouchable({
  touchContainerStyle,
  style,
  children,
  ...touch
}: Props) {
  return (
    <Touchable {...touch} feedback="ripple" style={touchContainerStyle}>
      <View style={style}>{children}</View>
    </Touchable>
  );
});
