/*
 * Two stories drive the app in a WebKit window, while the data they need is made and read straight
 * on the server. Both begin with `annaAtNote`, which ends on a fresh note. The first then checks
 * editing, Back and a press by mouse on the screen; the second leaves the app in the middle of
 * typing and asks the server what arrived.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { expect } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makePerson, makeTaskList, PASSWORD, readTaskLists } from './seed';
import { BACKSPACE, ENTER, hasWebKit, test, type WebKit } from './webkit';

test.skip(!hasWebKit, 'Needs webkit2gtk-driver, xvfb and xauth, as Debian has them.');

/** Back passes over what a page adds to the history longer than this after a press. */
const PRESS_COUNTS_FOR = 10_000;

/** Anna signs in and begins a note in her folder. */
async function annaAtNote(server: HomeServer, webkit: WebKit) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Kitchen');
  await webkit.press('Log in');
  await webkit.type('E-mail', anna.email);
  await webkit.type('Password', PASSWORD + ENTER);
  await webkit.press('Folders');
  // The tips push the folder down as they come.
  await webkit.see('Next page');
  // `press` takes two equal positions in a row for rest, so without the wait above it could aim at
  // a folder that the tips are about to move.
  await webkit.press('Kitchen');
  await webkit.press('Add file');
  await webkit.press('Note');
  return { anna, home, card };
}

test('the browser of iPhones removes an empty task, stays in the app on Back and opens a menu by mouse', async ({
  server,
  webkit,
}) => {
  await annaAtNote(server, webkit);
  await webkit.type('Add note', 'Flour');
  await webkit.press('Task');
  // `see` compares a whole piece of text, so "Flour and milk" is found only if the erased task is
  // gone and both parts stand in one line.
  await webkit.type('Add note', BACKSPACE);
  await webkit.type('Add note', ' and milk');
  await webkit.see('Flour and milk');

  await pause(PRESS_COUNTS_FOR);
  // The first Back goes from the note to its folder, the second out of the folder. "Kitchen" can
  // then be pressed only if the app is still open.
  await webkit.back();
  await webkit.see('CardScreen.CardMenu');
  await webkit.back();
  await webkit.press('Kitchen');
  await webkit.press('CardScreen.CardMenu');
  await webkit.see('Change the title');
});

test('the browser of iPhones saves a new note and a new task that are being typed when the page closes', async ({
  server,
  webkit,
}) => {
  const { anna, home, card } = await annaAtNote(server, webkit);
  await webkit.type('Add note', 'Flour');
  await webkit.open('about:blank');
  const query = 'query ($id: ID) { card(id: $id) { pions { ... on NotePion { content } } } }';
  // Asked again until it matches, as the text may reach the server after the page is gone. A
  // second copy of the note would fail too.
  const notes = async () => (await server.ask(query, { id: card }, anna.token)).card.pions;
  await expect.poll(notes).toEqual([{ content: 'Flour' }]);

  await makeTaskList(server, anna, home, { title: 'Spring' });
  await webkit.open(server.url);
  await webkit.press('Tasks');
  await webkit.press('Spring');
  await webkit.press('Add new task');
  await webkit.type('Write new task', 'Sweep');
  await webkit.open('about:blank');
  await expect.poll(() => readTaskLists(server, anna)).toMatchObject([{ tasks: ['Sweep'] }]);
});
