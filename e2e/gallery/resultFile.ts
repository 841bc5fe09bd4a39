import type { Page } from '@playwright/test';

/** The first file that a page shows through `useFileResult`, and its content. */
export async function readResultFile(page: Page) {
  const [file] = JSON.parse(await page.getByTestId('result').innerText());
  // As one text: a list of numbers leaves the page far more slowly.
  const read = async (uri: string) => new Uint8Array(await (await fetch(uri)).arrayBuffer()).join();
  return { file, bytes: Buffer.from((await page.evaluate(read, file.uri)).split(',').map(Number)) };
}
