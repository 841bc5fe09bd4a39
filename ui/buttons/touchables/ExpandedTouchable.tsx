import { memo } from 'react';
import { View } from 'react-native';
import { isIOS } from '@/core/config';
import { getHitSlopN } from '@/ui/tokens';
import { Touchable, type TouchableProps } from './Touchable';

export const DEFAULT_HIT_SLOP = getHitSlopN(25);

type Props = TouchableProps & {
  /** Whether a press shows on iOS; elsewhere it always does. */
  touchVisible?: boolean;
  /** The touch area itself; `style` is for the view around the children. */
  touchContainerStyle?: TouchableProps['style'];
};

/** A touch area that reaches beyond what it shows, with the platform's own feedback. */
export const ExpandedTouchable = memo(function ExpandedTouchable({
  touchVisible = true,
  touchContainerStyle,
  style,
  children,
  ...touch
}: Props) {
  return (
    <Touchable {...touch} feedback={isIOS && !touchVisible ? 'none' : 'ripple'} style={touchContainerStyle}>
      <View style={style}>{children}</View>
    </Touchable>
  );
});
