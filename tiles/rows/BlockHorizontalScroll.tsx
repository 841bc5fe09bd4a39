import type { StyleProp, ViewStyle } from 'react-native';
import type { PionType } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { TileItem } from '@/data/tiles';

export type BlockHorizontalScrollProps = {
  data?: readonly TileItem[];
  sectionId: string;
  homeId?: string | null;
  /** The row stands under a shortcut of the Files tab, which has a tile size of its own. */
  pionType?: PionType;
  /** The side of a tile, in place of the section's own. */
  size?: number;
  /** Ends the row with a tile that shows more. Callers give the section's id. */
  footer?: string;
  homeTitle?: string;
  /** Gives the tiles a button that takes them off the row. */
  onItemDismiss?: (item: TileItem) => void;
  /** Takes the place of what a tile opens. */
  onItemPress?: (item?: TileItem) => void;
  hideIcon?: boolean;
  hideTag?: boolean;
  navigation?: ScreenNavigation;
  contentContainerStyle?: StyleProp<ViewStyle>;
  squarePlateStyle?: StyleProp<ViewStyle>;
  /** Draws all tiles of the first page, where a list inside a list would fail. */
  withScrollViewReplication?: boolean;
};

/** A section's items as tiles in a row, ten at a time. */
export const BlockHorizontalScroll = (_: BlockHorizontalScrollProps) => null;
