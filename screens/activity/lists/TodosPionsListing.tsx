import type { HomeListProps } from './types';

/** The suggested actions of a home. */
export function TodosPionsListing(_: HomeListProps) {
  return null;
}
