/*
 * Mounts the hook in a bare component over a real store and compares the actions that come out as
 * a folder opens with a document already in it.
 */
import { render } from '@testing-library/react-native';
import { Provider, useSelector } from 'react-redux';
import { EMPTY } from 'rxjs';
import { PionTypes } from '@/core/constants/pions';
import { getStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { cache, updateCardCoverPhoto } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';
import { startEpics } from '@/tools/jest/epics';
import { useAutomaticCover } from './useAutomaticCover';

function Attic() {
  useAutomaticCover(useSelector((state: RootState) => getCardById(state, 'attic')) as ImmutableCard);
  return null;
}

// Only the folder without a cover asks for one. `{}` stands for `{ image: undefined }`, which
// `toEqual` treats as equal. The other rows put the cover in `headerImage` or in `image`, and
// either is enough to keep the hook quiet.
test.each([
  [{ headerImage: null }, [{ id: 'attic', image: 'page', known: [{}, { image: null }] }]],
  [{ headerImage: { id: 'chosen' } }, []],
  [{ image: { id: 'chosen' } }, []],
])('a folder with the cover %j that opens with a document in it', (cover, expected) => {
  const file = { id: 'page', mediumUrl: 'https://home.test/page.jpg' };
  const createdCard = { id: 'attic', ...cover, pions: [{ id: 'p', type: PionTypes.PDF, file }] };
  const known = cache.addCard({ createdCard, criteria: null, addToListEnd: false });
  const { actions } = startEpics(() => EMPTY, {}, [known]);
  render(
    <Provider store={getStore()}>
      <Attic />
    </Provider>,
  );
  // The whole list is compared, so an empty expectation means no action at all.
  expect(actions).toEqual(expected.map(updateCardCoverPhoto.fetch));
});
