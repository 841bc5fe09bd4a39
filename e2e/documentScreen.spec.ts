import { PDFDocument } from 'pdf-lib';
import { expect, test } from './fixtures';
import { attachFile, makeFolder, makeHome, makeItem, makePerson } from './seed';
import { button, signIn } from './steps';

test('a document of 100 pages is read, also after the server was away', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const id = await makeItem(server, anna, { home, card, type: 'pdf', payload: { title: 'The manual' } });
  const manual = await PDFDocument.create();
  for (let number = 1; number <= 100; number++) manual.addPage([300, 400]).drawText(`Chapter ${number}`);
  await attachFile(server, anna, id, new File([new Uint8Array(await manual.save())], 'manual.pdf'));

  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  const thumbnail = page.getByTestId('ThumbnailPDFButton');
  await expect(thumbnail).toBeVisible();
  await server.kill();
  await thumbnail.click();
  await expect(page.getByRole('alert')).toContainText('could not be fetched');
  await server.start();
  await button(page, 'Try again').click();

  const sheet = (number: number) => page.getByRole('region', { name: `Page ${number}`, exact: true });
  await expect(sheet(1)).toContainText('Chapter 1');
  await page.getByRole('textbox', { name: 'Page' }).fill('100');
  await page.keyboard.press('Enter');
  await expect(sheet(100)).toContainText('Chapter 100');
  await button(page, 'Back').last().click();
  await expect(thumbnail).toBeVisible();
});
