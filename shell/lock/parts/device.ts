import { t } from '@/core/i18n/translate';
import { deleteCredentials, writeCredentials } from '@/platform/persistence/credentials';
import { getBundleId, getDeviceId } from '@/platform/system/device';
import {
  authenticate,
  enrolledBiometry,
  hasBiometricSensor,
  isDeviceSecured,
} from '@/platform/system/deviceLock';

/**
 * What the lock asks of the device; none of it rejects. The proof is the device's prompt. The entry only marks that a
 * lock is set up: one that the prompt had to release would be lost with the next change of fingerprints.
 */

const service = () => `AppLock.${getBundleId()}`;
/** Never read or compared. */
const PLACEHOLDER = 'placeholder';

let openPrompt: Promise<true | null> | null = null;
let promptClosedAt = 0;

/** The pass code prompt is another app to Android, so ours goes to the background for it. */
export const isPromptOpen = () => openPrompt !== null;
export const timeSincePrompt = () => Math.abs(Date.now() - promptClosedAt);

async function prompt(): Promise<true | null> {
  const texts = { title: t('appLock.authPrompt'), cancelLabel: t('header.cancel') };
  const passed = await authenticate(texts).catch(() => false);
  openPrompt = null;
  promptClosedAt = Date.now();
  return passed || null;
}

/**
 * Asks the person to prove themselves: true if they did, null for a cancel or any failure. Whoever asks while the
 * prompt is open is given its answer: another root of the app may be locked too.
 */
export function getAppLockData(): Promise<true | null> {
  openPrompt ??= prompt();
  return openPrompt;
}

/** Says whether the entry was written. */
export const setAppLock = () =>
  writeCredentials(service(), { username: getDeviceId(), password: PLACEHOLDER }).then(
    () => true,
    () => false,
  );

export const resetAppLock = () => deleteCredentials(service()).catch(() => {});

export const getSupportedBiometricType = () => enrolledBiometry().catch(() => null);
export const hasLockMethod = () => isDeviceSecured().catch(() => false);
/** Asked where no type is reported: there is a sensor, which has not been set up. */
export const isAndroidDeviceNotActivated = () => hasBiometricSensor().catch(() => false);
