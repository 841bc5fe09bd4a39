import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Alert, type Rationale } from 'react-native';
import { withTimeout } from '../parts/withTimeout';

export type PositionRequest = {
  /** Why the app asks. Android shows it to somebody who has refused before. */
  rationale: Rationale;
  /** In milliseconds. In a browser the time that its question stays unanswered counts too. */
  timeout: number;
  /** How many milliseconds old a position may be that the device already has. */
  maximumAge: number;
};

export type PositionResult =
  | { status: 'found'; latitude: number; longitude: number }
  | { status: 'refused' | 'unavailable' | 'timedOut' };

const agreesTo = ({ title, message, buttonNeutral, buttonNegative, buttonPositive }: Rationale) =>
  new Promise<boolean>((resolve) => {
    const declining = [buttonNeutral, buttonNegative].filter(Boolean);
    const buttons = [
      ...declining.map((text) => ({ text, onPress: () => resolve(false) })),
      { text: buttonPositive, onPress: () => resolve(true) },
    ];
    Alert.alert(title, message, buttons, { cancelable: true, onDismiss: () => resolve(false) });
  });

/** Not through `permissions.ts`: since Android 12 the exact position must be asked for together with the rough one. */
async function mayLocateExactly(rationale: Rationale) {
  const { status, canAskAgain } = await getForegroundPermissionsAsync();
  if (status === 'denied' && canAskAgain && !(await agreesTo(rationale))) return false;
  return (await requestForegroundPermissionsAsync()).android?.accuracy === 'fine';
}

async function locate(maximumAge: number): Promise<PositionResult> {
  // For a single position, the interval is the age that it may have.
  const { coords } = await getCurrentPositionAsync({ accuracy: Accuracy.High, timeInterval: maximumAge });
  return { status: 'found', latitude: coords.latitude, longitude: coords.longitude };
}

/** Asks for the permission and takes one exact position. Never rejects. A permission for a rough one is a refusal. */
export async function getCurrentPosition(request: PositionRequest): Promise<PositionResult> {
  try {
    if (!(await mayLocateExactly(request.rationale))) return { status: 'refused' };
    return await withTimeout(locate(request.maximumAge), request.timeout, { status: 'timedOut' });
  } catch {
    return { status: 'unavailable' };
  }
}
