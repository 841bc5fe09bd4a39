import type { ViewStyle } from 'react-native';
import { Color, Padding, ROW_LINE } from '@/ui/tokens';

/** A row of the sheet. */
export const ROW: ViewStyle = {
  height: 6 * Padding.SMALL,
  marginLeft: 2 * Padding.SMALL,
  justifyContent: 'center',
  ...ROW_LINE,
  borderBottomColor: Color.BLACK(25),
};
