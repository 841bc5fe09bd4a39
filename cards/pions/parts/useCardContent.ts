import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { isKavloApp } from '@/core/config';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toImmutable } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { getCardAssets } from '@/data/asset/selectors';
import {
  getCardPionsByCard,
  getInfoPionsByCard,
  getPendingPionsByCard,
  getPionsByCard,
} from '@/data/cards/pionSelectors';
import { getActionPionsById, getReadTipPionsById, getUnreadTipPionsById } from '@/data/pions/selectors';
import type { Card, ImmutableCard } from '@/data/records';
import { getTasksByCardIdJS } from '@/data/tasks/selectors';

/** All that the open folder shows. What did not change stays the same object, so its row is not drawn again. */
export function useCardContent(card: ImmutableCard) {
  const id = card.get('id');
  return {
    /** All items that lie in it, in their order. */
    pions: useSelector((state: RootState) => getPionsByCard(state, card)),
    infoPions: useSelector((state: RootState) => getInfoPionsByCard(state, card)),
    cardPions: useSelector((state: RootState) => getCardPionsByCard(state, card)),
    pendingPions: useSelector((state: RootState) => getPendingPionsByCard(state, card)),
    actionPions: useSelector((state: RootState) => getActionPionsById(state, id)),
    readTips: useSelector((state: RootState) => getReadTipPionsById(state, id)),
    unreadTips: useSelector((state: RootState) => getUnreadTipPionsById(state, id)),
    /** Only in the partner edition. */
    assets: useSelector((state: RootState) => (isKavloApp ? getCardAssets(state, card) : EMPTY_ARRAY)),
    tasks: useSelector((state: RootState) => getTasksByCardIdJS(state, id)),
  };
}

export type CardContent = ReturnType<typeof useCardContent>;

/** What a row needs of its folder. With the items in it, a change of one would draw every row. */
export function useCardOfRows(card: ImmutableCard): ImmutableCard {
  const [id, title, home] = [card.get('id'), card.get('title'), card.get('home')];
  return useMemo(() => toImmutable<Card>({ id, title, home }), [id, title, home]);
}
