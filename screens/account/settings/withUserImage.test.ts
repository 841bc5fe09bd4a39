/*
 * Checks how long the overlay stays up while a new profile picture waits for the server, and with
 * what outcome it is hidden. The upload and the overlay are mocks, while the reducers and the
 * action log are real, so dispatched actions drive the wait.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { logger } from '@/core/store/actionLog';
import { dispatch, setStore } from '@/core/store/storeRef';
import { AUTHENTICATE, updateUserImage } from '@/data/general/actions';
import { rootReducer } from '@/data/rootReducer';
import { stateAfter } from '@/tools/jest/state';
import { uploadUserImage } from './withUserImage';

const mockHide = jest.fn();
jest.mock('@/capture/upload/upload', () => ({ upload: async () => [{ id: 'f1' }] }));
jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
  showLoadingOverlay: () => ({ hide: mockHide }),
}));

const ACCEPTED = updateUserImage.success({ id: 'u1', image: { id: 'f1', url: 'https://home.test/f1' } });

// Each row gives the name, the answer to play and the `success` expected from the overlay.
test.each([
  ['accepts it', () => dispatch(ACCEPTED), true],
  ['refuses it', () => dispatch(updateUserImage.error({ error: 'refused' })), false],
  ['never answers', () => jest.advanceTimersByTime(1), false],
])('the wait for a new picture ends only when the server %s', async (_, answer, success) => {
  jest.useFakeTimers();
  mockHide.mockClear();
  // The answer to an earlier picture is still in the store.
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: 'u1', token: 'secret' } },
    ACCEPTED,
  );
  setStore(createStore(rootReducer, state, applyMiddleware(logger)));

  const ended = uploadUserImage({ id: 'u1', images: [{ path: 'file:///me.jpg' }] });
  // One millisecond short of the limit the overlay must still be up, despite the earlier success
  // in the store. The last row adds that millisecond, 29,999 + 1 = 30,000, and the wait ends as a
  // failure.
  await jest.advanceTimersByTimeAsync(29_999);
  expect(mockHide).not.toHaveBeenCalled();

  answer();
  await ended;
  expect(mockHide.mock.calls).toEqual([[{ success }]]);
});
