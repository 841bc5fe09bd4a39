import { AppState } from 'react-native';

/** Tells whenever the app leaves the front or returns to it. Out of sight, the system may end it without a word. */
export function watchPresence(listener: (inFront: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}
