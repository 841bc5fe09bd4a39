import { getKeychainKey, getKeychainServiceKey } from '@/core/config';
import { logError } from '@/core/errors/report';
import * as credentials from '@/platform/persistence/credentials';

jest.mock('@/platform/persistence/credentials');
jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));

const CURRENT = getKeychainServiceKey();
const OLD = getKeychainKey();
const entry = (password: string, username = '{"id":"u1","email":"a@b.se"}') => ({ username, password });

let entries: Record<string, credentials.Credentials>;
const store = jest.mocked(credentials);

/** The app as it starts again: nothing in memory, the device's store as it was. */
const start = (): typeof import('./token') => {
  let token: typeof import('./token') | undefined;
  jest.isolateModules(() => {
    jest.doMock('@/platform/persistence/credentials', () => store);
    jest.doMock('@/core/errors/report', () => ({ logError }));
    token = require('./token');
  });
  return token as typeof import('./token');
};

beforeEach(() => {
  jest.clearAllMocks();
  entries = {};
  store.readCredentials.mockImplementation(async (service) => entries[service] ?? null);
  store.writeCredentials.mockImplementation(async (service, value) => {
    entries[service] = value;
  });
  store.deleteCredentials.mockImplementation(async (service) => {
    delete entries[service];
  });
});

test('a token is used at once, kept for the next start, and gone after signing out', async () => {
  const { saveToken, getToken, resetToken } = start();
  const saving = saveToken({ id: 'u1', email: null, token: 'long-enough' });
  expect(await getToken()).toBe('long-enough');
  await saving;
  expect(entries[CURRENT]).toEqual(entry('long-enough', '{"id":"u1"}'));
  expect(await start().getToken()).toBe('long-enough');
  await resetToken();
  expect([await getToken(), entries]).toEqual([null, {}]);
});

test('signing out holds even when the device cannot delete the token', async () => {
  entries = { [CURRENT]: entry('long-enough'), [OLD]: entry('older-token') };
  const { getToken, resetToken, saveToken } = start();
  await getToken();
  store.deleteCredentials.mockRejectedValueOnce(new Error('locked'));
  await resetToken();
  expect(await getToken()).toBe(null);
  expect(entries[OLD]).toBeUndefined();
  expect(jest.mocked(logError).mock.calls).toEqual([
    [
      '[REQUEST:keychainError]',
      expect.objectContaining({ message: expect.stringMatching(/:RESET:.*locked/) }),
      { report: true },
    ],
  ]);
  await saveToken({ id: 'u2', token: 'next-person' });
  expect(await getToken()).toBe('next-person');
});

test('a token that is read while the person signs out does not come back', async () => {
  entries = { [CURRENT]: entry('long-enough') };
  const { getToken, resetToken } = start();
  const reading = getToken();
  await resetToken();
  expect([await reading, await getToken()]).toEqual([null, null]);
});

test.each([
  ['moved', { [OLD]: entry('older-token') }, 'older-token', { [CURRENT]: entry('older-token') }],
  [
    'kept when its owner cannot be read',
    { [OLD]: entry('older-token', '{') },
    'older-token',
    { [OLD]: entry('older-token', '{') },
  ],
  [
    'left alone without an owner',
    { [OLD]: entry('older-token', '') },
    null,
    { [OLD]: entry('older-token', '') },
  ],
  [
    'left alone beside a newer entry',
    { [CURRENT]: entry('short'), [OLD]: entry('older-token') },
    null,
    { [CURRENT]: entry('short'), [OLD]: entry('older-token') },
  ],
])('an entry of an older version is %s', async (_, before, expected, after) => {
  entries = { ...before };
  expect(await start().getToken()).toBe(expected);
  expect(entries).toEqual(after);
});
