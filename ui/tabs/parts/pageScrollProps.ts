import type { ReactElement } from 'react';
import { isIOS } from '@/core/config';
import { Padding } from '@/ui/tokens';
import type { PageScrollProps } from '../types';
import { type Heights, topOffset } from './heights';
import type { PageScroll } from './PageScroll';

/** The room below the last row, which the gradient covers. */
export const BOTTOM_SPACE = 10 * Padding.SMALL;

type Shared = Heights &
  Pick<PageScrollProps, 'resetTabScroll'> & { width: number; messageBlock?: ReactElement | null | false };

export const pageScrollProps = (
  { onScroll, ref }: PageScroll,
  { width, messageBlock, resetTabScroll, ...heights }: Shared,
): PageScrollProps => ({
  directionalLockEnabled: true,
  scrollsToTop: true,
  automaticallyAdjustContentInsets: false,
  style: { width },
  scrollEventThrottle: 16,
  contentOffset: { x: 0, y: topOffset(heights) },
  contentInset: { top: heights.max, bottom: BOTTOM_SPACE },
  ...(messageBlock && {
    ListHeaderComponent: messageBlock,
    invertStickyHeaders: true,
    stickyHeaderIndices: isIOS ? [0] : undefined,
  }),
  onScroll,
  ref,
  resetTabScroll,
});
