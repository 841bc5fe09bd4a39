/*
 * Tests the Start tab against a home that is filled through the server before somebody signs in.
 * The tests cover its sections and their menus, links that open a given place, and the quick
 * actions with the inbox. Failures are made in two ways: intercept aborts one operation while the
 * rest goes on, and server.kill takes down everything. In both cases the test then lifts the
 * failure and expects the same action, or the app by itself, to succeed.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { addMember, makeFolder, makeFolders, makeHome, makeItem, makePerson } from './seed';
import { answerAlert, button, heading, intercept, inView, signIn, storedEntry, tab } from './steps';

const HOME = 'Birch Road 12';
const FOLDERS = ['Attic', 'Cellar', 'Garage', 'Garden', 'Hall', 'Kitchen', 'Roof', 'Shed', 'Stairs'];

/**
 * Matches the beginning of the name, so a tab may have more after it. The name becomes part of a
 * pattern, so characters with a meaning there would count as such.
 */
const subTab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) }).first();
const sections = (page: Page) => page.getByTestId('StartActionsSectionList');

async function chooseInMenu(page: Page, section: string, line: string) {
  // The button for quick actions may lie over it until somebody scrolls.
  await button(page, `Menu: ${section}`).press('Enter');
  await page.getByTestId('PION_PICKER').getByText(line, { exact: true }).click();
}

test('the sections show what matters now, in the order and as full as somebody wants them', async ({
  page,
  server,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, HOME);
  await addMember(server, anna, home, bo);
  await makeFolders(server, anna, home, FOLDERS);
  const boiler = await makeFolder(server, anna, home, 'Boiler');
  // Bo writes the notes and Anna is the one who signs in, so they are somebody else's changes to
  // her.
  for (const title of ['Pressure', 'Valve'])
    await makeItem(server, bo, { home, card: boiler, type: 'note', payload: { title, content: title } });
  await server.ask(
    'mutation ($id: ID) { addToFavorites(objectId: $id, objectType: card) }',
    { id: boiler },
    anna.token,
  );

  await signIn(page, anna);
  const titles = () => sections(page).getByRole('button', { name: /^Menu: / });
  // The three are Recent, What's new and Favorites, each used by name below.
  await expect(titles()).toHaveCount(3);

  await chooseInMenu(page, 'Recent', 'Customize start view');
  // Each press moves the section up one place, so two bring it from third to first.
  await page.getByLabel('Move Favorites').press('ArrowUp');
  await page.getByLabel('Move Favorites').press('ArrowUp');
  await button(page, 'Confirm').click();
  await expect(titles().first()).toHaveAccessibleName('Menu: Favorites');

  await chooseInMenu(page, 'Recent', 'Clear history');
  // Makes the first dismissal fail on its way. The alert must be answered and the interception
  // ended before the second try, or that would be aborted too.
  const stop = await intercept(page, 'PionsView', (route) => route.abort());
  await chooseInMenu(page, "What's new", 'Dismiss all');
  await answerAlert(page, /Not saved/);
  await stop();
  await chooseInMenu(page, "What's new", 'Dismiss all');
  // History is cleared and the news dismissed, so of three sections one is left. The count after
  // the reload shows that this was kept and not merely hidden.
  await expect(titles()).toHaveCount(1);
  await expect(subTab(page, 'Added')).toHaveCount(0);
  await page.reload();
  await expect(titles()).toHaveCount(1);

  await server.kill();
  // Leaves Start and comes back while the server is down, which is when the notice is looked for.
  await tab(page, 'Tasks').click();
  await tab(page, 'Start').click();
  const notice = sections(page).getByRole('alert');
  await expect(notice).toContainText('cannot be reached');
  await server.start();
  // Nothing is pressed after the restart: the app has to find out by itself, hence the long limit.
  await expect(notice).toHaveCount(0, { timeout: 30_000 });

  await button(page, 'Show all').click();
  await button(page, 'See how Vorla works').click();
  await expect(heading(page, 'How Vorla works')).toBeVisible();
});

test('links lead to an article and to the settings, wherever the app starts', async ({ page, server }) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  await makeFolders(server, anna, home, FOLDERS);
  const { generalFeed: articles } = await server.ask('{ generalFeed { id title } }', {}, anna.token);
  // The last article is the one that most needs scrolling to, so seeing it shows that the link
  // leads to the article and not just to the tab.
  const last = articles.at(-1);

  await signIn(page, anna);
  await expect(subTab(page, 'Articles')).toBeVisible();
  // A link cannot open a tab that is not there yet.
  await expect.poll(() => storedEntry(page, 'vorlageneral')).toContain(last.id);
  await page.goto(`/?tab=Feed&articleId=${last.id}`);
  await expect(subTab(page, 'Articles')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByTestId('HeroCard').filter({ hasText: last.title })).toBeInViewport({ ratio: 0.5 });

  await tab(page, 'Tasks').click();
  // Waits until Tasks is really chosen, so the next link is opened after another tab than Start
  // was in use.
  await expect(tab(page, 'Tasks')).toHaveAttribute('aria-selected', 'true');
  await page.goto('/?screen=Settings&subTab=account');
  await expect(button(page, 'Log out')).toBeVisible();
});

test('what is begun from the quick actions, and an item of the inbox that could not be saved stays new', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, HOME);
  await makeFolders(server, anna, home, [...FOLDERS, 'Boiler']);
  await makeItem(server, anna, {
    home,
    type: 'note',
    payload: { title: 'Invoice', content: 'Roof', source: 'email' },
  });
  await signIn(page, anna);

  await button(page, 'Quick actions').click();
  await button(page, 'Edit').click();
  // Home moves the line to the top at once, however many stand above it.
  await page.getByLabel('Move Add a task').press('Home');
  await button(page, 'Confirm').click();
  await button(page, 'Quick actions').click();
  await expect(button(page, 'Ask Vorla anything')).toHaveCount(0);
  await button(page, 'Add a task').click();
  await expect(tab(page, 'Tasks')).toHaveAttribute('aria-selected', 'true');

  await page.goto('/');
  await tab(page, 'Start').click();
  const tile = sections(page).getByRole('group', { name: /E-mailed/ });
  // The save is aborted before it reaches the server, so the tile must still be there once the
  // alert is closed.
  const stop = await intercept(page, 'UpdatePion', (route) => route.abort());
  await tile.click();
  await button(page, 'Save').click();
  await answerAlert(page, /Not saved/);
  await expect(tile).toBeVisible();

  // Ended before the reload, so that the second "Save" gets through. The reload also shows that
  // the item is still new on a fresh start.
  await stop();
  await page.reload();
  await tile.click();
  await button(page, 'Save').click();
  await button(page, 'Go there').click();
  // Screens may lie over each other, so only a heading that is not in an inert part counts as
  // shown.
  await expect(inView(page, heading(page, 'Files'))).toBeVisible();
  await tab(page, 'Start').click();
  await expect(tile).toHaveCount(0);
});
