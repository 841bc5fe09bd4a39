import { dispatch } from '@/core/store/storeRef';
import { activity } from '@/data/general/actions';
import { deletePion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';

/** Deletes the to-do, and takes it off the activity feed at once. */
export function onActionDismiss(pion: ImmutablePion) {
  const [id, cardId, type] = [pion.get('id'), pion.get('card'), pion.get('type')];
  dispatch(deletePion.fetch({ id, cardId, type }));
  dispatch(activity.dismissActivityItem({ type: 'todo', pionId: id }));
}
