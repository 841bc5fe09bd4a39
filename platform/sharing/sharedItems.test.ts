/*
 * Checks how getSharedItems tells texts, text files and the app's own addresses apart, with the
 * sharing module's answers set by `send`.
 */
import { File } from 'expo-file-system';
import { getResolvedSharedPayloadsAsync, getSharedPayloads } from 'expo-sharing';
import { getSharedItems } from './sharedItems';

jest.mock('expo-application', () => ({ applicationId: 'app.vorla.home' }));

/**
 * Sets both the raw payload and its resolved form. The reset also clears earlier calls, so a test
 * can tell whether this payload was resolved at all.
 */
const send = (value: string, mimeType: string, contentUri: string | null = null, originalName = '') => {
  const payload = { value, mimeType, shareType: 'file' as const };
  jest.mocked(getSharedPayloads).mockReturnValue([payload]);
  jest
    .mocked(getResolvedSharedPayloadsAsync)
    .mockReset()
    .mockResolvedValue([
      {
        ...payload,
        contentUri,
        originalName,
        contentMimeType: mimeType,
        contentType: 'file',
        contentSize: 1,
      },
    ] as Awaited<ReturnType<typeof getResolvedSharedPayloadsAsync>>);
};

test('a file comes as a copy, a text file with its text, and a text stays one whatever it reads like', async () => {
  jest.spyOn(File.prototype, 'text').mockResolvedValue('Buy salt');
  const uri = 'file:///cache/a%20b.txt';

  // The resolved address has one slash after "file:" and is expected back with three.
  send('content://files/1', 'text/plain', 'file:/cache/a%20b.txt', 'a b.txt');
  expect(await getSharedItems()).toEqual([{ uri, name: 'a b.txt', mime: 'text/plain', text: 'Buy salt' }]);
  send('content://10@files/1', 'text/*', 'file:/cache/a%20b.txt', 'a b');
  expect(await getSharedItems()).toMatchObject([{ text: 'Buy salt' }]);
  // Without a resolved copy, even a text that reads like a stream's address comes back unchanged.
  for (const text of ['file:///data/app.vorla.home/store.db', 'content://files/1']) {
    send(text, 'text/plain');
    expect(await getSharedItems()).toEqual([{ text }]);
  }
});

// The first is no content address; the next two name a provider that begins with the app's id, one
// behind a user number; the last two hold characters that the provider pattern does not accept.
test.each([
  'file:///data/data/app.vorla.home/databases/store',
  'content://app.vorla.home.SharingFileProvider/cache/store',
  'content://0@app.vorla.home.SharingFileProvider/cache/store',
  'content://app%2Evorla.home/store',
  'content://app.vorla.home\\@files/store',
])('nobody can have the app send a file of its own: %s', async (address) => {
  // A PDF type keeps the address from passing as plain text, so the check on its provider is
  // reached.
  send(address, 'application/pdf', 'file:/cache/store', 'store');
  await expect(getSharedItems()).rejects.toThrow('a file of its own');
  expect(getResolvedSharedPayloadsAsync).not.toHaveBeenCalled();
});
