import { renderHook } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { Alert } from 'react-native';
import { createStore } from 'redux';
import { logger } from '@/core/store/actionLog';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { HttpError } from '@/platform/connection/http';
import { useClosingSave } from './useClosingSave';

async function signIn(userId?: string) {
  const change = () => setStore(createStore(() => fromJS({ general: { userId } }) as unknown as RootState));
  logger({} as never)(change)({ type: 'changed' });
  await new Promise(setImmediate);
}

test('pages that a session leaves unsent are offered to the same person, until they answer', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const openAgain = jest.fn();
  const finish = jest.fn(() => Promise.reject(new HttpError('unauthorized', 401)));
  await signIn('anna');
  const screen = renderHook(() => useClosingSave({ isUnsaved: true, finish, openAgain }));
  await signIn();
  screen.unmount();
  await signIn('bo');
  expect(alert).not.toHaveBeenCalled();

  await signIn('anna');
  expect(alert).toHaveBeenCalledTimes(1);
  await signIn();
  await signIn('anna');
  expect(alert).toHaveBeenCalledTimes(2);
  alert.mock.lastCall?.[2]?.find(({ text }) => text === 'Open again')?.onPress?.();
  for (const person of ['anna', undefined, 'anna']) await signIn(person);
  expect([alert.mock.calls.length, openAgain.mock.calls.length]).toEqual([2, 1]);
});
