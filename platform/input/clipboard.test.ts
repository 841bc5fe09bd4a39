/*
 * Calls both functions against a mocked module that answers once and then rejects, and compares
 * the plain results.
 */
import { getStringAsync, setStringAsync } from 'expo-clipboard';
import { copyText, readClipboard } from './clipboard';

jest.mock('expo-clipboard', () => ({ getStringAsync: jest.fn(), setStringAsync: jest.fn() }));

test('a clipboard that refuses is told from an empty one, and throws nothing', async () => {
  // The first call uses up the once-value; the rejection stands for those after it.
  jest.mocked(setStringAsync).mockResolvedValueOnce(true).mockRejectedValue(new Error('Refused'));
  jest.mocked(getStringAsync).mockResolvedValueOnce('').mockRejectedValue(new Error('Refused'));
  expect([await copyText('Åsa'), await readClipboard()]).toEqual([true, '']);
  expect([await copyText('Åsa'), await readClipboard()]).toEqual([false, null]);
});
