import { memo } from 'react';
import { getSquarePlatePionType, NON_DISMISSIBLE_SQUARE_PLATE_TYPES } from '@/data/tiles';
import { SquarePlateComponentsByType } from '../../componentTable';
import type { SquarePlateProps, TileRecord } from '../../frame/types';

/** What all tiles of a row have in common. */
export type RowLook = Omit<SquarePlateProps, 'data'>;

/** One item of a row, drawn anew only when it changes. A kind without a tile leaves no gap. */
export const RowTile = memo(function RowTile({ item, look }: { item: TileRecord; look: RowLook }) {
  const type = getSquarePlatePionType(item) ?? '';
  const Tile = SquarePlateComponentsByType[type];
  if (!Tile) return null;
  const onDismiss = NON_DISMISSIBLE_SQUARE_PLATE_TYPES.includes(type) ? undefined : look.onDismiss;
  return <Tile {...look} data={item} onDismiss={onDismiss} />;
});
