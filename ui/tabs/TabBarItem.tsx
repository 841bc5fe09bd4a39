/*
 * Draws one entry of the bar, with a badge if its id has a counter, and passes presses, long
 * presses and layouts up together with its index. It is memoised, so it is spared a redraw only
 * while the bar hands it the same callbacks and the same `renderTitle`.
 */
import { memo } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import { TABS } from '@/data/cards/actionTypes';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { hasBadge, ShortcutBadge } from './ShortcutBadge';
import type { TabTitle } from './types';

type Props = Omit<TabTitle, 'key'> & {
  index: number;
  active: boolean;
  onPress: (index: number, id: string) => void;
  onLongPress: (tag: unknown) => void;
  onLayout: (index: number, event: LayoutChangeEvent) => void;
  tabStyle?: StyleProp<ViewStyle>;
};

/** One title of the bar. That of the edit tab is no tab, and takes its presses itself. */
export const TabBarItem = memo(function TabBarItem(props: Props) {
  const { index, id, tag, active, renderTitle, onPress, onLongPress, onLayout, tabStyle } = props;
  // Leaves before any callback is attached, so this title reports no width and the bar reckons
  // with 0 for it. `renderTitle` gets no argument here, as the entry is never the active one to
  // look at.
  if (id === TABS.EDIT) return <View style={tabStyle}>{renderTitle()}</View>;

  return (
    <Touchable
      role="tab"
      aria-selected={active}
      testID={`Tab#${id}`}
      onPress={() => requestAnimationFrame(() => onPress(index, id))}
      onLongPress={() => tag && onLongPress(tag)}
      onLayout={(event) => onLayout(index, event)}
    >
      <View>
        {renderTitle(active)}
        {hasBadge(id) && <ShortcutBadge type={id} />}
      </View>
    </Touchable>
  );
});
