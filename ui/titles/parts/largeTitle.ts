import type { TextStyle } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** A folder's title looks the same while it is read and while it is typed. */
export const LARGE_TITLE: TextStyle = {
  ...FontStyle.TITLE_HUGE,
  color: Color.BLACK(),
  textAlign: 'left',
  marginHorizontal: 2 * Padding.SMALL,
  marginTop: 3,
};
