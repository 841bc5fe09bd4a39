import { useEffect, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { updateCardCoverPhoto } from '@/data/cards/actions';
import { getFirstCardPhotoPromPDFJS, getUploadedCardsPhotosJS } from '@/data/cards/pionSelectors';
import { isCardFetched } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { automaticCover, type Pictures } from './automaticCover';
import { logPictureChange } from './chooseCover';

const NOTHING: Pictures = { photos: [], page: {} };

/** Gives the folder a cover when its pictures change and it needs one. */
export function useAutomaticCover(card: ImmutableCard) {
  const id = card.get('id');
  const photos = useSelector((state: RootState) => getUploadedCardsPhotosJS(state, id));
  const page = useSelector((state: RootState) => getFirstCardPhotoPromPDFJS(state, id));
  // Fetched with all folders of the home, it has only its `image`.
  const cover = (card.get('headerImage') ?? card.get('image'))?.get('id');
  const pictures = useMemo(() => ({ cover, photos, page }), [cover, photos, page]);

  const chooseAfter = (before: Pictures) => {
    // A folder that was deleted loses its pictures too.
    const next = isCardFetched(card) ? automaticCover(before, pictures) : undefined;
    if (!next) return;
    logPictureChange();
    // Somebody else may have chosen one that this device has not heard of.
    const known = [{ image: cover }, { image: null }];
    // Nobody has asked for it, so nobody hears of a failure.
    dispatch(updateCardCoverPhoto.fetch({ id, image: next, known }));
  };
  useOnChange(pictures, chooseAfter);

  // Its pictures may have come while it was closed: by a move, or from another device.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the folder opens
  useEffect(() => {
    if (!cover) chooseAfter(NOTHING);
  }, []);
}
