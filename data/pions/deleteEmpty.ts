import { dispatch } from '@/core/store/storeRef';
import { deletePion } from './actions';
import { fetchPion } from './fetchPion';

/** For an item that was made for files which are given up. Others would see an empty one. */
export async function deleteEmpty(id: string) {
  const stored = await fetchPion(id).catch(() => undefined);
  if (stored && !stored.file && !stored.photos?.length)
    dispatch(deletePion.fetch({ id: stored.id, cardId: stored.card, type: stored.type }));
}
