/*
 * Plain style objects that keep pages under the status bar and their titles alike.
 */
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { Color, FontStyle, Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/** What the search and the typed form share. */
export const PAGE = {
  flex: 1,
  paddingTop: STATUS_BAR_HEIGHT + Padding.BIG,
  paddingHorizontal: HORIZONTAL_PADDINGS,
} as const;

/**
 * `as const` keeps `textAlign` the literal 'center', which a text style requires.
 */
export const PAGE_TITLE = {
  ...FontStyle.TITLE_NORMAL,
  color: Color.BLACK_60,
  textAlign: 'center',
  marginBottom: 3 * Padding.SMALL,
} as const;
