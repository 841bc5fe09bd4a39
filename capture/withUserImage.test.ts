/*
 * Follows one new user picture from the call to the hiding of the loading overlay, with the real
 * reducer and a mocked upload. Each case dispatches another answer of the server, and the
 * `success` values given to `hide` show how the wait ended.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { currentDialog } from '@/core/alerts/dialog';
import { setCustomLocale } from '@/core/i18n/translate';
import { logger } from '@/core/store/actionLog';
import { dispatch, setStore } from '@/core/store/storeRef';
import { AUTHENTICATE, updateUserImage } from '@/data/general/actions';
import { rootReducer } from '@/data/rootReducer';
import { HttpError } from '@/platform/connection/http';
import { answerDialog } from '@/tools/jest/dialogs';
import { stateAfter } from '@/tools/jest/state';
import { uploadUserImage } from './withUserImage';

const mockHide = jest.fn();
// Every request gets the id `sent`, so that the answers written here by hand belong to it.
jest.mock('@/core/localIds', () => ({ ...jest.requireActual('@/core/localIds'), makeUID: () => 'sent' }));
jest.mock('@/capture/upload/upload', () => ({ upload: async () => [{ id: 'f1' }] }));
jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
  showLoadingOverlay: () => ({ hide: mockHide }),
}));

/**
 * Promises that are due run before this callback, so one call lets the chain go on to its next
 * real wait.
 */
const settle = () => new Promise(setImmediate);

const ACCEPTED = updateUserImage.success({
  id: 'u1',
  image: { id: 'f1', url: 'https://home.test/f1' },
  requestId: 'sent',
});

test.each([
  ['accepts it', () => dispatch(ACCEPTED), [true]],
  ['refuses it', () => dispatch(updateUserImage.error({ error: null, requestId: 'sent' })), [false]],
  [
    'has it, also after a lost answer, when it is offered again',
    () => dispatch(updateUserImage.error({ error: new HttpError('No answer'), requestId: 'sent' })),
    [false, true],
  ],
])('the wait for a new picture ends only when the server %s', async (_, answer, ticks) => {
  setCustomLocale('en');
  mockHide.mockClear();
  // The answer to an earlier picture is still in the store.
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: 'u1', token: 'secret' } },
    ACCEPTED,
  );
  setStore(createStore(rootReducer, state, applyMiddleware(logger)));

  const ended = uploadUserImage({ id: 'u1', images: [{ path: 'file:///me.jpg' }] });
  await settle();
  expect(mockHide).not.toHaveBeenCalled();

  answer();
  await settle();
  // Just the lost answer leaves a dialog: its overlay is hidden with false, and that of the second
  // try with true, which gives `[false, true]`.
  if (currentDialog()) {
    answerDialog('Try again');
    await settle();
    dispatch(ACCEPTED);
    await settle();
  }
  await ended;
  expect(mockHide.mock.calls).toEqual(ticks.map((success) => [{ success }]));
});
