import type { PionType } from '@/core/constants/pions';
import { client } from '@/core/request/client';
import { whenKept } from '@/core/request/keptUploads';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { makeCard } from '@/data/cards/makeCard';
import { cardlessPionsCache } from '@/data/information/actions';
import { attemptsToMake, type Place, retryInHomeInView, tryInTurn } from '@/data/pions/attempts';
import { CreatePion, MovePion } from '@/data/pions/documents';
import type { Payload, Pion } from '@/data/records';
import { enterAdd } from './adds';

export type NewPionPlace = {
  homeId?: string | null;
  cardId?: string | null;
  /** Without `cardId`, the title of the folder in the home that takes the item. It is made if there is none. */
  cardTitle?: string | null;
};

type NewPion = NewPionPlace & {
  type: PionType;
  title?: string | null;
  payload?: Payload | null;
  /** The same on every attempt to make this one: the answer to an earlier one may have been lost. */
  creationId?: string;
};

/** For a title that is taken the server gives the folder that has it. Each attempt to make the item asks anew. */
async function inFolder(place: Place, title?: string | null): Promise<Place> {
  const { cardId, home } = place;
  if (cardId || !title || !home) return place;
  const { createdCard } = await makeCard({ title, home, createdFromSuggestion: true });
  return { cardId: createdCard.id, home };
}

/** What was typed in an item may have made it first. It waits for no folder, so that item lies in the inbox. */
async function fromInbox({ id, home }: Pion, cardId: string) {
  const variables = { cardId, pionIds: [id], fromInbox: true };
  const { data } = await client.mutate({ mutation: MovePion, variables });
  dispatch(cardlessPionsCache.deletePion({ id, homeId: home ?? null }));
  return { data: { pion: data?.movePionsToCard?.[0] ?? null } };
}

/**
 * Makes an item on the server. It goes to the home if its folder is gone, so ask the item where it lies. Storing it, and
 * telling of a failure, is up to the caller.
 */
export function createPionMutation({ homeId, cardId, cardTitle, payload, title, type, creationId }: NewPion) {
  const context = creationId ? { headers: { 'Idempotency-Key': creationId } } : undefined;
  const create = async (place: Place) => {
    const variables = { ...place, type, payload: { ...payload, title } };
    const answer = await client.mutate({ mutation: CreatePion, variables, context });
    const pion = answer.data?.pion;
    return cardTitle && place.cardId && pion && !pion.card ? fromInbox(pion, place.cardId) : answer;
  };
  const place = { cardId, home: homeId };
  return enterAdd(
    cardId,
    retryInHomeInView(place, async (known) => {
      if (creationId) await whenKept(creationId);
      return tryInTurn(attemptsToMake(await inFolder(known, cardTitle)), create);
    }),
  );
}

export const withCreatePionMutation = withProps({ createPionMutation });
