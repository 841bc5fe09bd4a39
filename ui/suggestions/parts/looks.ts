/*
 * Holds the size, corners and spacing that both kinds of tile share, so that they line up in one
 * strip.
 */
import type { ViewStyle } from 'react-native';
import { Padding } from '@/ui/tokens';
import { SUGGESTION_HEIGHT, SUGGESTION_WIDTH } from '../sizes';

export const TILE_RADIUS = 8;

/** The room of each tile in the strip. */
export const TILE_PLACE: ViewStyle = { marginLeft: Padding.SMALL, marginBottom: 3 * Padding.SMALL };

export const TILE: ViewStyle = {
  width: SUGGESTION_WIDTH,
  height: SUGGESTION_HEIGHT,
  borderRadius: TILE_RADIUS,
};
