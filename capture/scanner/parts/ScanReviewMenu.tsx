/*
 * Stacks round buttons in a column that opens and closes by scrolling. Space above the content
 * lets it rest at two ends: at offset 0 the buttons are down and hidden, and at the far end they
 * stand open. The scroll position is the source of truth: a press on the chevron or a call from
 * the parent merely scrolls, and `isCollapsed` follows from the offset reported back.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Outline } from '@/ui/icons/drawings/Drawing';
import type { outlines } from '@/ui/icons/drawings/outlines';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { useFrame } from '@/ui/layers/useFrame';
import { CENTRED, Color, circle, Padding, relativeSize, shadow } from '@/ui/tokens';
import { MENU_BUTTON_SIZE, SCROLL_OFFSET } from '../../constants';

/**
 * `icon` is also the key in the list, so each option needs a different one.
 */
export type MenuOption = { icon: keyof typeof outlines; label: string; onPress: () => void };
/**
 * Lets the parent close the menu; opening is left to the person and to the first layout.
 */
export type ScanMenuHandle = { collapseMenu: () => void };

const MenuItem = ({ icon, label, onPress }: MenuOption) => (
  <Touchable label={label} onPress={onPress} style={styles.item}>
    <Outline name={icon} size={ICON_SIZE} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
  </Touchable>
);

type Props = { ref?: Ref<ScanMenuHandle>; options: MenuOption[] };

/** What can be done with the shown page. The column stands open, and can be pushed down out of the way. */
export function ScanReviewMenu({ ref, options }: Props) {
  const systemBar = useSystemBar();
  // The column ends above the system bar, so its height leaves that out, and the space above the
  // content is worked out from the same height.
  const height = useFrame().height - systemBar;
  const [isCollapsed, setCollapsed] = useState(false);
  // Offsets are fractional, so anything below 1 counts as closed: 0.4 is closed, 1 is open.
  // Setting the state here keeps it right for drags as well as presses.
  const scrolling = useScrollRest({ onMove: (offset) => setCollapsed(offset < 1) });
  // Neither function touches `isCollapsed`, which changes when the scroll arrives. Setting it here
  // too could put the chevron at odds with the real position.
  const collapseMenu = () => scrolling.ref.current?.scrollTo({ y: 0 });
  const openMenu = () => scrolling.ref.current?.scrollToEnd();
  useImperativeHandle(ref, () => ({ collapseMenu }));

  // The jump to the end on a change of content size opens the menu at first layout, without
  // movement. It runs again whenever that size changes, so a closed menu would open then. The
  // collapsed buttons are faded and also put out of reach, as being invisible alone would not stop
  // a press.
  return (
    <ScrollView
      {...scrolling}
      testID="ScanMenuListTestId"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
      onContentSizeChange={() => scrolling.ref.current?.scrollToEnd({ animated: false })}
      style={[styles.column, { height, bottom: systemBar }]}
      contentContainerStyle={[styles.content, { paddingTop: SCROLL_OFFSET(height) }]}
    >
      <Touchable
        label={t('controls.menu')}
        aria-expanded={!isCollapsed}
        onPress={isCollapsed ? openMenu : collapseMenu}
        style={styles.head}
      >
        <GlyphIcon
          name={isCollapsed ? 'chevron-up-flat' : 'chevron-down-flat'}
          size={24}
          color={Color.PLACEHOLDER}
        />
      </Touchable>
      <View style={isCollapsed && styles.hidden} {...(isCollapsed && OUT_OF_REACH)}>
        {options.map((option) => (
          <MenuItem key={option.icon} {...option} />
        ))}
      </View>
    </ScrollView>
  );
}

const ICON_SIZE = 26;
/** The column would cut off the shadows of its buttons. */
const SHADOW_ROOM = 16;

/**
 * The column begins 16 further left and is 32 wider than its buttons, and the side padding of 16
 * puts them back at relativeSize(20). Change `SHADOW_ROOM` alone and the buttons stay in place.
 */
const styles = StyleSheet.create({
  // The page behind the empty part can still be swiped.
  column: {
    position: 'absolute',
    left: relativeSize(20) - SHADOW_ROOM,
    width: MENU_BUTTON_SIZE + 2 * SHADOW_ROOM,
    pointerEvents: 'box-none',
  },
  content: { pointerEvents: 'box-none', paddingHorizontal: SHADOW_ROOM },
  head: { width: 7 * Padding.SMALL, height: 28, alignItems: 'center' },
  // Their upper edge would stick out under the chevron.
  hidden: { opacity: 0, pointerEvents: 'none' },
  item: {
    ...shadow(8, 0.3, 8, 16),
    ...CENTRED,
    ...circle(MENU_BUTTON_SIZE),
    marginBottom: 12,
    backgroundColor: Color.WHITE,
  },
});
