import type { FullScreenHeaderProps } from './types';

/** A home's pictures, one to a page, over the whole screen. */
export function FullScreenHeader(_: FullScreenHeaderProps) {
  return null;
}
