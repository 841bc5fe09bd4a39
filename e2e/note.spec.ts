/*
 * Drives the note screen in a browser and compares what somebody types with what the home server
 * ends up holding. Each test starts from one of two set-ups: a folder seeded on the server, or one
 * added in the app itself. These hand back closures that share the signed-in person's token and
 * ask the server directly, past the page. Saving goes on after a note is left, so the server's
 * state is mostly polled, not read once. Several tests hold, drop or block requests, and must set
 * that up before the press that sends them.
 */
import type { Page } from '@playwright/test';
import { noteRow } from '../tools/tour/fillHome';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makeItem, makePerson } from './seed';
import { addFolder, addToFolder, button, holdAnswer, intercept, item, signIn, signOut, tab } from './steps';

// Without this grant the browser would ask for the camera, and the tests that press Take picture
// would get no image.
test.use({ permissions: ['camera'] });

const note = (page: Page) => page.getByTestId('NotePionScreen');
/**
 * Matches each row of the note, so it can stand for many elements. Checks such as toBeFocused fail
 * on more than one match, which is why they are used where the note has a single row; elsewhere
 * first(), last() or a text narrows it.
 */
const rows = (page: Page) => note(page).getByRole('textbox', { name: 'Add note' });
const picture = (page: Page) => note(page).locator('img[src*="/files/"]');
const arrow = (page: Page) => page.getByTestId('NotePionScreen.BackButton');

/**
 * Seeds person, home and folder on the server and signs in, but leaves the folder closed. A test
 * can therefore write its notes first and call openFolder when they are in place.
 */
async function annaInKitchen(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const write = (title: string, content: string, richContent?: object[]) =>
    makeItem(server, anna, { home, card, type: 'note', payload: { title, content, richContent } });
  // Goes to the server without passing through the page, so to an open note it looks like a change
  // made elsewhere. It sends the content without a title, and the tests expect the old title to
  // stay.
  const rewrite = (id: string, content: string) =>
    server.ask(
      'mutation ($id: ID, $payload: JSON) { updatePion(id: $id, type: "note", payload: $payload) { id } }',
      { id, payload: { content } },
      anna.token,
    );
  const query =
    'query ($id: ID) { card(id: $id) { pions { ... on NotePion { title content files { id } } } } }';
  // Turns each note into one string: title, content, then "a picture" for each file, joined by
  // newlines. An untitled note thus begins with a newline, as in '\nTwo litres', and pictures come
  // last wherever they stand in the note. The folder may hold notes only: any other kind answers
  // without files, and files.map would throw.
  const stored = async () => {
    const { pions } = (await server.ask(query, { id: card }, anna.token)).card;
    return pions.map(({ title, content, files }: { title: string; content: string; files: unknown[] }) =>
      [title, content, ...files.map(() => 'a picture')].join('\n'),
    );
  };
  await signIn(page, anna);
  const openFolder = () => page.goto(`/?cardId=${card}`);
  return { anna, card, write, rewrite, stored, openFolder };
}

/**
 * The new folder is added through the app and not seeded, so that leaving a fresh note also means
 * leaving a fresh folder. Attic is there beforehand, and shows up in contents as a folder of its
 * own.
 */
async function annaInNewFolder(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Attic');
  await signIn(page, anna);
  await tab(page, 'Folders').click();
  await addFolder(page);

  const query =
    'query ($home: ID) { cards(homeId: $home) { items { pions { ... on NotePion { content } } } } }';
  /** Of the notes in each folder. */
  const contents = async () => {
    const { items } = (await server.ask(query, { home }, anna.token)).cards;
    return items.map(({ pions }: { pions: { content: string }[] }) => pions.map(({ content }) => content));
  };
  // Goes back twice, from the note to its folder and from there to the tabs. The check in between
  // makes sure that the first step has taken effect before the second is made.
  const leave = async () => {
    await page.goBack();
    await expect(note(page)).toHaveCount(0);
    await page.goBack();
    await expect(tab(page, 'Folders')).toBeVisible();
  };
  return { contents, leave };
}

