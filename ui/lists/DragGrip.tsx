import { type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Sortable from 'react-native-sortables';
import { isWeb } from '@/core/config';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { MoveControl } from './parts/SortItem';

type Props = {
  /** Its picture. */
  children: ReactNode;
  /** Its touch area. */
  style?: StyleProp<ViewStyle>;
};

/**
 * What lifts an item of a `DragSortList` with `liftBy="grip"`; an item without one only makes way for others. A text
 * field keeps the focus through the drag, and Alt with an arrow moves the item from within it.
 */
export function DragGrip({ children, style }: Props) {
  return (
    <Sortable.Handle>
      <View {...use(MoveControl)} {...KEEPS_TYPING} style={[isWeb && IN_BROWSER, style]}>
        {children}
      </View>
    </Sortable.Handle>
  );
}

const IN_BROWSER: object = { cursor: 'grab', touchAction: 'none' };
