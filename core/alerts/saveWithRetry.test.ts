import { fromJS } from 'immutable';
import { Alert } from 'react-native';
import { createStore } from 'redux';
import { keepWritten } from '@/core/request/written';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { beforeSessionEnds } from '@/core/session/presence';
import { logger } from '@/core/store/actionLog';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { answerDialog, dialogButtons } from '@/tools/jest/dialogs';
import { tellPresence } from '@/tools/jest/presence';
import { dropDialogs } from './dialog';
import { saveWithRetry } from './saveWithRetry';

const mockEntries = new Map<string, string>();
jest.mock('@/platform/persistence/storage', () => ({
  writeEntry: async (key: string, value: string | null) =>
    value === null ? mockEntries.delete(key) : mockEntries.set(key, value),
}));

const notice = jest.spyOn(Alert, 'alert').mockImplementation();
const settled = () => new Promise(setImmediate);
const [offline, gone] = [new HttpError('Unreachable'), new HttpError('Gone', 404)];

const signIn = (userId?: string, type = userId ? 'signed in' : DEAUTHENTICATE.REQUEST) => {
  const change = () => setStore(createStore(() => fromJS({ general: { userId } }) as unknown as RootState));
  logger({} as never)(change)({ type });
};

beforeEach(() => {
  dropDialogs();
  signIn('anna');
});

test('a text is offered until the server has it or the person gives it up, and counts as unsaved so long', async () => {
  for (const [answers, outcome] of [
    [['Try again', 'Try again'], 'saved'],
    [['Try again', 'Discard'], 'discarded'],
  ] as const) {
    const send = jest
      .fn(async () => {})
      .mockRejectedValueOnce(offline)
      .mockRejectedValueOnce(offline);
    const saving = saveWithRetry('title', send);
    for (const answer of answers) {
      await settled();
      expect([dialogButtons(), hasUnsavedWork()]).toEqual([['Try again', 'Discard'], true]);
      answerDialog(answer);
    }
    expect([await saving, hasUnsavedWork()]).toEqual([outcome, false]);
    expect(send).toHaveBeenCalledTimes(outcome === 'saved' ? 3 : 2);
  }
});

test('a text whose offer has no answer when the app goes out of sight is sent again', async () => {
  const send = jest.fn(async () => {}).mockRejectedValueOnce(offline);
  const saving = saveWithRetry('title', send);
  await settled();
  tellPresence(false);
  expect([await saving, send.mock.calls.length, dialogButtons()]).toEqual(['saved', 2, undefined]);
  tellPresence(true);
});

test('an older text is not sent after a newer one, and nothing is offered that cannot be saved', async () => {
  const sendOlder = jest.fn().mockRejectedValue(offline);
  const older = saveWithRetry('title', sendOlder);
  await settled();
  expect(await saveWithRetry('title', async () => {})).toBe('saved');
  answerDialog('Try again');
  expect([await older, sendOlder.mock.calls.length]).toEqual(['notSaved', 1]);

  expect(await saveWithRetry('title', () => Promise.reject(gone))).toBe('notSaved');
  expect([notice.mock.calls.length, dialogButtons(), hasUnsavedWork()]).toEqual([1, undefined, false]);
});

test('on the device stands only the newest value of a field, and none that was discarded', async () => {
  const send = (idempotencyKey: string) => {
    keepWritten({ name: 'Rename', query: '', variables: {}, idempotencyKey });
    return Promise.reject(offline);
  };
  const older = saveWithRetry('title', send);
  await settled();
  const newer = saveWithRetry('title', send);
  await settled();
  expect(mockEntries.size).toBe(1);
  answerDialog('Discard');
  await settled();
  answerDialog('Discard');
  expect([await older, await newer, mockEntries.size]).toEqual(['notSaved', 'discarded', 0]);
});

test('what a session leaves unsaved waits for the same person, also what was still being typed', async () => {
  const never = new Promise<void>(() => {});
  const sendLost = jest.fn(async () => {}).mockReturnValueOnce(never);
  const sendOffered = jest.fn(async () => {}).mockRejectedValueOnce(offline);
  const sendLast = jest.fn(async () => {}).mockReturnValueOnce(never);
  const saving = [saveWithRetry('title', sendLost), saveWithRetry('address', sendOffered)];
  beforeSessionEnds(() => saving.push(saveWithRetry('text', sendLast)));
  await settled();
  signIn();
  signIn('bo');
  saving.push(saveWithRetry('title', async () => {}));
  await settled();
  expect([sendLost, sendOffered, sendLast].map((sent) => sent.mock.calls.length)).toEqual([1, 1, 1]);

  signIn('anna');
  expect(await Promise.all(saving)).toEqual(['saved', 'saved', 'saved', 'saved']);
  expect(hasUnsavedWork()).toBe(false);
});

test('what had arrived when the person signed out is not sent again over the changes of others', async () => {
  const send = jest.fn(() => new Promise(() => {}));
  const saving = saveWithRetry('title', send);
  signIn();
  await settled();
  signIn(undefined, DEAUTHENTICATE.SUCCESS);
  signIn('anna');
  expect([await saving, send.mock.calls.length]).toEqual(['notSaved', 1]);
});