test('a note keeps its tasks, lists, styles and pictures, whichever way it is left', async ({
  page,
  server,
}) => {
  const { stored, openFolder } = await annaInKitchen(page, server);
  const { keyboard } = page;
  await openFolder();

  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await keyboard.type('For the weekend');
  await keyboard.press('Enter');
  // The dash and space become a bullet. The caret is then moved left once for each letter of
  // 'tter', Enter splits the row there, and 'bu' typed before the rest makes the two rows "bread"
  // and "butter".
  await keyboard.type('- breadtter');
  for (const _ of 'tter') await keyboard.press('ArrowLeft');
  await keyboard.press('Enter');
  await keyboard.type('bu');
  await keyboard.press('End');
  await button(page, 'Task').click();
  await keyboard.type('Call Bo');
  await keyboard.press('Enter');
  // The second Enter falls on the empty task that the first one opened and makes it a plain row,
  // which is why "Now!" has no box in the expected text.
  await keyboard.press('Enter');
  await button(page, 'Bold').click();
  await keyboard.type('Now');
  await keyboard.press('ArrowUp');
  await keyboard.press('End');
  await keyboard.type(' back');
  await note(page).getByPlaceholder('Title').click();
  await keyboard.type('Groceries');
  // Enter in the title moves the caret to the end of the last row, not back to the task that was
  // edited last: the "!" lands behind "Now".
  await keyboard.press('Enter');
  await keyboard.type('!');
  await arrow(page).click();
  const text = 'Groceries\nFor the weekend\n• bread\n• butter\n□ Call Bo back\nNow!';
  await expect.poll(stored).toEqual([text]);

  const open = () => item(page, 'Groceries').getByText('For the weekend').click();
  await open();
  // The stored text says nothing of styles, so the bold type is checked by the font of the
  // reopened row.
  await expect(rows(page).last().getByText('Now!')).toHaveCSS('font-family', /Display-Bold/);
  await rows(page).last().click();
  await button(page, 'Add a photo').click();
  await button(page, 'Take picture').click();
  await expect(picture(page)).toBeVisible();
  await keyboard.type('The old oven');
  // The second way out, by the name of the folder. The arrow was used before, and the browser's
  // own back step follows below.
  await note(page).getByRole('button', { name: 'Kitchen' }).click();
  await expect.poll(stored).toEqual([`${text}\nThe old oven\na picture`]);

  await open();
  await note(page).getByRole('checkbox').click();
  await page.goBack();
  // Ticking the task changes its mark in the plain content too, from □ to ▣. The text holds one
  // box, so replacing the first match is enough.
  const done = text.replace('□', '▣');
  await expect.poll(stored).toEqual([`${done}\nThe old oven\na picture`]);

  await page.reload();
  await openFolder();
  await open();
  await expect(note(page).getByRole('checkbox')).toBeChecked();
  await expect(picture(page)).toBeVisible();

  await rows(page).first().click();
  await keyboard.type('Too late: ');
  await button(page, 'Done').click();
  const menu = note(page).getByRole('button', { name: 'Menu' });
  await menu.click();
  await page.getByText('Change the title').click();
  await expect(note(page).getByPlaceholder('Title')).toBeFocused();
  await button(page, 'Cancel').click();
  await menu.click();
  await button(page, 'Delete').click();
  // The Delete in the menu only opens a dialog, and this one confirms. The words typed just before
  // must not keep the note alive: the folder has to end up empty.
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(note(page)).toHaveCount(0);
  await expect.poll(stored).toEqual([]);
});

test('what is typed while a new note is being made follows it, and its new folder stays', async ({
  page,
  server,
}) => {
  const { contents, leave } = await annaInNewFolder(page, server);
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('First');
  // The hold has to be in place before Done sends the request. Its done promise settles once the
  // request is caught, and yields the function that lets the answer through.
  const held = await holdAnswer(page, 'CreatePion');
  await button(page, 'Done').click();
  const answer = await held.done;
  await rows(page).click();
  await page.keyboard.type(', second');
  await leave();
  // The answer is still held here, so the note was left before the app could learn that it had
  // been made. The loading sign shows that it is waiting for that.
  await expect(page.getByRole('alert', { name: 'Loading' })).toBeVisible();
  await answer();
  // Asks for a folder with exactly one note: a second note for the later words, or a folder
  // removed on the way out, would fail it.
  await expect.poll(contents).toContainEqual(['First, second']);
});

