/*
 * Shows the choices of a menu button as a white box with a caret, on a dimmed layer that fades in
 * over the frame. The button's position decides whether the box lies below or above it. A press
 * beside the box closes the menu, and so does each choice after running its action. The caller
 * owns whether the menu is open and has to unmount it in `close`.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useFade } from '@/ui/hooks/animatedValues';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { useFrame } from '@/ui/layers/useFrame';
import type { PionMenuItem } from '@/ui/popups/types';
import { RowEllipsisMenu } from '@/ui/rows/RowEllipsisMenu';
import { Color, MODAL_ANIMATION_DURATION, Padding, shadow } from '@/ui/tokens';

const ROW_HEIGHT = 52;
const CARET_SIZE = 16;
/** The room that the glyph leaves beside its base, and a point more so that no seam shows. */
const CARET_INSET = 6;

type Props = {
  items: readonly PionMenuItem[];
  close: () => void;
  /** The button's top left corner in the frame. */
  anchorX: number;
  /**
   * Measured from the top of the frame, in the same units as the height that `useFrame` gives, as
   * the two are compared and subtracted.
   */
  anchorY: number;
  /**
   * The caret is centred in a strip of this width that starts at `anchorX`, which puts it under or
   * over the middle of the button.
   */
  menuIconContainerWidth: number;
};

/** The list that drops from a menu button, or rises from one in the lower half of the screen. */
export function Menu({ items, close, anchorX, anchorY, menuIconContainerWidth }: Props) {
  const { height } = useFrame();
  const opacity = useFade(1, { from: 0, duration: MODAL_ANIMATION_DURATION });
  const view = useKeyboardFocus(close);
  // In a frame 800 high, a button at 300 makes the menu drop and one at 600 makes it rise. Exactly
  // 400 rises too.
  const drops = anchorY < height / 2;

  // The item's own action runs first and the menu closes after it. An item without an action just
  // closes the menu.
  const choose = (item: PionMenuItem) => {
    item.onPress?.();
    close();
  };

  // With a height of 800 and `anchorY` 300, the caret starts at 316. With 600 the column is
  // reversed, so the caret is laid out from the bottom: 800 - 600 - 16 leaves 184 below it, and
  // the box stands above. In both cases the margin of -6 draws the box over the caret's empty
  // edge. The rows are keyed by label, so two items of one menu must not share one.
  return (
    <Animated.View ref={view} style={[styles.layer, !drops && styles.rising, { opacity }]}>
      <Touchable
        label={t('controls.close')}
        feedback="none"
        onPress={close}
        style={StyleSheet.absoluteFill}
      />
      <View
        style={[
          styles.caret,
          { width: menuIconContainerWidth, marginLeft: anchorX },
          drops
            ? { marginTop: anchorY + CARET_SIZE, marginBottom: -CARET_INSET }
            : { marginBottom: height - anchorY - CARET_SIZE, marginTop: -CARET_INSET },
        ]}
      >
        <GlyphIcon name="caret-down" size={CARET_SIZE} color={Color.WHITE} style={drops && styles.turned} />
      </View>
      <View style={styles.box}>
        {items.map((item, index) => (
          <View key={item.label} style={styles.row}>
            <RowEllipsisMenu
              data={{ ...item, title: item.label, subtitle: item.description, onPress: () => choose(item) }}
              underline={index < items.length - 1}
            />
          </View>
        ))}
      </View>
    </Animated.View>
  );
}

/**
 * The caret overlaps the box and needs its `zIndex` to stay in front. It takes no pointer events,
 * so a press on its strip reaches the closing layer behind. The glyph points down by itself and is
 * turned only for a menu that drops.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, backgroundColor: Color.BLACK_30 },
  rising: { flexDirection: 'column-reverse' },
  caret: { alignItems: 'center', zIndex: 1, pointerEvents: 'none' },
  turned: { transform: [{ rotate: '180deg' }] },
  box: {
    ...shadow(4, 0.5, 4, 8),
    marginHorizontal: Padding.TINY,
    paddingVertical: Padding.TINY,
    paddingHorizontal: Padding.MEDIUM,
    borderRadius: 8,
    backgroundColor: Color.WHITE,
  },
  row: { height: ROW_HEIGHT, justifyContent: 'center', overflow: 'hidden' },
});
