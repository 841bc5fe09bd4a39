/*
 * Gathers what a tab's page spreads on its list, which ties the list's ref and scroll events to
 * that page's `PageScroll`.
 */
import type { ReactElement } from 'react';
import { Padding } from '@/ui/tokens';
import type { PageScrollProps } from '../types';
import type { PageScroll } from './PageScroll';

/** The room below the last row, which the gradient covers. */
export const BOTTOM_SPACE = 10 * Padding.SMALL;

type Shared = Pick<PageScrollProps, 'resetTabScroll'> & {
  width: number;
  messageBlock?: ReactElement | null | false;
};

/**
 * A `messageBlock` that is null or false adds no `ListHeaderComponent` key at all.
 */
export const pageScrollProps = (
  { onScroll, ref }: PageScroll,
  { width, messageBlock, resetTabScroll }: Shared,
): PageScrollProps => ({
  style: { width },
  scrollEventThrottle: 16,
  ...(messageBlock && { ListHeaderComponent: messageBlock }),
  onScroll,
  ref,
  resetTabScroll,
});
