import { toPlain } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import { recent } from '@/data/quickStart/actions';
import type { ImmutableCard, ImmutablePion } from '@/data/records';

export type Shown = { pion: ImmutablePion; card?: ImmutableCard | null };

/** An item as the Start tab lists it: with the name of its folder. */
export function startEntry({ pion, card }: Shown) {
  const record = toPlain(pion);
  const title = card?.get('title') ?? record.cardInfo?.title;
  const cardInfo = record.card ? { ...record.cardInfo, id: record.card, title } : null;
  return { item: { ...record, cardInfo }, homeId: record.home ?? null };
}

export const addToRecent = (shown: Shown) => dispatch(recent.add(startEntry(shown)));