test('a picture that is still being stored when its new note and folder are left arrives in them', async ({
  page,
  server,
}) => {
  const { contents, leave } = await annaInNewFolder(page, server);
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await button(page, 'Add a photo').click();
  const held = await holdAnswer(page, 'CreateFile');
  await button(page, 'Take picture').click();
  const answer = await held.done;
  await leave();
  await answer();
  // contents asks for the text alone, so the picture shows here just by the newline it leaves in a
  // note where nothing was typed.
  await expect.poll(contents).toContainEqual(['\n']);
});

test('a picture that is on its way as the app ends stands in its note after the next start', async ({
  page,
  server,
}) => {
  const { stored, openFolder } = await annaInKitchen(page, server);
  await openFolder();
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('The oven');
  await button(page, 'Add a photo').click();
  // The handler neither passes the request on nor answers it, so the upload is still under way
  // when the page is closed.
  await intercept(page, 'CreateFile', async () => {});
  // Waiting starts before the press, as a request sent earlier would be missed. It is awaited
  // after the press, so that the page does not close too soon.
  const sent = page.waitForRequest((request) => Boolean(request.postData()?.includes('CreateFile')));
  await button(page, 'Take picture').click();
  await sent;
  await page.close();
  // A new page in the same context shares the stored data of the closed one, as a restarted app
  // would. It opens the start page and not the folder, so the upload must resume without the note
  // being opened.
  await (await page.context().newPage()).goto('/');
  // The title is empty and the content is "The oven" with two newlines; one more newline joins on
  // the picture.
  await expect.poll(stored).toEqual(['\nThe oven\n\n\na picture']);
});

test('what is being typed as another tab signs out is there once the same person is back', async ({
  page,
  context,
  server,
}) => {
  const { anna, stored, openFolder } = await annaInKitchen(page, server);
  await openFolder();
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('Two litres');
  // Both tabs belong to one context and share its storage, so signing out in the second also ends
  // the session in the first.
  const second = await context.newPage();
  await second.goto('/');
  await signOut(second);
  await expect(note(page)).toHaveCount(0);
  // Read once and not polled: the text must not have reached the server by the time the note has
  // closed.
  expect(await stored()).toEqual([]);
  await signIn(second, anna);
  await expect.poll(stored).toEqual(['\nTwo litres']);
});

test('a note that cannot be saved is told of, shows its text when it is opened again, and arrives once the line is back, like each new one', async ({
  page,
  server,
}) => {
  const { write, stored, openFolder } = await annaInKitchen(page, server);
  await write('Paint', 'White');
  await openFolder();
  const warning = page.getByText('What you have added is kept on this device.');

  await item(page, 'Paint').getByText('White').click();
  await rows(page).click();
  await page.keyboard.press('End');
  await page.keyboard.type(', matte');
  // The server goes away after the typing and before the way out, so it is the save on leaving
  // that fails.
  await server.kill();
  await arrow(page).click();
  await expect(warning).toBeVisible();
  await button(page, 'OK').click();

  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('Two litres');
  await button(page, 'Done').click();
  await button(page, 'OK').click();
  // Done has already told of the failure, but leaving tries again and tells of it again, so there
  // is one more alert to answer.
  await page.goBack();
  await button(page, 'OK').click();

  await item(page, 'Paint').getByText('White').click();
  await expect(rows(page)).toHaveText('White, matte');
  await arrow(page).click();
  await button(page, 'OK').click();
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('Brushes');
  await arrow(page).click();
  await expect(warning).toBeVisible();
  await button(page, 'OK').click();

  await server.start();
  // The new ones go at the same moment, and any of them may be there first.
  await expect
    .poll(async () => (await stored()).sort())
    .toEqual(['\nBrushes', '\nTwo litres', 'Paint\nWhite, matte']);
});

