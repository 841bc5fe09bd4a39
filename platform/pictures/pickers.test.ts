/*
 * Checks the phone's pickers against mocked dialogs: what a cancelled one gives, and how names,
 * types and pixel sizes are filled in where Android leaves them out.
 */
import { getDocumentAsync } from 'expo-document-picker';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { pickFiles, pickPhotoFromCamera, pickPhotos, pickVideo } from './pickers';

/**
 * Serves one call only, so a picker that should get files needs its own `answer` just before it.
 */
const answer = (dialog: unknown, ...assets: object[]) =>
  (dialog as jest.Mock).mockResolvedValueOnce({ canceled: false, assets });

test('a cancelled dialog gives nothing', async () => {
  const dialogs = [
    pickPhotos(10),
    pickFiles({ kinds: ['pdf'], multiple: true }),
    pickPhotoFromCamera(),
    pickVideo('library'),
    pickVideo('files'),
  ];
  expect(await Promise.all(dialogs)).toEqual([[], [], null, null, null]);
});

test('every file has a name and a type, also when Android tells none', async () => {
  // Without a name the type is read from the address, and a width of -1 becomes 0.
  answer(launchImageLibraryAsync, {
    uri: 'file:///a.png',
    fileName: null,
    mimeType: null,
    width: -1,
    height: -1,
  });
  expect(await pickPhotos(1)).toMatchObject([
    { name: expect.stringMatching(/\.png$/), mime: 'image/png', width: 0 },
  ]);

  // This address has no ending, so the type falls back to the usual one for videos.
  answer(launchImageLibraryAsync, { uri: 'file:///b', fileName: null, fileSize: 9, duration: 181_000 });
  expect(await pickVideo('library')).toMatchObject({
    name: expect.stringMatching(/\.mp4$/),
    mime: 'video/mp4',
    size: 9,
    duration: 181_000,
  });

  answer(getDocumentAsync, { uri: 'content://downloads/3', name: 'Manual.PDF', mimeType: null });
  expect(await pickFiles({ kinds: ['pdf'], multiple: false })).toMatchObject([{ mime: 'application/pdf' }]);
});
