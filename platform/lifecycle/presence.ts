import { AppState } from 'react-native';

/** Tells when the person turns to another window, though this one stays in sight. A phone says nothing of that. */
export const watchOtherWindows = (_listener: () => void) => () => {};

/** Tells whenever the app leaves the front or returns to it. Out of sight, the system may end it without a word. */
export function watchPresence(listener: (inFront: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}
