import { enterAdd } from '@/capture/upload/adds';
import { whyNotFiled } from '@/cards/inbox/whyNotFiled';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { client } from '@/core/request/client';
import { isGone } from '@/core/request/failure';
import { removeFromOutbox } from '@/core/request/outbox';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache, card } from '@/data/cards/actions';
import { getCardTitleById } from '@/data/cards/selectors';
import { CopyPions } from '@/data/pions/documents';
import { findPion } from '@/data/pions/findPion';

type Copying = {
  /** The folder that takes the copies. */
  cardId: string;
  pionIds: readonly string[];
  /** The key of the list of folders that items were moved to. */
  criteria?: string | null;
  /** Gets the reason, in words for the person, when there are no copies. */
  tell?: (reason: string) => void;
};

/** The server may have made these copies though no answer came. Whoever tries again then gets the same ones. */
const unanswered = new Map<string, string>();

async function run({ cardId, pionIds, criteria, tell }: Copying) {
  const title = getCardTitleById(getState(), cardId);
  // What was changed since is copied anew.
  const versions = pionIds.map((id) => `${id} ${findPion(getState(), id)?.get('updatedAt')}`);
  const wanted = [cardId, ...versions].join();
  const creationId = unanswered.get(wanted) ?? makeUID();
  unanswered.set(wanted, creationId);
  try {
    const { data } = await client.mutate({
      mutation: CopyPions,
      variables: { cardId, pionIds },
      context: { headers: { 'Idempotency-Key': creationId } },
    });
    unanswered.delete(wanted);
    const copies = data?.copyPionsToCard;
    if (!copies?.length) {
      tell?.(t('pion.gone'));
      return null;
    }
    dispatch(cache.addCardToRecentlyMoved({ cardId, criteria }));
    // It may be the folder on screen, where the copy was asked for.
    dispatch(card.fetch({ id: cardId }));
    return copies;
  } catch (error) {
    // Whoever is told so copies them again, or not at all: the next start must not.
    removeFromOutbox(creationId);
    tell?.(whyNotFiled(error, title));
    // Then its answer takes it out of the lists.
    if (isGone(error)) dispatch(card.fetch({ id: cardId }));
    return null;
  }
}

/**
 * Copies items into a folder, and fetches it to show them. Gives the copies, or null when there are none; it never
 * fails.
 */
export const copyPion = (copying: Copying) => enterAdd(copying.cardId, run(copying));

export const withCopyPionsToCard = withProps({ copyPion });
