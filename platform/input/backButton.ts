import { BackHandler } from 'react-native';

/** Hears the phone's Back before those who listened earlier. The handler says whether it has dealt with the press. */
export function listenToBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
