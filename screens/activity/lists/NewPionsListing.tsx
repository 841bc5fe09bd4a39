import type { HomeListProps } from './types';

/** The new items of a home. */
export function NewPionsListing(_: HomeListProps) {
  return null;
}
