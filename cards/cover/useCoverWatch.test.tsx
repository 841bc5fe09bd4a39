/*
 * Checks when a changed cover is confirmed on the screen. Each row puts a folder into the store,
 * draws a component that watches the folder 'attic', and then reports a cover as updated. Two
 * things are compared afterwards: how often the confirmation was shown, and whether the store
 * still flags the update.
 */
import { act } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { cache, updateCardCoverPhoto } from '@/data/cards/actions';
import { getCardById, getCardCoverPhotoUpdated } from '@/data/cards/selectors';
import type { Card } from '@/data/records';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { useCoverWatch } from './useCoverWatch';

jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
  actionOverlays: { coverPhotoUpdated: jest.fn() },
}));

/**
 * Without a cover the image itself is null, which is how a folder looks before its first one.
 */
const cardWith = (cover: string | null, id = 'attic'): Card => ({ id, image: cover ? { id: cover } : null });

function Attic() {
  useCoverWatch(useSelector((state: RootState) => getCardById(state, 'attic')));
  return null;
}

// The last two columns are the expected number of confirmations and whether the flag is left
// standing.
test.each([
  ['another cover is confirmed', cardWith('old'), cardWith('new'), 1, false],
  ['a first cover is not', cardWith(null), cardWith('new'), 0, false],
  ['nor is that of another folder', cardWith('old'), cardWith('new', 'shed'), 0, true],
  ['nor the cover that it had', cardWith('old'), cardWith('old'), 0, true],
])('%s', (_, before, updatedCard, times, isStillFlagged) => {
  // The mock is shared by all rows, so calls from an earlier one would be counted here.
  jest.mocked(actionOverlays.coverPhotoUpdated).mockClear();
  const store = renderSignedIn(<Attic />, [
    cache.addCard({ createdCard: before, criteria: null, addToListEnd: false }),
  ]);
  // The folder has its new cover by the time that anything is drawn.
  act(() => {
    store.dispatch(updateCardCoverPhoto.success({ updatedCard, id: updatedCard.id }));
    store.dispatch(cache.updateCurrentCard({ updatedCard }));
  });
  expect(actionOverlays.coverPhotoUpdated).toHaveBeenCalledTimes(times);
  // A first cover is taken note of silently: the flag is cleared although nothing was shown. An
  // update for another folder, or with the same cover, leaves it alone.
  expect(getCardCoverPhotoUpdated(store.getState())).toBe(isStillFlagged);
});
