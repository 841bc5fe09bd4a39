/*
 * Takes folders through their life in the app: made, titled, tagged, given a cover, shared, moved
 * to another home and deleted. The stories act on the page and then poll the server, whose folders
 * are condensed to one line of text each, so that a title, its tags and a cover are checked
 * together. Much of it is about timing: requests are aborted, answers held back and queries
 * delayed, to see what becomes of a folder when the app and the server know different things. Such
 * a hold is set before the press it concerns and lifted after it.
 */
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makePerson, type Person } from './seed';
import {
  addFolder,
  answerAlert,
  avoidDoubleTap,
  button,
  chooseFromLibrary,
  deferred,
  folderMenu,
  heading,
  holdAnswer,
  intercept,
  inView,
  signIn,
  tab,
  titleField,
} from './steps';

type Folder = { title: string | null; tags: { title: string }[]; image: { id: string } | null };

/** The folders of a home as the server has them: "Oven #Kitchen with a cover". */
async function foldersOf(server: HomeServer, { token }: Person, home: string) {
  const query = 'query ($home: ID) { cards(homeId: $home) { items { title tags { title } image { id } } } }';
  const { items }: { items: Folder[] } = (await server.ask(query, { home }, token)).cards;
  // `join` writes a null title as nothing, so an untitled folder with the tag Old stuff reads '
  // #Old stuff', with the space in front, and one without tags or cover comes out empty.
  return items.map(({ title, tags, image }) =>
    [title, ...tags.map((tag) => `#${tag.title}`), ...(image ? ['with a cover'] : [])].join(' '),
  );
}

test('a new folder goes when it is left untouched, and keeps what was typed or added at the last moment', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Attic');
  const folders = () => foldersOf(server, anna, home);
  const beginFolder = async () => {
    await avoidDoubleTap(page);
    await addFolder(page);
  };
  await signIn(page, anna);
  await tab(page, 'Folders').click();

  await beginFolder();
  // Waits until the server has the new folder. Without this, the check after leaving could pass
  // before the folder had ever arrived.
  await expect.poll(folders).toContain('');
  await button(page, 'Birch Road 12').click();
  await expect.poll(folders).not.toContain('');

  await beginFolder();
  await expect.poll(folders).toContain('');
  await titleField(page).fill('Garage');
  // Leaves without pressing Enter, so going back has to save what stands in the field.
  await page.goBack();
  await expect(button(page, /^Garage/).first()).toBeVisible();
  await expect.poll(folders).toContain('Garage');

  const restore = await intercept(page, 'createCard', (route) => route.abort());
  await beginFolder();
  await expect(button(page, 'Try again')).toBeVisible();
  await restore();
  // 'Try again' is not pressed: entering a title is enough to have the folder made once requests
  // get through.
  await titleField(page).fill('Workshop');
  await titleField(page).press('Enter');
  await expect.poll(folders).toContain('Workshop');
  await button(page, 'Birch Road 12').click();

  const reconnect = await intercept(page, 'createCard', (route) => route.abort());
  await beginFolder();
  await titleField(page).fill('Pantry');
  await titleField(page).press('Enter');
  await expect(button(page, 'Try again')).toBeVisible();
  await button(page, 'Birch Road 12').click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // Requests may pass again only when the dialog is up. Lifted earlier, the folder could be saved
  // before leaving it raised the question.
  await reconnect();
  await answerAlert(page, 'Not saved', 'Try again');
  await expect(button(page, /^Pantry/).first()).toBeVisible();

  // The server makes the folder, but its answer is kept from the app. `done` resolves once the
  // folder exists there, and gives the function that lets the answer through.
  const { done } = await holdAnswer(page, 'createCard');
  await beginFolder();
  await titleField(page).fill('Shed');
  const give = await done;
  await button(page, 'Add image').click();
  // The app has not heard of its folder yet, so a cover cannot be added for now.
  await expect(page.getByText('Please hold on')).toBeVisible();
  await button(page, 'OK').click();
  await button(page, 'Birch Road 12').click();
  // The answer comes only after the folder was left, and the title typed before that must still
  // reach the server.
  await give();
  await expect.poll(folders).toContain('Shed');
  expect(await folders()).toContain('Workshop');

  const late = await holdAnswer(page, 'createCard');
  await beginFolder();
  const giveLate = await late.done;
  await button(page, 'Birch Road 12').click();
  // The untouched folder is still on the server, as the app has no answer yet to tell it what to
  // remove. It goes once the answer is in.
  expect(await folders()).toContain('');
  await giveLate();
  await expect.poll(folders).not.toContain('');
});

