import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { getSquarePlatePionType, NON_DISMISSIBLE_SQUARE_PLATE_TYPES } from '@/data/tiles';
import { Padding } from '@/ui/tokens';
import { SquarePlateComponentsByType } from '../componentTable';
import type { SquarePlateProps } from '../frame/types';

/** One item of a row or a grid, drawn anew only when one of its properties changes. A kind without a tile leaves no gap. */
export const RowTile = memo(function RowTile({ data, onDismiss, containerStyle, ...look }: SquarePlateProps) {
  const type = getSquarePlatePionType(data) ?? '';
  const Tile = SquarePlateComponentsByType[type];
  if (!Tile) return null;
  return (
    <Tile
      {...look}
      data={data}
      onDismiss={NON_DISMISSIBLE_SQUARE_PLATE_TYPES.includes(type) ? undefined : onDismiss}
      containerStyle={[rowStyles.tile, containerStyle]}
    />
  );
});

export const rowStyles = StyleSheet.create({
  tile: { marginLeft: Padding.SMALL, marginBottom: 2 * Padding.SMALL },
});
