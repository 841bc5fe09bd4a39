/*
 * Draws the three-dot button and opens a menu from it in one of two ways. With the bottom picker
 * on and a menu given by the caller, a press just calls that one. Otherwise a list drops down in a
 * modal layer, placed by where the button was measured. Whether the list is open and where it
 * hangs is state kept here, so the list closes through the `close` it is handed.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import {
  ColorType,
  HEIGHT_TYPE_SHORT,
  HEIGHT_TYPE_TALL,
  HeightType,
  Tappable,
  WidthType,
} from '@/ui/buttons/touchables/Tappable';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { HapticFeedback } from '@/ui/device/haptics';
import { AppIcons } from '@/ui/icons/registry';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { measureInFrame } from '@/ui/layers/measureInFrame';
import type { PionMenuItem } from '@/ui/popups/types';
import { Color, pionBottomPicker, ShadowStyles } from '@/ui/tokens';
import { Menu } from './parts/Menu';

export type PionMenuProps = {
  items?: readonly PionMenuItem[];
  /** Shows the caller's own menu in place of the drop-down list. */
  renderCustomMenu?: () => void;
  /**
   * Runs at each opening, before either kind of menu is shown.
   */
  onOpenMenu?: () => void;
  /**
   * Colours the plain dots only, as the unified button draws an image.
   */
  ellipsisColor?: string;
  colorType?: ColorType;
  /**
   * The unified button is TINY whatever this says, but the list still takes its icon width from
   * it.
   */
  heightType?: HeightType;
  widthType?: WidthType;
  /** The white, rounded button. */
  unified?: boolean;
  testID?: string;
};

/** The button with three dots that opens the menu of an item, a folder or a list. */
export function PionMenu({
  items = EMPTY_ARRAY,
  renderCustomMenu,
  onOpenMenu,
  ellipsisColor = Color.BLACK_30,
  colorType = ColorType.BRIGHT,
  heightType = HeightType.SHORT,
  widthType = WidthType.SQUARE,
  unified = false,
  testID = 'PionMenu.TimelineMenu',
}: PionMenuProps) {
  const button = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  // Holds 0, 0 until the first measurement comes back, and later the place of the last opening
  // until it is measured again.
  const [anchor, setAnchor] = useState({ anchorX: 0, anchorY: 0 });

  const close = () => setOpen(false);

  const open = () => {
    // Both are needed: without the bottom picker a custom menu is passed over, and the list shows
    // `items`.
    if (pionBottomPicker && renderCustomMenu) {
      onOpenMenu?.();
      renderCustomMenu();
      return;
    }
    HapticFeedback.trigger('impactLight');
    onOpenMenu?.();
    setOpen(true);
    // Measured at each opening, as the button may have moved since. A unified button at x = 300
    // gives an anchor of 297.5, a plain one 299.5.
    measureInFrame(button.current, ({ x, y }) =>
      setAnchor({ anchorX: x - (unified ? 2.5 : 0.5), anchorY: y }),
    );
  };

  return (
    <View ref={button} collapsable={false}>
      <Tappable
        label={t('controls.menu')}
        testID={testID}
        onPress={open}
        colorType={colorType}
        heightType={unified ? HeightType.TINY : heightType}
        widthType={unified ? WidthType.WIDE : widthType}
        style={unified && styles.unified}
      >
        {unified ? (
          <Image source={AppIcons.ELLIPSIS.free} style={styles.dots} />
        ) : (
          <Ellipsis ellipsisColor={ellipsisColor} />
        )}
      </Tappable>
      {isOpen && (
        <ModalLayer onRequestClose={close}>
          <Menu
            {...anchor}
            items={items}
            close={close}
            menuIconContainerWidth={heightType === HeightType.TALL ? HEIGHT_TYPE_TALL : HEIGHT_TYPE_SHORT}
          />
        </ModalLayer>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  unified: { ...ShadowStyles.SHADOW_STANDARD, width: 44, backgroundColor: Color.WHITE },
  dots: { width: 28, height: 28 },
});