test('a folder gets another title, a tag and a cover, is shared, and leaves for another home', async ({
  page,
  server,
  context,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'The house beside the mill, where grandmother grew up');
  const cottage = await makeHome(server, anna, 'The cottage');
  // Cellar is there to make a title already taken, and Old stuff to be deleted at the end.
  for (const title of ['Attic', 'Cellar', 'Old stuff']) await makeFolder(server, anna, home, title);
  const folders = () => foldersOf(server, anna, home);
  // The link is read back from the clipboard further down, which the browser refuses to a page
  // without this permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page, anna);
  await tab(page, 'Folders').click();
  await button(page, /^Attic/)
    .first()
    .click();

  const rename = async (title: string) => {
    await titleField(page).fill(title);
    await titleField(page).press('Enter');
  };
  await heading(page, 'Attic').getByRole('button').click();
  // Another folder has this title, so the app offers to go there instead. Editing again begins
  // with the refused title, not with Attic.
  await rename('Cellar');
  await expect(page.getByText('or go to Cellar')).toBeVisible();
  await button(page, 'Edit title').click();
  await expect(titleField(page)).toHaveValue('Cellar');
  await rename('Loft');
  await expect.poll(folders).toContain('Loft');

  await button(page, 'Add tags').click();
  await button(page, 'Room').click();
  await button(page, 'Loft').first().click();
  await expect.poll(folders).toContain('Loft #Room');

  await button(page, 'Add image').click();
  await chooseFromLibrary(page, 'e2e/gallery/qrCode.png');
  await expect(button(page, 'Photo 1').first()).toBeVisible();
  await expect.poll(folders).toContain('Loft #Room with a cover');

  // Back carries the home's long name.
  await expect(folderMenu(page)).toBeInViewport({ ratio: 1 });
  await folderMenu(page).click();
  await page.getByTestId('CardMenuShareAction').click();
  await button(page, 'Everything').click();
  await expect(page.getByRole('alert', { name: 'Link copied' })).toBeVisible();
  const link = await page.evaluate(() => navigator.clipboard.readText());
  // Fetched by the test and not by the page, so nothing of Anna's session goes along: the link
  // alone has to lead to the folder.
  expect(await (await fetch(link)).text()).toContain('Loft');

  await folderMenu(page).click();
  await page.getByTestId('CardMenuMoveAction').click();
  await page.getByText('The cottage').last().click();
  await button(page, 'Move').click();
  // Asks for the folders of the other home: the tag and the cover must have moved along with the
  // title.
  await expect.poll(() => foldersOf(server, anna, cottage)).toContain('Loft #Room with a cover');

  await tab(page, 'Folders').click();
  await button(page, /^Old stuff/)
    .first()
    .click();
  await button(page, /^Add new folder/)
    .last()
    .click();
  // A folder lies under another by carrying that folder's title as a tag.
  await expect.poll(folders).toContain(' #Old stuff');
  await titleField(page).fill('Lamp');
  await button(page, 'Old stuff').last().click();
  await expect(heading(page, 'Old stuff')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Lamp')).toBeVisible();
  await avoidDoubleTap(page);
  await button(page, 'Old stuff').last().click();
  await folderMenu(page).click();
  await button(page, 'Delete').click();
  await button(page, 'Delete').click();
  // The folder was open twice, with this one in between.
  await expect(heading(page, 'Lamp')).toBeVisible();
  // The screens were Folders, Old stuff, Lamp, Old stuff. Deleting takes out both of Old stuff, so
  // the way back from Lamp leads straight to Folders.
  await page.goBack();
  await expect(heading(page, 'Folders')).toBeVisible();
  await expect.poll(folders).not.toContain('Old stuff');
});

test('what is added under a folder lies in it, though somebody else has renamed that folder meanwhile', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const room = await makeFolder(server, anna, home, 'Room');
  const kitchen = await makeFolder(server, anna, home, 'Kitchen', ['Room']);
  const folders = () => foldersOf(server, anna, home);
  /** Presses a button once somebody else has renamed the folder, and before the app can hear of it. */
  const pressAfterRename = async (name: string, id: string, title: string) => {
    // Holds the page's queries until the button is pressed; otherwise one of them could bring the
    // new title too early. Mutations are not held, so the press itself can reach the server.
    const pressed = deferred();
    const letGo = await intercept(page, '"operation":"query"', async (route) => {
      await pressed.promise;
      await route.fallback();
    });
    // Sent by the test itself, which the interception of the page's requests does not touch.
    await server.ask(
      'mutation ($id: ID, $title: String) { updateCard(id: $id, title: $title) { id } }',
      { id, title },
      anna.token,
    );
    // The button still bears the old title here. Only after the press may the queries go on and
    // bring the new one.
    await button(page, name).click();
    pressed.resolve();
    await letGo();
  };
  // The server's notices do not arrive.
  await page.routeWebSocket(/./, () => {});
  // Comes after the route for web sockets, which takes only those opened once it is set.
  await signIn(page, anna);
  await tab(page, 'Folders').click();
  await tab(page, 'Rooms').click();
  await expect(button(page, 'Add new folder, Room')).toBeVisible();
  await pressAfterRename('Add new folder, Room', room, 'Chamber');
  // The button said Room, yet the tag has to be the title that the server knows by now.
  await expect.poll(folders).toContain(' #Chamber');
  await expect(titleField(page)).toBeVisible();
  await page.goBack();

  await inView(page, button(page, /^Kitchen/)).click();
  await expect(button(page, 'Add Oven')).toBeVisible();
  await pressAfterRename('Add Oven', kitchen, 'Galley');
  await expect.poll(folders).toContain('Oven #Galley');
  // The app has caught up with the first renaming, and the next button is found by that title. The
  // same folder is then renamed once more, from Galley to Scullery.
  await expect(heading(page, 'Galley')).toBeVisible();
  await pressAfterRename('Add new folder, Galley', kitchen, 'Scullery');
  await expect.poll(folders).toContain(' #Scullery');
});
