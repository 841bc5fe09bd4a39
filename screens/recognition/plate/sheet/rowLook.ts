import type { ViewStyle } from 'react-native';
import { Color, Padding, UNDERLINE_HEIGHT } from '@/ui/tokens';

/** A row of the sheet. */
export const ROW: ViewStyle = {
  height: 6 * Padding.SMALL,
  marginLeft: 2 * Padding.SMALL,
  justifyContent: 'center',
  borderBottomWidth: UNDERLINE_HEIGHT,
  borderColor: Color.BLACK(25),
};
