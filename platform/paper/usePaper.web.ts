import { toJpeg } from '../parts/canvas.web';
import { JPEG, newFileName } from '../parts/fileNames';
import { cutOut, findOutline, recolor } from './parts/canvasWork';
import { QUALITY } from './parts/settings';
import type { Paper } from './usePaper';

const paper: Paper = {
  findOutline: ({ uri }) => findOutline(uri),
  async straighten(image) {
    const outline = await findOutline(image.uri);
    if (!outline) return image;
    return toJpeg(await cutOut(image.uri, outline), newFileName(JPEG), QUALITY.straightened);
  },
  applyColors: async ({ uri }, colors) =>
    toJpeg(await recolor(uri, colors), newFileName(JPEG), QUALITY.colored),
  hiddenView: null,
};

export const usePaper = (): Paper => paper;
