import type { PionType } from '@/core/constants/pions';
import { client } from '@/core/request/client';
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
};

/** Makes an item on the server. Storing it, and telling of a failure, is up to the caller. */
export const createPionMutation = ({ homeId, cardId, payload, title, type }: NewPion) =>
  enterAdd(
    cardId,
    client.mutate({
      mutation: CreatePion,
      variables: {
        ...(cardId && { cardId }),
        ...(homeId && { home: homeId }),
        type,
        payload: { ...payload, title },
      },
    }),
  );

export const withCreatePionMutation = withProps({ createPionMutation });
