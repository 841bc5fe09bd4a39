import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { updateCardCoverPhoto } from '@/data/cards/actions';
import { getCardCoverPhotoUpdated, getUpdatedCard } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';
import { useLatest } from '@/ui/hooks/useLatest';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

const cardWithNewCover = (state: RootState) =>
  getCardCoverPhotoUpdated(state) ? getUpdatedCard(state) : null;

/** Confirms on the screen that this folder has got another cover. A first cover is not worth the words. */
export function useCoverWatch(card?: ImmutableCard | null) {
  const updatedCard = useSelector(cardWithNewCover);
  const cover = card?.getIn(['image', 'id']);
  const coverBefore = useRef(cover);

  const judge = useLatest(() => {
    if (!updatedCard || updatedCard.get('id') !== card?.get('id')) return;
    const newCover = updatedCard.getIn(['image', 'id']);
    if (!newCover || newCover === coverBefore.current) return;
    dispatch(updateCardCoverPhoto.reset());
    if (coverBefore.current) actionOverlays.coverPhotoUpdated();
  });

  // The folder may have its new cover already when the change is told, so the one before it is kept here.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change is judged once
  useEffect(judge, [updatedCard]);
  useEffect(() => {
    coverBefore.current = cover;
  }, [cover]);
}
