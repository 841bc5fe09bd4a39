import { type Directory, File, Paths } from 'expo-file-system';
import { type ReactNode, useState } from 'react';
import { JPEG, newFileName } from '../parts/fileNames';
import { loadBitmap, saveJpeg } from '../parts/saveJpeg';
import type { LocalImage } from '../pictures/localFile';
import type { Colors } from './colors';
import type { Outline } from './outline';
import type { Drawing } from './parts/CanvasPage';
import { HiddenView } from './parts/HiddenView';
import { JobQueue } from './parts/JobQueue';
import { LOOK_SIZE } from './parts/settings';

/** Each call fails when the file is no picture, and on the phone when `hiddenView` breaks down or is not drawn. */
export type Paper = {
  /** Where a whole page lies in the picture, or null. Quick enough to be asked of one camera preview after another. */
  findOutline: (image: { uri: string }) => Promise<Outline | null>;
  /** The page alone, as if seen from straight above, in a new JPEG. Where none is found, `image` itself. */
  straighten: (image: LocalImage) => Promise<LocalImage>;
  /** A copy in these colours, as large as the picture, in a new JPEG. On the phone it lies in the document folder. */
  applyColors: (image: { uri: string }, colors: Colors) => Promise<LocalImage>;
  /** Draw this once, and for as long as calls are made or awaited. It shows nothing and takes no room. */
  hiddenView: ReactNode;
};

/** The tools of a document scanner. What it gives never changes, and can be handed down to a screen's parts. */
export const usePaper = (): Paper => useState(createPaper)[0];

function createPaper(): Paper {
  const jobs = new JobQueue();
  const findOutline: Paper['findOutline'] = ({ uri }) =>
    jobs.run<Outline | null>(async () => ({ kind: 'findOutline', picture: await readSmall(uri) }));

  return {
    findOutline,
    async straighten(image) {
      const outline = await findOutline(image);
      if (!outline) return image;
      const page = jobs.run<Drawing>(async () => ({
        kind: 'cutOut',
        picture: await read(image.uri),
        outline,
      }));
      return save(await page, Paths.cache);
    },
    async applyColors({ uri }, { saturation, contrast, brightness }) {
      // A preset may hold more than its factors, and only plain data reaches the web view.
      const colors = { saturation, contrast, brightness };
      const page = jobs.run<Drawing>(async () => ({ kind: 'recolor', picture: await read(uri), colors }));
      return save(await page, Paths.document);
    },
    hiddenView: <HiddenView jobs={jobs} />,
  };
}

// Pictures go to the web view as `data:` addresses: it reads no `content:`, and while developing no `file:` either.
// It tells the format by the bytes, and turns a picture upright by its EXIF note as the phone's image tool does.
const isData = (uri: string) => uri.startsWith('data:');
const asData = (base64 = '') => `data:${JPEG};base64,${base64}`;

const read = async (uri: string) => (isData(uri) ? uri : asData(await new File(uri).base64()));

async function readSmall(uri: string) {
  if (isData(uri)) return uri;
  const edit = { fit: { width: LOOK_SIZE, height: LOOK_SIZE }, qualityPercent: 90 };
  const still = await saveJpeg(await loadBitmap(uri), edit, { base64: true });
  new File(still.uri).delete();
  return asData(still.base64);
}

function save({ base64, width, height }: Drawing, folder: Directory): LocalImage {
  const name = newFileName(JPEG);
  const file = new File(folder, name);
  file.write(base64, { encoding: 'base64' });
  return { uri: file.uri, name, mime: JPEG, size: file.size, width, height };
}