test('a camera that is open over a note stays when somebody else writes in it', async ({ page, server }) => {
  const { write, rewrite, stored, openFolder } = await annaInKitchen(page, server);
  const id = await write('Paint', 'White');
  await openFolder();
  await item(page, 'Paint').getByText('White').click();
  await rows(page).click();
  await button(page, 'Add a photo').click();
  await expect(button(page, 'Take picture')).toBeVisible();
  await rewrite(id, 'Grey');
  // Attached and not visible, because the camera covers the note. The new text must be in the page
  // before the picture is taken, or the test would not show that the camera outlives the change.
  await expect(page.getByText('Grey').first()).toBeAttached();
  await button(page, 'Take picture').click();
  await expect(picture(page)).toBeVisible();
  await arrow(page).click();
  await expect.poll(stored).toEqual(['Paint\nGrey\n\na picture']);
});

test('a note stays where somebody reads it when somebody else writes in it', async ({ page, server }) => {
  const { write, rewrite, openFolder } = await annaInKitchen(page, server);
  // Gives 60 equal rows and a last one that differs. A rewrite changes just the last row, so a
  // jump to the top would carry it out of view.
  const lines = (last: string) => `${'Nails\n'.repeat(60)}${last}`;
  const id = await write('List', lines('White'));
  await openFolder();
  await item(page, 'List').getByText('Nails').click();
  await rows(page).getByText('White').scrollIntoViewIfNeeded();
  await rewrite(id, lines('Grey'));
  await expect(rows(page).getByText('Grey')).toBeInViewport();
});

test('a new row in a long list comes right below, and those above it stay where they are', async ({
  page,
  server,
}) => {
  const { write, openFolder } = await annaInKitchen(page, server);
  // noteRow gives each task in two forms, the plain line and the rich row. They are written
  // together below and have to describe the same list.
  const tasks = Array.from({ length: 50 }, (_, place) => noteRow(`[ ] Nail ${place}`, place));
  await write(
    'List',
    tasks.map(({ plain }) => plain).join('\n'),
    tasks.map(({ row }) => row),
  );
  await openFolder();
  // "Nail 1" is also part of "Nail 10" to "Nail 19", hence first(). "Nail 25" is found once among
  // the numbers 0 to 49.
  await item(page, 'List').getByText('Nail 1').first().click();
  const row = rows(page).getByText('Nail 25');
  await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  await row.click();
  // Measured after the click, as the click itself may scroll. From here on nothing may move the
  // row, not even by a pixel.
  const before = await row.boundingBox();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await expect(rows(page).and(page.locator(':focus'))).toHaveText('');
  expect(await row.boundingBox()).toEqual(before);
});

test('an open note shows what others write, and what was left unsaved shows at the next start and joins it', async ({
  page,
  server,
}) => {
  const { card, write, rewrite, stored, openFolder } = await annaInKitchen(page, server);
  const id = await write('Paint', 'White');
  await openFolder();
  await item(page, 'Paint').getByText('White').click();
  await expect(rows(page)).toHaveText('White');
  await rewrite(id, 'Grey');
  await expect(rows(page)).toHaveText('Grey');

  const context = page.context();
  // Blocks the line for the whole context, so the page opened later is cut off as well. The server
  // keeps running, and rewrite still reaches it.
  await context.route('**/graphql', (route) => route.abort());
  await rows(page).click();
  await page.keyboard.press('End');
  await page.keyboard.type(', matte');
  await arrow(page).click();
  await button(page, 'OK').click();
  await addToFolder(page, 'Note');
  await expect(rows(page)).toBeFocused();
  await page.keyboard.type('Bo has');
  await button(page, 'Done').click();
  await button(page, 'OK').click();
  await page.close();
  // Written once the old page is closed, so no open note can take it in. The unsaved ", matte" was
  // typed on top of plain "Grey", and the two changes have to be joined later.
  await rewrite(id, 'Grey\nTwo litres');
  const next = await context.newPage();
  await next.goto(`/?cardId=${card}`);
  await expect(item(next, 'Paint').getByText('Grey, matte')).toBeVisible();
  await next.getByText('Bo has').click();
  await rows(next).click();
  await next.keyboard.press('End');
  await next.keyboard.type(' the key');
  // The line is opened before the note is left, so that this way out can save.
  await context.unroute('**/graphql');
  await arrow(next).click();
  // Both changes to "Grey" survive: ", matte" on its first row and the new second row "Two
  // litres". The words added after the restart continue the unsaved note and do not start another.
  await expect.poll(stored).toEqual(['Paint\nGrey, matte\nTwo litres', '\nBo has the key']);
});
