/*
 * Makes one tile for several to-dos: an icon and their number, side by side on a green gradient
 * that covers the square. The number arrives with the item, and a press opens the to-dos of the
 * start tab.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Image, StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import { SquarePlateTypes } from '@/data/tiles';
import { FittedText } from '@/ui/components/FittedText';
import { AppButtons } from '@/ui/icons/registry';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, FontStyle } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { Layer } from './parts/pictures';

type Summary = { count: number };

/**
 * From top to bottom. `as const` keeps it a tuple of two colours instead of an array of unknown
 * length.
 */
const GREENS = [Color.ACTION_PLATE_TOP_GREEN, Color.ACTION_PLATE_BOTTOM_GREEN] as const;

function Body({ item: { count }, size }: TileBodyProps<Summary>) {
  // Icon and number grow with the tile, rounded down: at a size of 100 the icon measures 25 and
  // the number has a font size of 33.
  const icon = { width: Math.floor(size / 4), height: Math.floor(size / 4) };
  return (
    <Layer size={size}>
      <LinearGradient colors={GREENS} style={[styles.row, getGenericPlateStyle(size)]}>
        <Image source={AppButtons.TODO} resizeMode="contain" style={icon} />
        <FittedText style={[styles.count, { fontSize: Math.floor(size / 3) }]}>{count}</FittedText>
      </LinearGradient>
    </Layer>
  );
}

/** Stands for all to-dos of What's new. */
export const MultiActionSquarePlate = tileOf<Summary>({
  type: SquarePlateTypes.MULTI_ACTION,
  name: 'MultiActionSquarePlate',
  caption: ({ count }) => t('pion.action.todos', { count }),
  Body,
  open: (_, { navigation }) => navigation.navigate(RouteNames.HOME_START, { subTab: START_TAB_SUBTABS.TODO }),
});

/**
 * The line height of the font style is taken out after the spread, because a fixed one would not
 * follow the font size set for each tile.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  count: { ...FontStyle.TITLE_ENORMOUS, lineHeight: undefined, color: Color.WHITE },
});
