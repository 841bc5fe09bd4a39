import type { PionType } from '@/core/constants/pions';
import { client } from '@/core/request/client';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { CreatePion } from '@/data/pions/documents';
import type { Payload } from '@/data/records';
import { enterAdd } from './adds';

type NewPion = {
  homeId?: string | null;
  cardId?: string | null;
  type: PionType;
  title?: string | null;
  payload?: Payload | null;
  /** The same on every attempt to make this one: the answer to an earlier one may have been lost. */
  creationId?: string;
};

/** Makes an item on the server. Storing it, and telling of a failure, is up to the caller. */
export function createPionMutation({ homeId, cardId, payload, title, type, creationId }: NewPion) {
  // An item with neither a folder nor a home would never be seen again.
  const home = homeId || (cardId ? null : currentHomeId(getState()));
  const variables = {
    ...(cardId && { cardId }),
    ...(home && { home }),
    type,
    payload: { ...payload, title },
  };
  const context = creationId ? { headers: { 'Idempotency-Key': creationId } } : undefined;
  return enterAdd(cardId, client.mutate({ mutation: CreatePion, variables, context }));
}

export const withCreatePionMutation = withProps({ createPionMutation });
