import { useCallback, useEffect, useState } from 'react';
import { watchActions } from '@/core/store/actionLog';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import type { ImmutableCard } from '@/data/records';

const { CARD } = CardsActionTypes;

type Folder = { card: ImmutableCard; isNewCard: boolean; isEmpty: boolean };

/**
 * When the items of a folder are settled, what follows them may show. Until a first row is laid out, the list draws
 * only a few, so that the folder opens at once.
 */
export function useSettled({ card, isNewCard, isEmpty }: Folder) {
  const [isSettled, setSettled] = useState(isNewCard);
  const [isWhole, setWhole] = useState(false);

  const id = card.get('id');
  // Others may be on their way at the same time.
  useEffect(
    () =>
      watchActions(({ type, payload }) => {
        if (type === CARD.ERROR || (type === CARD.SUCCESS && payload.card.id === id)) setSettled(true);
      }),
    [id],
  );

  // Lists of folders leave the owner out, so a folder that names one was fetched whole before.
  const isKnownEmpty = isEmpty && Boolean(card.get('owner'));
  useEffect(() => {
    if (!isKnownEmpty) return;
    const frame = requestAnimationFrame(() => setSettled(true));
    return () => cancelAnimationFrame(frame);
  }, [isKnownEmpty]);

  const onLayoutPion = useCallback(() => {
    setSettled(true);
    setWhole(true);
  }, []);

  return { isSettled, isWhole, onLayoutPion };
}
