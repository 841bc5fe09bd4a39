import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from './fixtures';
import { makeFolder, makeHome, makePerson, makeRoom } from './seed';
import { button, heading, signIn } from './steps';

test.slow();

const NOTES = `query ($id: ID) { pion(id: $id) {
  ... on ARNotePion { scene { notes { caption image { url } } } }
} }`;

type Note = { caption: string | null; image: { url: string } };

const picture = async (red: number) => {
  const background = { r: red, g: 120, b: 120 };
  const bytes = await sharp({ create: { width: 60, height: 90, channels: 3, background } })
    .jpeg()
    .toBuffer();
  return new File([new Uint8Array(bytes)], `${red}.jpg`);
};

/** Only the page in view can be reached. */
const inView = (page: Page, name: string) =>
  page.locator(':not([inert] *)').and(page.getByRole('textbox', { name, exact: true }));

async function remove(page: Page) {
  await page.locator(':not([inert] *)').and(button(page, 'Menu')).last().click();
  await page.getByTestId('PION_PICKER').getByText('Delete', { exact: true }).click();
}

test('the notes of a room are read, rewritten and deleted, also while the server is away', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Cellar');
  const id = await makeRoom(server, anna, { home, card }, [
    { caption: 'Valve', description: 'To the right', picture: await picture(20) },
    { caption: 'Meter', picture: await picture(120) },
    { caption: 'Drain', picture: await picture(220) },
  ]);
  const stored = async (): Promise<Note[]> => (await server.ask(NOTES, { id }, anna.token)).pion.scene.notes;
  const captions = async () => (await stored()).map(({ caption }) => caption);
  const [valve] = await stored();

  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  await button(page, 'Show more').click();
  await button(page, 'Meter').click();
  const caption = inView(page, 'Add caption');
  await expect(caption).toHaveValue('Meter');
  await caption.fill('Water meter');
  await button(page, 'Done').click();
  await expect.poll(captions).toEqual(['Valve', 'Water meter', 'Drain']);

  await server.kill();
  await remove(page);
  await expect(page.getByRole('alertdialog')).toContainText('The home server cannot be reached');
  await button(page, 'OK').click();
  await expect(caption).toHaveValue('Water meter');
  await caption.fill('Meter in the corner');
  await button(page, 'Done').click();
  await expect(page.getByRole('alertdialog')).toContainText('Not saved');
  await button(page, 'OK').click();
  await server.start();
  await expect(caption).toHaveValue('Meter in the corner');
  await button(page, 'Back').click();
  await expect.poll(captions).toEqual(['Valve', 'Meter in the corner', 'Drain']);

  await button(page, 'Valve').click();
  await expect(caption).toHaveValue('Valve');
  await remove(page);
  await expect(caption).toHaveValue('Meter in the corner');
  await expect.poll(captions).toEqual(['Meter in the corner', 'Drain']);
  await expect.poll(async () => (await page.request.get(valve?.image.url ?? '')).status()).toBe(404);
  await remove(page);
  await expect(caption).toHaveValue('Drain');
  await remove(page);
  await expect(heading(page, 'Cellar')).toBeVisible();
  await expect(button(page, 'AR markers')).toHaveCount(0);
  await expect(captions()).rejects.toThrow('no longer exists');
});
