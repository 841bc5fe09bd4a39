import { toJpeg } from '../parts/canvas.web';
import { JPEG, newFileName } from '../parts/fileNames';
import { cutOut, findOutline, recolor } from './parts/canvasWork';
import { QUALITY } from './parts/settings';
import type { Paper } from './usePaper';

const paper: Paper = {
  findOutline: async ({ uri }) => findOutline(uri, await import('scanic')),
  async straighten(image) {
    const detector = await import('scanic');
    const outline = await findOutline(image.uri, detector);
    if (!outline) return image;
    return toJpeg(await cutOut(image.uri, outline, detector), newFileName(JPEG), QUALITY.straightened);
  },
  applyColors: async ({ uri }, colors) =>
    toJpeg(await recolor(uri, colors), newFileName(JPEG), QUALITY.colored),
  hiddenView: null,
};

export const usePaper = (): Paper => paper;
