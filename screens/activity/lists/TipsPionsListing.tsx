import type { HomeListProps } from './types';

/** The tips for a home, first the unread ones. */
export function TipsPionsListing(_: HomeListProps) {
  return null;
}
