import { Camera } from 'expo-camera';
import { useEffect, useState } from 'react';
import { watchPresence } from '../../lifecycle/presence';

type Access = { camera: boolean; microphone: boolean };

async function askForMicrophone(): Promise<boolean> {
  const { granted, canAskAgain } = await Camera.getMicrophonePermissionsAsync();
  return granted || (canAskAgain && (await Camera.requestMicrophonePermissionsAsync()).granted);
}

async function findAccess(withSound: boolean): Promise<Access> {
  const { granted: camera } = await Camera.getCameraPermissionsAsync();
  return { camera, microphone: camera && withSound && (await askForMicrophone()) };
}

/** Null until it is known. The camera itself is asked for when the app starts, and not again here. */
export function useCameraAccess(withSound: boolean): Access | null {
  const [access, setAccess] = useState<Access | null>(null);

  useEffect(() => {
    if (access?.camera) return;
    const look = () =>
      findAccess(withSound).then(setAccess, () => setAccess({ camera: false, microphone: false }));
    if (!access) return void look();
    // Refused: whoever returns to the app may come from the settings.
    return watchPresence((inFront) => inFront && look());
  }, [access, withSound]);

  return access;
}
