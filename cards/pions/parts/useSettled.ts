import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getCardLoading } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';
import { useOnChange } from '@/ui/hooks/useOnChange';

type Folder = { card: ImmutableCard; isNewCard: boolean; isEmpty: boolean };

/**
 * When the items of a folder are settled, what follows them may show. Until a first row is laid out, the list draws
 * only a few, so that the folder opens at once.
 */
export function useSettled({ card, isNewCard, isEmpty }: Folder) {
  const [isSettled, setSettled] = useState(isNewCard);
  const [isWhole, setWhole] = useState(false);

  useOnChange(useSelector(getCardLoading), (wasLoading) => wasLoading && setSettled(true));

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
