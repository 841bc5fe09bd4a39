/*
 * Checks sharing and saving contacts down to the calls that reach the native libraries, which are
 * mocked. Since the functions under test swallow their errors, failures are seen through the keys
 * passed to `logError` and through sheets, alerts and callbacks that do not come.
 */
import { Contact, getPermissionsAsync, requestPermissionsAsync } from 'expo-contacts';
import { File } from 'expo-file-system';
import { Alert } from 'react-native';
import FileShare from 'react-native-share';
import { logError } from '@/core/errors/report';
import * as sharing from '@/platform/sharing/share';
import { createContact } from './contacts';
import { shareFile, shareFiles, shareImages, shareText } from './share';

/**
 * Jest lifts `jest.mock` above this line and lets its factory use outside variables only if their
 * names begin with "mock". It is read when a file is deleted, by which time it is set.
 */
const mockDeleted = jest.fn();
jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: class {
    static downloadFileAsync = jest.fn();
    exists = true;
    uri: string;
    /**
     * Joins the parts with slashes, so that expectations can name a file as "cache/Photo.jpeg".
     */
    constructor(...path: string[]) {
      this.uri = path.join('/');
    }
    delete = () => mockDeleted(this.uri);
  },
}));

/**
 * The first argument of each logged error, in the order of logging.
 */
const logged = () => jest.mocked(logError).mock.calls.map(([key]) => key);

beforeEach(() => jest.clearAllMocks());

describe('sharing', () => {
  // In "../x" with a line break, the slash and the break become "-", giving "..-x-"; then the
  // leading dots go and "-x-" is left. Of ".." nothing is left, so the default name steps in.
  test.each([
    ['Faktura 3/2024', 'Faktura 3-2024'],
    ['Kvitto [2024] | kök', 'Kvitto (2024) - kök'],
    ['../x\n', '-x-'],
    ['..', 'Photo'],
    [undefined, 'Photo'],
    ['å'.repeat(300), 'å'.repeat(60)],
  ])('a title becomes the name of a file in the cache, case %#', async (name, fileName) => {
    // The empty title is left out of the options instead of being passed on as an empty string.
    await shareFile('https://home/file', 'pdf', { name, title: '', message: 'Look' });
    expect(FileShare.open).toHaveBeenCalledWith({
      url: `cache/${fileName}.pdf`,
      type: 'application/pdf',
      message: 'Look',
      failOnCancel: false,
    });
  });

  test('several files are shared in their order, each as what it is', async () => {
    await shareImages(['a', 'b']);
    // The number in a default name is the place in the list. The second file has a name of its
    // own, so no "Photo1" appears.
    await shareFiles([{ url: 'a' }, { url: 'b', type: 'pdf', name: 'Oven' }]);
    expect(jest.mocked(FileShare.open).mock.calls.map(([{ urls }]) => urls)).toEqual([
      ['cache/Photo0.jpeg', 'cache/Photo1.jpeg'],
      ['cache/Photo0.jpeg', 'cache/Oven.pdf'],
    ]);
  });

  test('a failed download leaves no file and opens no sheet', async () => {
    jest.mocked(File.downloadFileAsync).mockRejectedValueOnce(new Error('response has status: 404'));
    await shareFile('https://home/gone');
    expect(mockDeleted).toHaveBeenCalledWith('cache/Photo.jpeg');
    expect(FileShare.open).not.toHaveBeenCalled();
    // Two keys for one failure: `download` logs it and throws it on, and `shareFile` logs it again
    // and ends there.
    expect(logged()).toEqual(['[Share:getFilePath]', '[Share:file]']);
  });
});

test('a link that a browser refuses so long after the press is shared by the press of an alert', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const share = jest
    .spyOn(sharing, 'shareWords')
    .mockResolvedValueOnce('refused')
    .mockResolvedValue('shared');
  await shareText('Cellar', 'https://home/folder');
  // The last button shares again. Its handler returns the promise of `shareText`, so awaiting it
  // waits for the second attempt, which is not refused and raises no further alert.
  await alert.mock.lastCall?.[2]?.at(-1)?.onPress?.();
  const words = { title: 'Cellar', message: 'https://home/folder' };
  expect(share.mock.calls).toEqual([[words], [words]]);
  expect(alert).toHaveBeenCalledTimes(1);
});

describe('saving a contact', () => {
  const entry = { title: 'Home', label: 'Email', email: 'home@example.com' };
  const [granted, askable, blocked] = [{ granted: true }, { canAskAgain: true }, { canAskAgain: false }];

  // `state` is the access found at first, `answer` what asking gives. "Refused now" ends in the
  // blocked state too, yet shows no alert, because the alert depends on the state before asking.
  test.each([
    ['allowed before', granted, undefined, { saved: 1, alerts: 0 }],
    ['allowed now', askable, granted, { saved: 1, alerts: 0 }],
    ['refused now', askable, blocked, { saved: 0, alerts: 0 }],
    ['refused for good', blocked, undefined, { saved: 0, alerts: 1 }],
  ])('%s', async (_, state, answer, { saved, alerts }) => {
    (getPermissionsAsync as jest.Mock).mockResolvedValue(state);
    (requestPermissionsAsync as jest.Mock).mockResolvedValue(answer);
    const [alert, onSuccess] = [jest.spyOn(Alert, 'alert'), jest.fn()];
    await createContact(entry, onSuccess);
    expect(Contact.create).toHaveBeenCalledTimes(saved);
    expect(onSuccess).toHaveBeenCalledTimes(saved);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });

  test('a failure to write is not told as a success', async () => {
    (getPermissionsAsync as jest.Mock).mockResolvedValue(granted);
    jest.mocked(Contact.create).mockRejectedValueOnce(new Error('Full'));
    const onSuccess = jest.fn();
    await createContact(entry, onSuccess);
    expect(onSuccess).not.toHaveBeenCalled();
    // A single key: the handler of the write dealt with the error, so the outer catch had nothing
    // to log.
    expect(logged()).toEqual(['[Contacts:CreateContact]']);
  });
});
