import { renderHook } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { createStore } from 'redux';
import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { logger } from '@/core/store/actionLog';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { useClosingSave } from './useClosingSave';

jest.mock('@/core/alerts/alerts', () => ({ showFormNotSavedAlert: jest.fn() }));
const offer = jest.mocked(showFormNotSavedAlert);

async function signIn(userId?: string) {
  const change = () => setStore(createStore(() => fromJS({ general: { userId } }) as unknown as RootState));
  logger({} as never)(change)({ type: 'changed' });
  await new Promise(setImmediate);
}

test('pages that a session leaves unsent are offered to the same person, until they answer', async () => {
  const openAgain = jest.fn();
  const finish = () => Promise.reject(new HttpError('unauthorized', 401));
  await signIn('anna');
  const screen = renderHook(() => useClosingSave({ isUnsaved: true, finish, openAgain }));
  await signIn();
  screen.unmount();
  await signIn('bo');
  expect(offer).not.toHaveBeenCalled();

  for (const person of ['anna', undefined, 'anna']) await signIn(person);
  expect(offer).toHaveBeenCalledTimes(2);
  const [, pressOpenAgain] = offer.mock.lastCall ?? [];
  pressOpenAgain?.();
  for (const person of ['anna', undefined, 'anna']) await signIn(person);
  expect([offer.mock.calls.length, openAgain.mock.calls.length]).toEqual([2, 1]);
});
