import { useCallback, useEffect, useState } from 'react';
import { toImmutable } from '@/core/immutable';
import type { RouteParams } from '@/core/navigation/types';
import { failureOf } from '@/core/request/failure';
import { getState } from '@/core/store/storeRef';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import { fetchPion } from '@/data/pions/fetchPion';
import type { Load } from '@/ui/hooks/useRequest';

/**
 * The item that a screen was opened for: as it was handed over, as its folder holds it, or else from the server. Later
 * changes are not followed. Without an id there is nothing to wait for.
 */
export function useOpenedPion({ id, cardId, pion: given }: NonNullable<RouteParams['Note']>) {
  const [pion, setPion] = useState(() => given ?? getPionByIdFromCard(getState(), cardId, id));
  const [status, setStatus] = useState<Load['status']>('loading');
  const missingId = pion ? undefined : id;

  const load = useCallback(() => {
    if (!missingId) return;
    setStatus('loading');
    fetchPion(missingId).then(
      (fetched) => setPion(toImmutable(fetched)),
      (error) => setStatus(failureOf(error)),
    );
  }, [missingId]);
  useEffect(load, [load]);

  return { pion, load: missingId ? { status, retry: load } : undefined };
}
