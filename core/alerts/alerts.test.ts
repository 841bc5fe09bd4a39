import { fromJS } from 'immutable';
import { Alert, AppState, Linking } from 'react-native';
import { createStore } from 'redux';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { answerDialog } from '@/tools/jest/dialogs';
import {
  confirmRemoveAllTodosAlert,
  showCancelUploadAlert,
  showFormNotSavedAlert,
  showPlainAlert,
  showUploadErrorAlert,
} from './alerts';
import { currentDialog } from './dialog';
import { openContactSupportComposer } from './support';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const texts = () => alert.mock.lastCall?.[2]?.map(({ text }) => text);

test.each([
  [
    'a plain one',
    () => showPlainAlert({ title: 'Hi', message: new Error('x') }),
    ['Hi', ''],
    ['OK'],
    undefined,
  ],
  [
    'a running upload',
    () => showCancelUploadAlert(),
    ['', 'Cancel uploading and delete image ?'],
    ['No', 'Cancel'],
    undefined,
  ],
])('%s', (_, show, [title, message], buttons, cancelable) => {
  show();
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual([title, message]);
  expect(texts()).toEqual(buttons);
  expect(alert.mock.lastCall?.[3]?.cancelable).toBe(cancelable);
  for (const { onPress } of alert.mock.lastCall?.[2] ?? []) expect(() => onPress?.()).not.toThrow();
});

test('what is told while the app is out of sight shows on return, which the phone’s own alert does not', () => {
  AppState.currentState = 'background';
  showPlainAlert({ title: 'Not saved' });
  AppState.currentState = 'active';
  expect(currentDialog()?.title).toBe('Not saved');
  answerDialog('OK');
});

test.each([
  [new Error('x'), expect.stringContaining('went wrong')],
  [new HttpError('409', 409, { errors: [{ message: 'Somebody was faster' }] }), 'Somebody was faster'],
  [null, ''],
])(
  'a form that was refused is offered again, and a reason that was told is not followed by another',
  (error, reason) => {
    setStore(createStore(() => fromJS({ general: {} }) as unknown as RootState));
    showFormNotSavedAlert(error, jest.fn());
    expect(currentDialog()).toMatchObject({ title: 'Not saved', message: reason });
    answerDialog('Open again');
  },
);

test('a refused file is told of in the words of the server, and whatever else went wrong in others', () => {
  void showUploadErrorAlert(new HttpError('400 (Bad Request)', 400, { errors: [{ message: 'Too large' }] }));
  expect(currentDialog()).toMatchObject({ message: 'Too large' });
  answerDialog('OK');
  void showUploadErrorAlert(new HttpError('413 (Too Large)', 413));
  expect(alert.mock.lastCall?.[1]).toBe('Something went wrong while uploading your files');
});

test('the red button removes, the other one does not', () => {
  const keep = jest.fn();
  const remove = jest.fn();
  confirmRemoveAllTodosAlert(keep, remove);
  const red = alert.mock.lastCall?.[2]?.find(({ style }) => style === 'destructive');
  red?.onPress?.();
  expect([keep.mock.calls.length, remove.mock.calls.length]).toEqual([0, 1]);
});

test('without a message service support is a mail about this home and person', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const state = fromJS({
    general: { userId: 'u1', currentHomeId: 'h1' },
    homes: { data: { homes: { byId: { h1: { title: 'Sjö & skog' } } } } },
  });
  setStore(createStore(() => state as unknown as RootState));
  openContactSupportComposer();
  const [address, subject] = open.mock.lastCall?.[0].split('?subject=') ?? [];
  expect(address).toMatch(/^mailto:.+@/);
  expect(subject).not.toMatch(/[ &]/);
  expect(decodeURIComponent(subject ?? '')).toBe('Support for Sjö & skog, user u1');
});
