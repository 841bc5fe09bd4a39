/*
 * Takes one position from the browser. Its two callbacks both resolve, so a failure arrives as a
 * status and not as a rejection.
 */
import { withTimeout } from '../parts/withTimeout';
import type { PositionRequest, PositionResult } from './location';

/**
 * An error other than a refusal counts as 'unavailable'; 'timedOut' comes only from `withTimeout`.
 */
const locate = (maximumAge: number) =>
  new Promise<PositionResult>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ status: 'found', latitude, longitude }),
      (error) => resolve({ status: error.code === error.PERMISSION_DENIED ? 'refused' : 'unavailable' }),
      { enableHighAccuracy: true, maximumAge },
    ),
  );

export async function getCurrentPosition({ timeout, maximumAge }: PositionRequest): Promise<PositionResult> {
  // Over plain http a browser refuses without asking anybody.
  if (!isSecureContext || !navigator.geolocation) return { status: 'unavailable' };
  return withTimeout(locate(maximumAge), timeout, { status: 'timedOut' });
}
