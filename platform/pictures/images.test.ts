/*
 * Runs edits on a mocked picture of 3000 by 4000 and checks the resulting size, name and type, and
 * which edits fail.
 */
import { unreleased } from '@/tools/jest/imageManipulator';
import { editImage, type ImageEdit } from './images';

const PHOTO = { uri: 'content://media/7', name: 'Kvitto 1.2.png' };
const edit = (steps: Partial<ImageEdit>, photo = PHOTO) => editImage(photo, { ...steps, qualityPercent: 40 });

// Holds after the failing edits too: a bitmap must be released even when no picture comes of it.
afterEach(() => expect(unreleased.size).toBe(0));

test.each<[string, Partial<ImageEdit>, number, number]>([
  ['fits into a box by its tighter side', { fit: { width: 3000, height: 2000 } }, 1500, 2000],
  ['is never enlarged', { fit: { width: 9000, height: 9000 } }, 3000, 4000],
  ['is fitted before it is turned', { fit: { width: 3000, height: 2000 }, rotate: 90 }, 2000, 1500],
  ['is shrunk by its shorter side', { shorterSide: 2000 }, 2000, 2667],
  [
    'keeps the width of a long strip',
    { crop: { x: 0, y: 0, width: 500, height: 4000 }, shorterSide: 2000 },
    500,
    4000,
  ],
  [
    'is cropped to whole pixels inside it',
    { crop: { x: -10, y: 399.6, width: 1010.2, height: 4000 } },
    1000,
    3600,
  ],
  [
    'keeps a pixel of a thin strip',
    { crop: { x: 0, y: 0, width: 3000, height: 1 }, fit: { width: 30, height: 30 } },
    30,
    1,
  ],
])('a picture of 3000 by 4000 %s', async (_, steps, width, height) => {
  expect(await edit(steps)).toMatchObject({ width, height, name: 'Kvitto 1.2.jpg', mime: 'image/jpeg' });
});

test('what cannot be done fails, and gives no picture of one pixel', async () => {
  await expect(edit({}, { ...PHOTO, uri: 'file:///broken.jpg' })).rejects.toThrow();
  // Columns run from 0 to 2999, so this crop starts just outside.
  await expect(edit({ crop: { x: 3000, y: 0, width: 10, height: 10 } })).rejects.toThrow(
    'nothing of the picture',
  );
  await expect(edit({ fit: { width: 0, height: 0 } })).rejects.toThrow('without a size');
});
