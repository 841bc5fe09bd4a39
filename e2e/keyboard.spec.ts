/*
 * Works through a folder mostly with keys, on a laptop-sized screen without touch: it scrolls to
 * the end, opens a long note, leaves it and moves it to another folder. A key goes to whatever has
 * the focus, so each press builds on where the step before has left it, and the focus is checked
 * in between.
 */
import { expect, test } from './fixtures';
import { makeFolder, makeItem } from './seed';
import { annaAtHome, button, heading, inView, item, tab } from './steps';

test.use({ viewport: { width: 1280, height: 800 }, hasTouch: false });

test("a laptop's keys scroll a folder that has just opened, enter a long note at its top, and move it", async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  for (const title of ['Attic', 'Cellar']) await makeFolder(server, anna, home, title);
  const card = await makeFolder(server, anna, home, 'Boiler');
  // A hundred lines are far more than a height of 800 can show, so seeing the first one means that
  // entering the text has not jumped to its end.
  const content = ['First line', ...Array(99).fill('Further line')].join('\n');
  await makeItem(server, anna, { home, card, type: 'note', payload: { title: 'Pressure', content } });
  const { keyboard } = page;

  await tab(page, 'Folders').click();
  await inView(page, button(page, 'Boiler')).first().press('Enter');
  await expect(heading(page, 'Boiler')).toBeVisible();
  await keyboard.press('End');
  await expect(button(page, 'Add new folder, Boiler')).toBeInViewport();

  await button(page, 'Pressure').press('Enter');
  await page.getByTestId('NotePionScreenTitleField').click();
  await keyboard.press('Tab');
  await expect(page.getByRole('textbox', { name: 'Add note' })).toBeFocused();
  await expect(page.getByText('First line').last()).toBeInViewport();
  // The names only tell what each Escape leaves: first the typing, then the note.
  for (const _ of ['typing', 'note']) await keyboard.press('Escape');

  await item(page, /Pressure/)
    .getByTestId('Pions.GenericPion.BrandPionMenu')
    .press('Enter');
  await button(page, /^Move,/).press('Enter');
  const choose = (title: string) =>
    page.getByTestId('MovePionScreen').getByRole('button', { name: title, exact: true }).press('Enter');
  const question = (title: string) => page.getByRole('group', { name: title, exact: true });
  // The first choice is taken back with Escape, which must close the question but keep the list
  // open for the second.
  await choose('Attic');
  await expect(question('Attic')).toBeFocused();
  await keyboard.press('Escape');
  await expect(question('Attic')).toHaveCount(0);
  await choose('Cellar');
  await expect(question('Cellar')).toBeFocused();
  // The focus starts on the question itself; one Tab reaches 'Cancel' and the next 'Move here',
  // which Enter then presses.
  for (const _ of ['Cancel', 'Move here']) await keyboard.press('Tab');
  await keyboard.press('Enter');
  await expect(button(page, 'Go there')).toBeVisible();
});
