/*
 * Follows the Activity page from the side of somebody whose home another member has been filling.
 * `annaWithNews` lets Bo make folders and notes straight on the server and only then signs Anna
 * in, so his work is there as news when her page loads. The tests then open, dismiss or clear that
 * news in the page's tabs. Where timing matters they hold or await single requests, by their
 * operation names.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson } from './seed';
import { answerAlert, answerOf, button, deferred, heading, intercept, inView, signIn, tab } from './steps';

/** Anna's home, in which Bo has been busy. */
async function annaWithNews(page: Page, server: HomeServer) {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  // Bo must be a member before the lines below, which write to the home with his token.
  await addMember(server, anna, home, bo);
  const makeRoom =
    'mutation ($home: ID, $tags: JSON) { createCard(home: $home, title: "Kitchen", tags: $tags) { id } }';
  const kitchen = (await server.ask(makeRoom, { home, tags: [{ title: 'Room' }] }, bo.token)).createCard.id;
  const washer = await makeFolder(server, bo, home, 'Dishwasher');
  for (const title of ['Paint', 'Tiles'])
    await makeItem(server, bo, { home, card: kitchen, type: 'note', payload: { title } });
  // This note has no card and comes from another app, which puts it in the inbox. The two above
  // lie in the kitchen folder.
  await makeItem(server, bo, { home, type: 'note', payload: { title: 'Recipe', source: 'shareExtension' } });
  await signIn(page, anna);
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  return { anna, home, kitchen, washer };
}

const list = (page: Page, name: string) => page.getByTestId(`${name}Listing`);
/** The number stands beside the title, once there is one. */
const openTab = (page: Page, name: string) =>
  inView(page, page.getByRole('tab', { name: new RegExp(`^${name}`) }))
    .last()
    .click();
/**
 * Exact, so that a title is not also found inside a longer text.
 */
const text = (place: Locator, title: string) => place.getByText(title, { exact: true });

test('what others did is read in its folder, and all the rest is read at once', async ({ page, server }) => {
  await annaWithNews(page, server);
  await page.goto('/?tab=Activity');
  await expect(heading(page, 'Activities')).toBeVisible();
  // Listening starts before the click, so that a quick answer is not missed. It is awaited before
  // going back, or the list could return with the note still unread.
  const marked = answerOf(page, 'mutation PionView');
  await text(list(page, 'AllActivity'), 'Paint').click();
  await expect(heading(page, 'Kitchen')).toBeVisible();
  await marked;
  await page.goBack();
  // `Tiles` is looked for first, to be sure that the list has loaded; a count of zero would also
  // hold on an empty page. It lies in the same folder as `Paint` and still stays unread.
  await expect(text(list(page, 'AllActivity'), 'Tiles')).toBeVisible();
  await expect(text(list(page, 'AllActivity'), 'Paint')).toHaveCount(0);

  await openTab(page, 'New');
  await expect(text(list(page, 'NewPions'), 'Tiles')).toBeVisible();
  await button(page, 'Dismiss all new').click();
  await expect(page.getByText('Nothing new here!').filter({ visible: true })).toBeVisible();

  await openTab(page, 'Tips');
  await text(list(page, 'TipsPions'), 'CLEAN THE FILTER').click();
  await expect(tab(page, 'Tasks')).toHaveAttribute('aria-selected', 'true');
});

test('a text that another app has shared is found among the files, and makes no new folder', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaWithNews(page, server);
  await page.goto('/?tab=Activity&subTab=inbox');
  await text(list(page, 'Inbox'), 'Recipe').click();
  await expect(heading(page, 'Files')).toBeVisible();
  const query = 'query ($home: ID) { cards(homeId: $home) { items { title } } }';
  const { cards } = await server.ask(query, { home }, anna.token);
  // Sorted, so that the order of the answer does not matter. The list is complete: a folder made
  // for `Recipe` would fail the comparison.
  expect(cards.items.map(({ title }: { title: string }) => title).sort()).toEqual([
    'Dishwasher',
    'Item',
    'Kitchen',
    'Room',
  ]);
});

test('a to-do that could not be dismissed opens again, and all are removed after a question', async ({
  page,
  server,
}) => {
  await annaWithNews(page, server);
  await page.goto('/?tab=Activity&subTab=todo');
  const todos = list(page, 'TodosPions');
  const todo = inView(page, todos.getByRole('group', { name: 'Photos of Kitchen' }));
  await expect(todo).toBeVisible();
  // Keeps the request waiting until `refuse` is called. Meanwhile the to-do must already be gone,
  // which shows that the page does not wait for the server; once the request is aborted, it must
  // come back.
  const { promise: refused, resolve: refuse } = deferred();
  const letPass = await intercept(page, 'DeletePion', (route) => refused.then(() => route.abort()));
  await text(todos, 'No thanks').click();
  await expect(todo).toHaveCount(0);
  refuse();
  await answerAlert(page, 'Not saved');
  await expect(todo).toBeVisible();
  // `refused` is settled by now, so with the interception still in place a further `DeletePion`
  // would be aborted at once.
  await letPass();
  await button(page, 'Clear all todo’s').click();
  await answerAlert(page, 'Remove all suggested todos?', 'Remove all');
  await expect(page.getByText("Nice, you have no ToDo's!").filter({ visible: true })).toBeVisible();
});
