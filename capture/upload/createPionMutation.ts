import type { PionType } from '@/core/constants/pions';
import { client } from '@/core/request/client';
import { withProps } from '@/core/withProps';
import { CreatePion } from '@/data/pions/documents';
import { orToHome, orToHomeInView, sendFirst } from '@/data/pions/orWithoutFolder';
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

/**
 * Makes an item on the server. It goes to the home if its folder is gone, so ask the item where it lies. Storing it, and
 * telling of a failure, is up to the caller.
 */
export function createPionMutation({ homeId, cardId, payload, title, type, creationId }: NewPion) {
  const context = creationId ? { headers: { 'Idempotency-Key': creationId } } : undefined;
  const create = (place: object) => {
    const variables = { ...place, type, payload: { ...payload, title } };
    return client.mutate({ mutation: CreatePion, variables, context });
  };
  const place = { cardId, home: homeId };
  return enterAdd(
    cardId,
    orToHomeInView(place, (known) => sendFirst(orToHome(known), create)),
  );
}

export const withCreatePionMutation = withProps({ createPionMutation });
