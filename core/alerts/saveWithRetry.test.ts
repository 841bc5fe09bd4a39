import { fromJS } from 'immutable';
import { Alert } from 'react-native';
import { createStore } from 'redux';
import { sessionOver } from '@/core/request/failure';
import { addToOutbox } from '@/core/request/outbox';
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

beforeEach(() => {
  dropDialogs();
  setStore(createStore(() => fromJS({ general: { userId: 'anna' } }) as unknown as RootState));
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

test('an older value stands on the device until the newest has arrived, and is discarded with that', async () => {
  const send = (idempotencyKey: string) => {
    addToOutbox({ name: 'Rename', query: '', variables: {}, idempotencyKey });
    return Promise.reject(offline);
  };
  const saving = [saveWithRetry('title', send), saveWithRetry('title', send)];
  await settled();
  expect(mockEntries.size).toBe(2);
  answerDialog('Discard');
  expect([await Promise.all(saving), mockEntries.size]).toEqual([['discarded', 'discarded'], 0]);
});

test('what fails once the session has ended is told to nobody', async () => {
  expect(await saveWithRetry('title', () => Promise.reject(sessionOver()))).toBe('notSaved');
  expect([dialogButtons(), hasUnsavedWork()]).toEqual([undefined, false]);
});
