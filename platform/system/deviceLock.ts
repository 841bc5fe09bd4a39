import * as LocalAuthentication from 'expo-local-authentication';

/** The lock of the device itself. A browser has none: it reports no type and no lock, and its prompt fails. */

export type BiometryType = 'fingerprint' | 'face' | 'iris';

const { FINGERPRINT, FACIAL_RECOGNITION, IRIS } = LocalAuthentication.AuthenticationType;

/** What the person has set up, not merely what the device could do. */
export async function enrolledBiometry(): Promise<BiometryType | null> {
  if (!(await LocalAuthentication.isEnrolledAsync())) return null;
  const types = await LocalAuthentication.supportedAuthenticationTypesAsync();
  if (types.includes(FINGERPRINT)) return 'fingerprint';
  if (types.includes(FACIAL_RECOGNITION)) return 'face';
  return types.includes(IRIS) ? 'iris' : null;
}

export const hasBiometricSensor = (): Promise<boolean> => LocalAuthentication.hasHardwareAsync();

/** Whether there is anything to ask for, if only a pass code. */
export const isDeviceSecured = async (): Promise<boolean> =>
  (await LocalAuthentication.getEnrolledLevelAsync()) !== LocalAuthentication.SecurityLevel.NONE;

/** Shows the system's prompt, and says whether the person passed it by biometrics or pass code. */
export const authenticate = async (prompt: { title: string; cancelLabel: string }): Promise<boolean> =>
  (
    await LocalAuthentication.authenticateAsync({
      promptMessage: prompt.title,
      cancelLabel: prompt.cancelLabel,
    })
  ).success;
