/*
 * Checks in the browser that typing survives what happens around it. The first test lets a rename
 * fail at a chosen moment, while another title is being typed, and follows the focus to the alert
 * and back. The second opens a text field by a choice in a menu and fakes a keyboard by shrinking
 * the visual viewport. Stored titles are read from the server, so that a key that wrongly saved
 * something would be noticed.
 */
import { expect, test } from './fixtures';
import { makePdf } from './sampleFiles';
import { makeFolder, makeHome, makeItem, makePerson, storeFile } from './seed';
import {
  addToFolder,
  annaAtHome,
  answerAlert,
  button,
  deferred,
  intercept,
  item,
  signIn,
  tab,
} from './steps';

test('an alert in the midst of typing takes no key for an answer, and the typing goes on after it', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  const card = await makeFolder(server, anna, home, 'Boiler');
  const addLink = (title: string) =>
    makeItem(server, anna, { home, card, type: 'url', payload: { title, url: 'parts.example' } });
  await addLink('One');
  const second = await addLink('Two');
  const titleOf = async (id: string) =>
    (await server.ask('query ($id: ID) { pion(id: $id) { title } }', { id }, anna.token)).pion.title;
  await page.goto(`/?cardId=${card}`);

  // Matches the title field only while it has the focus, so each expectation on it is also a check
  // of the focus.
  const title = page.getByRole('textbox', { name: 'Title' }).and(page.locator(':focus'));
  const rename = async (link: string) => {
    await item(page, `Link, ${link}`).getByRole('button', { name: /menu/i }).click();
    await page.getByText('Change the title').click();
    await expect(title).toHaveValue(link);
  };
  const line = deferred();
  // The request for the first title waits here until the line promise is resolved, and is then
  // cut. That puts the alert in the middle of the second rename.
  const mendLine = await intercept(page, 'The first link', async (route) => {
    await line.promise;
    await route.abort();
  });
  await rename('One');
  await title.fill('The first link');
  await title.press('Enter');
  await rename('Two');
  await title.fill('The second of this folder');
  await title.press('Home');
  // Ten steps from the start put the caret right behind "The second", so that " link" later lands
  // inside the text and not at its end. This shows that the caret is kept, not just the focus.
  for (let letter = 0; letter < 'The second'.length; letter++) await title.press('ArrowRight');
  line.resolve();

  const alert = page.getByRole('alertdialog');
  await expect(alert).toBeFocused();
  await page.keyboard.type(' link');
  await page.keyboard.press('Enter');
  await expect(alert).toBeFocused();
  // Has to come before 'Try again': the line promise is already resolved, so a retry that met the
  // handler would be cut at once.
  await mendLine();
  await answerAlert(page, 'cannot be reached', 'Try again');

  await expect(title).toBeVisible();
  await page.keyboard.type(' link');
  // Still the old title, so the Enter pressed on the alert has not saved the half-typed one.
  expect(await titleOf(second)).toBe('Two');
  await page.keyboard.press('Enter');
  await expect.poll(() => titleOf(second)).toBe('The second link of this folder');

  // An empty row goes when it is left.
  await addToFolder(page, 'Tasks');
  const task = page.getByPlaceholder('Write new task');
  await expect(task).toBeFocused();
  // Goes in as one input without key presses, 50 characters over the limit. The field must then be
  // empty and focused, or the value would not be exactly "Sweep".
  await page.keyboard.insertText('a'.repeat(200));
  await answerAlert(page, 'max 150 characters');
  await page.keyboard.type('Sweep');
  await expect(task).toHaveValue('Sweep');
});

test('a text can be typed at once where a choice has led to it, and its buttons stay above the keyboard', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const file = await storeFile(server, anna, await makePdf());
  await makeItem(server, anna, {
    home,
    type: 'pdf',
    payload: { documentName: 'Scan', source: 'email', file },
  });
  await signIn(page, anna);
  await tab(page, 'Inbox 1').tap();
  await button(page, 'Options').tap();
  await button(page, 'Change document name').tap();
  await expect(page.getByRole('textbox', { name: 'Description' })).toBeFocused();

  const covered = 450;
  // Setting the height fires no event, so the resize is dispatched by hand. In a window 800 high
  // the viewport would now read 350.
  await page.evaluate((height) => {
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - height });
    visualViewport?.dispatchEvent(new Event('resize'));
  }, covered);
  const save = button(page, 'Save').last();
  // Measures the gap between the button's lower edge and the window's. It is polled because the
  // layout may move only some time after the event.
  await expect
    .poll(() => save.evaluate((view) => innerHeight - view.getBoundingClientRect().bottom))
    .toBeGreaterThan(covered);
  await page.keyboard.type('Lease');
  await save.tap();
  await expect(page.getByText('Lease')).toBeVisible();
});
