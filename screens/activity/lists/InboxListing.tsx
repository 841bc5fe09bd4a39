import type { HomeListProps } from './types';

/** What came into the inbox of a home. */
export function InboxListing(_: HomeListProps) {
  return null;
}
