import type { ManualProps } from './types';

/** The address search. */
export function Manual(_: ManualProps) {
  return null;
}
