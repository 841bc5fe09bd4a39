import { Directory, File, Paths } from 'expo-file-system';
import { newFile } from '@/tools/jest/imageManipulator';
import { deleteUpload, readUploads, writeUpload } from './uploads';

const mockEntries = new Map<string, string | null>();
jest.mock('./storage', () => ({
  readEntry: async (key: string) => mockEntries.get(key) ?? null,
  writeEntry: async (key: string, text: string | null) => void mockEntries.set(key, text),
}));

const copies = () => new Directory(Paths.document, 'uploads').list().length;
const pathOf = async (key: string) => {
  const [[, text] = []] = await readUploads((other) => other === key);
  return text && JSON.parse(text).path;
};

test('a photo outlasts the cache in which the camera has left it, for as long as something names it', async () => {
  const path = newFile('jpg');
  await writeUpload('album', JSON.stringify({ path }));
  new File(path).delete();
  const kept = await pathOf('album');
  expect(new File(kept).exists).toBe(true);

  // The photos of an album go on by themselves.
  await writeUpload('photo', JSON.stringify({ path: kept }));
  await deleteUpload('album');
  expect([await pathOf('photo'), copies()]).toEqual([kept, 1]);
  await deleteUpload('photo');
  expect(copies()).toBe(0);
});

test('a copy that the end of the app has cut off goes at the next start, and what waits stays', async () => {
  await writeUpload('photo', JSON.stringify({ path: newFile('2 maj') }));
  const kept = await pathOf('photo');
  new File(Paths.document, 'uploads', 'cut-off.jpg').create();

  const device = require('expo-file-system');
  jest.resetModules();
  jest.doMock('expo-file-system', () => device);
  const started = require('./uploads') as typeof import('./uploads');
  expect(await started.readUploads(() => true)).toEqual([['photo', JSON.stringify({ path: kept })]]);
  expect(copies()).toBe(1);
});
