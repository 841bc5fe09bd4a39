import { AppState } from 'react-native';

/** Tells whether the person has turned to this window or to another, though both stay in sight. A phone has only one. */
export const watchAttention = (_listener: (isHere: boolean) => void) => () => {};

/** Tells whenever the app leaves the front or returns to it. Out of sight, the system may end it without a word. */
export function watchPresence(listener: (inFront: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}
