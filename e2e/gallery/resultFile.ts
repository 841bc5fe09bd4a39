import type { Page } from '@playwright/test';
import sharp from 'sharp';

type ResultFile = { uri: string; name: string; mime: string; width: number; height: number };

/** The files that a page shows through `useFileResult`, each with its content. */
export async function readResultFiles(page: Page) {
  const files: ResultFile[] = JSON.parse(await page.getByTestId('result').innerText());
  // As one text: a list of numbers leaves the page far more slowly.
  const read = async (uri: string) => new Uint8Array(await (await fetch(uri)).arrayBuffer()).join();
  return Promise.all(
    files.map(async (file) => {
      const bytes = Buffer.from((await page.evaluate(read, file.uri)).split(',').map(Number));
      return { file, bytes };
    }),
  );
}

export async function readResultFile(page: Page) {
  const [first] = await readResultFiles(page);
  if (!first) throw new Error('The page shows no file');
  return first;
}

/** The size of a picture, and its colour at any place, each way from 0 to 1. */
export async function decode(picture: Buffer) {
  const { data, info } = await sharp(picture).raw().toBuffer({ resolveWithObject: true });
  const size = { width: info.width, height: info.height };
  function colorAt(across: number, down: number) {
    const start = 3 * (Math.floor(down * size.height) * size.width + Math.floor(across * size.width));
    return [...data.subarray(start, start + 3)];
  }
  return { size, colorAt };
}
