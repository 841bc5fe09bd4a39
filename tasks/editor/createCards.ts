import { firstValueFrom, from, timeout } from 'rxjs';
import { client } from '@/core/request/client';
import { DEFAULT_TIMEOUT } from '@/core/request/query';
import { CreateCards } from '@/data/cards/documents';
import { storeNewCard } from '@/data/cards/newCard';

/** Makes several folders in one request, stores them, and gives them in the same order. */
export async function createCards(variables: { home: string; cards: { title: string }[] }) {
  // The client would wait for ever on a dead line, and the editor with it.
  const answer = from(client.mutate({ mutation: CreateCards, variables }));
  const { data } = await firstValueFrom(answer.pipe(timeout(DEFAULT_TIMEOUT.timeout)));
  if (!data?.cards) throw new Error('No folders were created');
  data.cards.forEach(storeNewCard);
  return data.cards;
}
