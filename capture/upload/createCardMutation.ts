/*
 * Asks the server for a new folder and puts the one it answers with in the store. Both ways to
 * fail, a thrown error and an answer without a folder, end in `report`, which logs and gives the
 * null that callers must check for.
 */
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { client } from '@/core/request/client';
import { withProps } from '@/core/withProps';
import { CreateCard } from '@/data/cards/documents';
import { storeNewCard } from '@/data/cards/newCard';
import type { Tag } from '@/data/records';

type NewCard = { home: string; title?: string; tags?: readonly Partial<Tag>[] | null };

function report(error: unknown, value: string) {
  logError(ERRORS.CARD.CREATE, error, { report: true, tag: { name: TAGS.CARD, value } });
  return null;
}

/** Makes a folder and stores it. Gives null when none was made; telling the person is up to the caller. */
export async function createCardMutation({ home, title, tags }: NewCard) {
  try {
    const variables = { title, home, tags };
    // With 'all', errors in the answer do not throw, so a folder that comes along with them is
    // still stored.
    const result = await client.mutate({ mutation: CreateCard, variables, errorPolicy: 'all' });
    const card = result.data?.card;
    if (!card) return report(new Error('No card created'), ERRORS.CARD.CREATE);
    storeNewCard(card);
    return { ...result, data: { card } };
  } catch (error) {
    return report(error, (error as Error).message);
  }
}

export const withCreateCardMutation = withProps({ createCardMutation });
