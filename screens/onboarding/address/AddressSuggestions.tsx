import type { AddressSuggestionsProps } from './types';

/** The address search over the whole screen. */
export function AddressSuggestions(_: AddressSuggestionsProps) {
  return null;
}
