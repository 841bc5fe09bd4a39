import type { HapticKind } from './haptics';

/** A browser stays still. */
export const playHaptic = (_kind: HapticKind): void => {};
