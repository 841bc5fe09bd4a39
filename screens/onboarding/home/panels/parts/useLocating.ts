/*
 * Finds the address at the device's position and reports it through one of two callbacks. While
 * `enabled` is true, the effect runs one search: position first, then the address for its
 * coordinates, then a check of that address. A missing position, a late lookup and an address that
 * fails the check all end in `onNotFound`.
 */
import { useEffect } from 'react';
import { t } from '@/core/i18n/translate';
import { getCurrentPosition } from '@/platform/system/location';
import { useLatest } from '@/ui/hooks/useLatest';
import { getSuggestionFromCoords, validateAddressFromSuggestion } from '../../../address/places';
import type { PlaceSuggestion } from '../../../address/types';

/**
 * The 12 seconds are used twice: for the position, and afresh for the address lookup, whose timer
 * starts only once a position is there.
 */
const LIMITS = { timeout: 12_000, maximumAge: 10_000 };

async function findAddress(): Promise<PlaceSuggestion | null> {
  const position = await getCurrentPosition({
    ...LIMITS,
    rationale: {
      title: t('permissions.location.title'),
      message: t('permissions.location.description'),
      buttonNeutral: t('permissions.askLater'),
      buttonNegative: t('permissions.cancel'),
      buttonPositive: t('permissions.ok'),
    },
  });
  if (position.status !== 'found') return null;
  const { latitude: lat, longitude: lng } = position;
  // The step can be left only through its result, so no answer counts as none found.
  const tooLate = new Promise<null>((resolve) => setTimeout(resolve, LIMITS.timeout, null));
  const suggestion = await Promise.race([getSuggestionFromCoords({ lat, lng }), tooLate]);
  return validateAddressFromSuggestion(suggestion) ? suggestion : null;
}

type Options = { enabled: boolean; onFound: (found: PlaceSuggestion) => void; onNotFound: () => void };

/** Takes one position each time that `enabled` turns true. */
export function useLocating({ enabled, onFound, onNotFound }: Options) {
  const tell = useLatest((found: PlaceSuggestion | null) => (found ? onFound(found) : onNotFound()));
  useEffect(() => {
    if (!enabled) return;
    // Belongs to one run of the effect. Turning `enabled` off or unmounting does not stop the
    // search, but its result is then dropped, and a later run has a flag of its own.
    let isWanted = true;
    void findAddress().then((found) => isWanted && tell(found));
    return () => {
      isWanted = false;
    };
  }, [enabled, tell]);
}
