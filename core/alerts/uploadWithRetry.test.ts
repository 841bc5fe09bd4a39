/*
 * Runs uploads through failing `send` functions and compares three things after each step: how
 * often `send` ran, which buttons the dialog shows, and what still lies on the device. The disk is
 * a map in memory, while the dialogs and the store work for real, so an answer travels through the
 * same promises as in the app. Because those promises outlive the awaited first attempt, each
 * answer is followed by `settled()` before anything is checked.
 */
import { fromJS } from 'immutable';
import { Alert } from 'react-native';
import { applyMiddleware, createStore } from 'redux';
import { requestAction } from '@/core/actions/toolkit';
import { t } from '@/core/i18n/translate';
import { aboutFile, sessionOver } from '@/core/request/failure';
import { leftUploads } from '@/core/request/keptUploads';
import { line } from '@/core/request/line';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { logger } from '@/core/store/actionLog';
import { dispatch, setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { answerDialog, dialogButtons } from '@/tools/jest/dialogs';
import { currentDialog, dropDialogs } from './dialog';
import { uploadWithRetry } from './uploadWithRetry';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`, so the prefix has to stay.
 */
const mockDisk = new Map<string, string>();
jest.mock('@/platform/persistence/uploads', () => ({
  writeUpload: async (key: string, text: string) => void mockDisk.set(key, text),
  deleteUpload: async (key: string) => void mockDisk.delete(key),
  readUploads: async (isWanted: (key: string) => boolean) => [...mockDisk].filter(([key]) => isWanted(key)),
}));

/**
 * `setImmediate` fires after the queued promise callbacks, so the whole chain from an answer to
 * the next `send` has run by then.
 */
const settled = () => new Promise(setImmediate);
const offline = new HttpError('Unreachable');
const photo = (id: string) => ({ kind: 'photo', id, work: {} }) as const;
const withWords = (status: number) => new HttpError('', status, { errors: [{ message: 'In plain words' }] });

beforeEach(() => {
  mockDisk.clear();
  dropDialogs();
  const state = fromJS({ general: { userId: 'anna' } }) as unknown as RootState;
  setStore(createStore(() => state, applyMiddleware(logger)));
});

test.each([
  ['no answer', offline],
  ['a proxy in trouble', new HttpError('500', 500)],
  ['a full server', withWords(507)],
  ['a device that cannot read it', new Error('No such file')],
])('after %s a photo stands on the device until it has arrived or is given up', async (_, error) => {
  const send = jest.fn(async () => {}).mockRejectedValueOnce(error);
  const onGivenUp = jest.fn();
  await uploadWithRetry(photo('a'), send);
  expect([dialogButtons(), mockDisk.size]).toEqual([['Try again', 'Discard'], 1]);
  answerDialog('Try again');
  await settled();
  // The argument is `isAgain`: false for the first attempt, as nothing was left over, and true for
  // the repeat, which may meet an item that has already arrived.
  expect([send.mock.calls, mockDisk.size]).toEqual([[[false], [true]], 0]);

  await uploadWithRetry(photo('b'), () => Promise.reject(error), { onGivenUp });
  answerDialog('Discard');
  await settled();
  expect([onGivenUp.mock.calls.length, mockDisk.size]).toEqual([1, 0]);
});

test('a photo that is to go again without a line goes once that is back, and is offered again if that fails', async () => {
  const told = jest.spyOn(Alert, 'alert').mockImplementation();
  const send = jest.fn(async () => {}).mockRejectedValue(offline);
  await uploadWithRetry(photo('a'), send);
  answerDialog('Try again');
  await settled();
  // The second failure follows a "Try again" without a line, so a plain notice replaces the
  // question and the photo waits.
  expect([send.mock.calls.length, told.mock.lastCall?.[1]]).toEqual([2, t('request.waits')]);
  dispatch(line.isBack());
  await settled();
  // Waiting for the line resets `mayWait`, so the third offline failure asks the person again
  // instead of waiting silently.
  expect([send.mock.calls.length, dialogButtons()]).toEqual([3, ['Try again', 'Discard']]);
});

test('a refused file goes once the person has read why', async () => {
  await uploadWithRetry(photo('a'), () => Promise.reject(aboutFile(withWords(400), 'roof.heic')));
  expect(currentDialog()).toMatchObject({ title: 'roof.heic', message: 'In plain words' });
  // The file outlasts the refusal until the alert is answered.
  expect(mockDisk.size).toBe(1);
  answerDialog('OK');
  await settled();
  expect(mockDisk.size).toBe(0);
});

test('photos of one album that fail are offered again together', async () => {
  const sends = ['a', 'b', 'c'].map((id) => {
    const send = jest.fn(async () => {}).mockRejectedValueOnce(offline);
    // Not awaited, so all three fail while the one question of their group is still open.
    void uploadWithRetry(photo(id), send, { group: 'album' });
    return send;
  });
  await settled();
  answerDialog('Try again');
  await settled();
  expect([sends.map((send) => send.mock.calls.length), dialogButtons()]).toEqual([[2, 2, 2], undefined]);
});

test('the next session is asked anew of an album, though the question of the last one has got no answer', async () => {
  const fail = () => uploadWithRetry(photo('a'), () => Promise.reject(offline), { group: 'album' });
  await fail();
  dispatch(requestAction(DEAUTHENTICATE)());
  // With the old dialog gone, the buttons below can only come from a new question.
  dropDialogs();
  await fail();
  expect(dialogButtons()).toEqual(['Try again', 'Discard']);
});

test('what the end of a session cuts off waits on the device, and nobody is told', async () => {
  await uploadWithRetry(photo('a'), async () => {
    dispatch(requestAction(DEAUTHENTICATE)());
    throw sessionOver();
  });
  expect([dialogButtons(), [...mockDisk.keys()]]).toEqual([undefined, ['anna a']]);
});

test('what an ended app has left is taken up once, also when the line returns just then', async () => {
  mockDisk.set('anna a', JSON.stringify(photo('a')));
  expect(await Promise.all([leftUploads(), leftUploads()])).toEqual([[photo('a')], []]);
});
