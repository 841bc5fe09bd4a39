/*
 * Checks how the account requests turn answers and failures into results, without reaching a
 * server. The sign-up check and the password reset go through a mocked `query`, the name change
 * through a spied `client.mutate`, and its effect is read from the recorded actions. Clearing the
 * mocks between tests forgets their calls but not their lasting answers, so a test has to set its
 * own.
 */
import { EMPTY } from 'rxjs';
import { t } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { query, RequestError } from '@/core/request/query';
import { dispatch } from '@/core/store/storeRef';
import { captureError } from '@/platform/services/reporting';
import { startEpics } from '@/tools/jest/epics';
import { AUTHENTICATE, updateUserName } from '../general/actions';
import { resetPassword, updateUserNameRequest, validateSignUpDataRequest } from './requests';

// `RequestError` and the default time-out stay real, so the 30 seconds expected below are those
// that the request passes.
jest.mock('@/core/request/query', () => ({
  ...jest.requireActual('@/core/request/query'),
  query: jest.fn(),
}));
jest.mock('@/platform/connection/network', () => ({
  // The connection decides the type only of a failure that is no object: `undefined` becomes
  // `noInternet` here, while an `Error` keeps its own type or message.
  getNetworkState: async () => ({ type: 'none', isConnected: false }),
}));
jest.mock('@/platform/services/reporting');

const asked = jest.mocked(query);
const mutate = jest.spyOn(client, 'mutate');
const email = 'ann@example.com';

beforeEach(() => {
  jest.clearAllMocks();
  startEpics(() => EMPTY);
});

test('sign-up data is checked without a token, and an empty address without the server', async () => {
  asked.mockResolvedValue({ data: { validateSignUpData: true } });
  expect(await validateSignUpDataRequest({ email: '' })).toMatchObject({
    isValid: false,
    errorType: 'emailIsEmpty',
  });
  expect(await validateSignUpDataRequest({ email })).toEqual({ isValid: true });
  // The single call shows that the empty address was refused before `query`. `toEqual` overlooks
  // the `password: undefined` that is passed along.
  expect(asked.mock.calls).toEqual([[expect.anything(), { email }, false, { timeout: 30_000 }]]);
});

// Type and text can differ: `wrongPassword` has no entry in `REFUSAL_TEXTS`, so it stays the type
// while the general text is shown.
test.each([
  [new RequestError('Taken', 'accountAlreadyExists', 400), 'accountAlreadyExists', 'emailIsAlreadyUsed', 0],
  [new RequestError('No', 'wrongPassword', 400), 'wrongPassword', 'somethingWentWrong', 1],
  [new Error('Unreachable'), 'Unreachable', 'somethingWentWrong', 1],
  [undefined, 'noInternet', 'noInternet', 1],
] as const)('%s is put into words', async (failure, errorType, text, reports) => {
  asked.mockRejectedValue(failure);
  expect(await validateSignUpDataRequest({ email })).toEqual({
    isValid: false,
    errorType,
    errorMessage: t(`authErrors.${text}`),
  });
  // `explain` turns reporting off for `accountAlreadyExists` alone, hence the 0 in its row.
  expect(captureError).toHaveBeenCalledTimes(reports);
});

test('a name is shown only once the server has stored it', async () => {
  const app = startEpics(() => EMPTY);
  mutate
    .mockResolvedValueOnce({ data: { user: null } })
    .mockResolvedValueOnce({ data: { user: { id: 'u1', firstName: 'Ann', lastName: 'Ek' } } });
  // The null user makes `requireRecord` throw before the dispatch, so this attempt adds no action.
  await expect(updateUserNameRequest({ id: 'u1', firstName: 'Bo' })).rejects.toThrow();
  await updateUserNameRequest({ id: 'u1', firstName: ' Ann' });
  expect(mutate.mock.lastCall?.[0].variables).toEqual({ id: 'u1', firstName: ' Ann' });
  // The last name is the one that the person has given on another device.
  expect(app.actions).toEqual([updateUserName.success({ firstName: 'Ann', lastName: 'Ek' })]);
});

test('a name that is answered after a sign-out does not become the next person’s', async () => {
  const signIn = (userId: string) => ({ type: AUTHENTICATE.REQUEST, payload: { userId, token: 'secret' } });
  const app = startEpics(() => EMPTY, {}, [signIn('u1')]);
  mutate.mockResolvedValue({ data: { user: { id: 'u1' } } });
  // Not awaited yet: the request has already noted `u1` when it returns its promise, so the next
  // sign-in falls between question and answer.
  const saving = updateUserNameRequest({ id: 'u1', firstName: 'Ann' });
  dispatch(signIn('u2'));
  await saving;
  expect(app.actions).not.toContainEqual(updateUserName.success({ firstName: 'Ann', lastName: '' }));
});

test('an answer that carries errors is a failure, whatever its status and data', async () => {
  // `dataOf` looks at the errors first, so the user beside them does not count.
  asked.mockResolvedValue({ data: { user: { id: 'u1' } }, errors: [{ message: 'Refused' }] });
  await expect(resetPassword({ email })).rejects.toThrow('Refused');
});
