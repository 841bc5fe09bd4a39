import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { home, homeInvites, pendingHomeInvites } from '@/data/homes/actions';
import {
  dismissActionPion,
  fetchActionPions,
  fetchCardCrows,
  fetchTipPions,
  prefetchCard,
  prefetchPion,
} from '@/data/notification/actions';
import { type Payload, NOTIFICATION_TYPES as TYPES } from './payload';

const REFRESHES: Record<number, (payload: Payload) => AppAction[]> = {
  [TYPES.PREFETCH_CARD]: ({ cardId, ...infoData }) => [
    prefetchCard({ id: cardId, infoData: { ...infoData, skipInternal: true } }),
  ],
  [TYPES.PREFETCH_PION]: (payload) => [prefetchPion(payload)],
  [TYPES.DISMISS_ACTION_PION]: (payload) => [dismissActionPion(payload)],
  // A message may lie on the phone for days: the check takes back an invitation that is no longer open.
  [TYPES.SHARED_HOME_NOTIFICATION]: (payload) => [homeInvites.add(payload), homeInvites.check()],
  [TYPES.PREFETCH_CARD_ACTION_PIONS]: ({ cardId }) => [fetchActionPions({ card: cardId })],
  [TYPES.PREFETCH_HOME]: ({ homeId }) => (homeId ? [home.fetch({ id: homeId })] : []),
  [TYPES.PREFETCH_SHARE_HOME_INVITES]: () => [pendingHomeInvites.fetch()],
  [TYPES.PREFETCH_CARD_TIP_PIONS]: ({ cardId }) => [fetchTipPions({ card: cardId })],
  [TYPES.PREFETCH_CARD_CROWS]: (payload) => [fetchCardCrows(payload)],
};

/** Brings the store up to date with what a message says. It never changes the screen or the home in view. */
export function refresh(payload: Payload) {
  for (const action of REFRESHES[payload.type]?.(payload) ?? []) dispatch(action);
}
