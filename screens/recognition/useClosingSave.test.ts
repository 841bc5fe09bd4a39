import { renderHook } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { createStore } from 'redux';
import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { useClosingSave } from './useClosingSave';

jest.mock('@/core/alerts/alerts', () => ({ showFormNotSavedAlert: jest.fn() }));

test.each([
  ['who closes the screen', 'secret', 1],
  ['is there once the session has ended', null, 0],
])('pages that were not sent are offered to whoever %s', async (_, token, times) => {
  const finish = () => Promise.reject(new Error('refused'));
  const screen = renderHook(() => useClosingSave({ isUnsaved: true, finish, openAgain: () => {} }));
  setStore(createStore(() => fromJS({ general: { token } }) as unknown as RootState));
  screen.unmount();
  await new Promise(setImmediate);
  expect(showFormNotSavedAlert).toHaveBeenCalledTimes(times);
  jest.clearAllMocks();
});
