/*
 * Draws the controls above a list: a chip that turns the order round, the name of the sort field,
 * and the layout selector on the right. Nothing is stored here. Presses go out through the
 * callbacks, and the row changes once the parent passes new values back. Values left out fall back
 * to the grid, newest-style `RECENT` sorting and descending order.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { MiniCardsViewMode, SortByDirections, type SortByType, SortByTypes } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { withHaptic } from '@/ui/device/haptics';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { ViewSelector, type ViewSelectorProps } from './ViewSelector';

type DirectionProps = { orderDirection: string; onChangeSortDirection: () => void };

/** Turns the order round. */
function SortByTab({ orderDirection, onChangeSortDirection }: DirectionProps) {
  // Anything other than `DESC` is shown as ascending. Label and icon both tell the order in use,
  // not the one a press would bring.
  const isDescending = orderDirection === SortByDirections.DESC;
  return (
    <Touchable
      label={t(isDescending ? 'controls.descending' : 'controls.ascending')}
      testID="SortByTab"
      onPress={withHaptic('impactLight', onChangeSortDirection)}
      style={styles.chip}
    >
      <Image
        source={isDescending ? AppIcons.SORT_DOWN.free : AppIcons.SORT_UP.free}
        resizeMode="contain"
        style={styles.direction}
      />
    </Touchable>
  );
}

type Props = Pick<ViewSelectorProps, 'modes'> & {
  /** The layout in use. */
  selected?: string;
  orderDirection?: string;
  /**
   * Becomes the last part of a translation key, `cards.tabs.sortBy.` plus this value, so a new
   * sort type needs a text under that key.
   */
  orderBy?: SortByType;
  onViewModeChange: ViewSelectorProps['onPress'];
  /**
   * Called without the new direction; the parent works it out from the one it holds.
   */
  onChangeOrderDirection: () => void;
  /** Without it the field only shows. */
  onPressSortBy?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  viewIconContainerStyle?: StyleProp<ViewStyle>;
};

/** The row above a list that says how it is sorted and laid out. */
export const TabSorting = ({
  selected = MiniCardsViewMode.GRID,
  orderDirection = SortByDirections.DESC,
  orderBy = SortByTypes.RECENT,
  onViewModeChange,
  onChangeOrderDirection,
  onPressSortBy,
  modes,
  containerStyle,
  viewIconContainerStyle,
}: Props) => (
  <View style={[styles.row, containerStyle]}>
    <View style={styles.sorting}>
      <SortByTab orderDirection={orderDirection} onChangeSortDirection={onChangeOrderDirection} />
      <Touchable
        disabled={!onPressSortBy}
        onPress={withHaptic('impactLight', onPressSortBy)}
        style={onPressSortBy && styles.chip}
      >
        <Text allowFontScaling={false} style={[styles.field, !onPressSortBy && styles.fixed]}>
          {t(`cards.tabs.sortBy.${orderBy}`)}
        </Text>
      </Touchable>
    </View>
    <ViewSelector
      modes={modes}
      selected={selected}
      onPress={onViewModeChange}
      iconContainer={viewIconContainerStyle}
    />
  </View>
);

/**
 * Half of it is the corner radius, 28 / 2 = 14, which makes the ends of a chip fully round.
 */
const CHIP_HEIGHT = 28;

/**
 * `chip` is shared by the direction button and the field. A field that can't be pressed goes
 * without it and takes `fixed` over `field`, so it reads as plain grey text instead of a button.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 2 * Padding.SMALL,
  },
  sorting: { flexDirection: 'row', alignItems: 'center', gap: Padding.SMALL },
  chip: {
    height: CHIP_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: Padding.SMALL,
    borderRadius: CHIP_HEIGHT / 2,
    backgroundColor: Color.BLACK(5),
  },
  direction: { width: 31, height: 16 },
  field: { ...FontStyle.CARD_TAG_FAT, color: Color.BUTTON_BLUE_TEXT_COLOR },
  fixed: { color: Color.BLACK(60) },
});
