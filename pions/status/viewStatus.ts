import { afterInteractions } from '@/core/afterInteractions';
import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import { client } from '@/core/request/client';
import type { Order } from '@/core/request/records';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache } from '@/data/cards/actions';
import { getNextLatestUnreadPion } from '@/data/cards/pionSelectors';
import { getCardTitleById } from '@/data/cards/selectors';
import { pion as pionActions } from '@/data/pions/actions';
import { recent, whatsNew } from '@/data/quickStart/actions';
import type { ImmutablePion, Pion } from '@/data/records';
import { isPionFromInbox } from '@/data/tiles';
import { PionView, SetAllCardPionsViewed } from './documents';

/** A mark that does not reach the server is not worth a message: the next fetch shows the item as new again. */
const silently = () => undefined;

/** What is typed in the item meanwhile does not wait for it. */
const UNORDERED: Order = { turn: 'now' };

export const viewPion = ({ id }: { id: string }) =>
  client.mutate({ mutation: PionView, variables: { id }, context: UNORDERED }).catch(silently);

const setAllCardPionsViewed = ({ cardId }: { cardId: string }) =>
  client.mutate({ mutation: SetAllCardPionsViewed, variables: { cardId } }).catch(silently);

function withCardInfo(pion: Pion) {
  if (pion.cardInfo) return pion;
  const { card: id } = pion;
  return { ...pion, cardInfo: id ? { id, title: getCardTitleById(getState(), id) ?? null } : null };
}

/** The Start tab's tiles are copies, and others may have deleted the item since. */
async function viewCopy(id: string, isOpened: boolean) {
  const answer = await viewPion({ id });
  if (answer?.data?.pionView !== false || isLocalId(id)) return;
  if (isOpened) showPlainAlert({ message: t('pion.gone') });
  dispatch(pionActions.fetch({ id }));
}

type Seen = {
  pion?: ImmutablePion | Pion | null;
  cardId?: string | null;
  /** Only its badge was dismissed, so it does not count as opened. */
  badge?: boolean;
};

/** Marks an item as seen, in the store without waiting for the server. It lets the screen that opens draw first. */
export function updatePionViewStatus({ pion: given, cardId, badge = false }: Seen): void {
  if (!given) return;
  afterInteractions(() => {
    const pion = toPlain(given) as Pion;
    const { id } = pion;
    const homeId = pion.home ?? currentHomeId(getState());
    if (cardId) {
      const latestUnreadPion = getNextLatestUnreadPion(getState(), cardId, id);
      dispatch(cache.updateCardPionViewStatus({ cardId, pionId: id, latestUnreadPion }));
    }
    // With a folder it follows that. What came in by mail or from another app stays until it is sorted.
    else if (!isPionFromInbox(pion)) dispatch(whatsNew.remove({ id, homeId }));
    void viewCopy(id, !badge);
    if (!badge) dispatch(recent.add({ item: withCardInfo(pion), homeId }));
  });
}

/** Marks all items of a folder as seen, in the store once the server has. */
export async function updateCardPionsViewStatus({ cardId }: { cardId: string }): Promise<void> {
  const answer = await setAllCardPionsViewed({ cardId });
  if (answer?.data?.setAllCardPionsViewed) dispatch(cache.setAllCardPionsAsRead({ cardId }));
}

export const withUpdatePionViewStatus = withProps({ updatePionViewStatus });
export const withUpdateCardPionsViewStatus = withProps({ updateCardPionsViewStatus });
