/** Stands in for `platform/lifecycle/presence` in every test. */
const listeners = new Set<(inFront: boolean) => void>();

export function watchPresence(listener: (inFront: boolean) => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const watchAttention = () => () => {};

/** The app leaves the front, or returns to it. */
export function tellPresence(inFront: boolean) {
  for (const listener of listeners) listener(inFront);
}
