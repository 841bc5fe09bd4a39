import { toImmutable } from '@/core/immutable';
import { dispatchForSender } from '@/core/session/forSender';
import { getState } from '@/core/store/storeRef';
import { cardlessPionsCache } from '@/data/information/actions';
import { getCardlessPionById } from '@/data/information/selectors';
import type { ImmutablePion, Pion } from '@/data/records';

/**
 * Shows an item of the inbox with the mark that its files are on their way. `end` stores it as it is then, and tells
 * whether it is still there: one that was deleted or moved meanwhile must not come back.
 */
export function waitInInbox(given: Pion | ImmutablePion, store = dispatchForSender()) {
  const pion = toImmutable(given as Pion);
  const id = pion.get('id');
  const homeId = pion.get('home') ?? null;
  store(cardlessPionsCache.addPion({ pion: pion.set('uploading', true), homeId }));
  return {
    end(filled: Pion | ImmutablePion = pion): boolean {
      const isThere = Boolean(getCardlessPionById(getState(), homeId, id));
      if (isThere) store(cardlessPionsCache.updatePion({ pion: filled, homeId }));
      return isThere;
    },
    remove: () => void store(cardlessPionsCache.deletePion({ id, homeId })),
  };
}
