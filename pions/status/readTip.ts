import { ActivityTypes } from '@/core/constants/lists';
import { dispatch } from '@/core/store/storeRef';
import { updateUnreadTipPionsCount } from '@/data/cards/actions';
import { activity } from '@/data/general/actions';
import { tipPions } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';

/** Marks a tip as read wherever it is kept or counted. Each counter has it once, so it follows only the first time. */
export function readTip(pion: ImmutablePion, cardId?: string | null): void {
  const id = pion.get('id');
  if (cardId) dispatch(tipPions.updateViewStatus({ id, cardId }));
  if (pion.get('read')) return;
  dispatch(activity.dismissActivityItem({ type: ActivityTypes.TIPS, pionId: id }));
  if (cardId) dispatch(updateUnreadTipPionsCount({ cardId }));
}
