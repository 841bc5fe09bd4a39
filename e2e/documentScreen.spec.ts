/*
 * Opens a PDF of 100 pages from the server, first while that server is down and then after its
 * return, and jumps from the first page to the last.
 */
import { expect, test } from './fixtures';
import { makePdf } from './sampleFiles';
import { attachFile, makeFolder, makeHome, makeItem, makePerson } from './seed';
import { button, signIn } from './steps';

test('a document of 100 pages is read, also after the server was away', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const id = await makeItem(server, anna, { home, card, type: 'pdf', payload: { title: 'The manual' } });
  // `place` counts from 0, so the first text is Chapter 1 and the last, at 99, is Chapter 100.
  const chapters = Array.from({ length: 100 }, (_, place) => `Chapter ${place + 1}`);
  await attachFile(server, anna, id, await makePdf(chapters));

  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  const thumbnail = page.getByTestId('ThumbnailPDFButton');
  await expect(thumbnail).toBeVisible();
  await server.kill();
  await thumbnail.click();
  await expect(page.getByRole('alert')).toContainText('could not be fetched');
  await server.start();

  // Nothing is pressed after the restart, so the screen has to fetch by itself. `exact` keeps Page
  // 1 from also matching Page 10 and Page 100.
  const sheet = (number: number) => page.getByRole('region', { name: `Page ${number}`, exact: true });
  await expect(sheet(1)).toContainText('Chapter 1');
  await page.getByRole('textbox', { name: 'Page' }).fill('100');
  await page.keyboard.press('Enter');
  await expect(sheet(100)).toContainText('Chapter 100');
  await button(page, 'Back').last().click();
  await expect(thumbnail).toBeVisible();
});
