/*
 * Tests what survives when a page closes, a session ends, the server is down or the browser's
 * database stays silent. The usual path is to bring a page to a known state, disturb it, and then
 * look from another page or ask the server what is left. `storedEntry` reads an entry of the
 * browser's store, or writes it when given a third argument; waiting for it before the disturbance
 * makes sure that there is something to find.
 */
import { expect, test } from './fixtures';
import { makeFolder, makeHome, makeItem, makePerson } from './seed';
import {
  addToFolder,
  annaAtHome,
  answerAlert,
  button,
  chooseFromLibrary,
  heading,
  intercept,
  signIn,
  signOut,
  storedEntry,
  tab,
} from './steps';

const HOME = 'Birch Road 12';

test('what came just before the page closed is kept, and a torn entry costs nothing else', async ({
  page,
  context,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  await expect.poll(() => storedEntry(page, 'vorlahomes')).toContain(HOME);
  // What the start tab has asked for is stored too, and no timer runs for it.
  await expect.poll(() => storedEntry(page, 'vorlacards')).toContain(':recent:');

  // No timer fires any more, also none that runs already, so nothing is written in the ordinary way.
  await page.evaluate(
    'for (let id = setTimeout(() => {}); id; id--) clearTimeout(id); window.setTimeout = () => 0',
  );
  await tab(page, 'Folders').dispatchEvent('click');
  // Makes 'Boiler 1', 'Boiler 2' and so on until one is shown but not yet stored. If a write under
  // way still takes 'Boiler 1' along, the last check throws and `toPass` runs the block again with
  // 'Boiler 2'. `newest` is then the title that the closing itself has to save.
  let [newest, count] = ['', 0];
  await expect(async () => {
    newest = `Boiler ${++count}`;
    await makeFolder(server, anna, home, newest);
    await expect(button(page, newest)).toBeVisible();
    // What is being written just now still takes the first one along.
    expect(await storedEntry(page, 'vorlacards')).not.toContain(newest);
  }).toPass();
  // With this option the page's `beforeunload` handlers run, and the call does not wait until the
  // page is gone. The entry is therefore polled for below.
  await page.close({ runBeforeUnload: true });

  const next = await context.newPage();
  // A plain file of the same origin gives access to the same storage without starting the app,
  // which could write entries of its own.
  await next.goto('/remote-config.json');
  await expect.poll(() => storedEntry(next, 'vorlacards')).toContain(newest);

  const whole = await storedEntry(next, 'vorlacards');
  // Half of the text stands for a write that was cut off. The folder can still turn up after the
  // start, since it exists on the server.
  await storedEntry(next, 'vorlacards', whole.slice(0, whole.length / 2));
  await next.goto('/');
  await expect(heading(next, HOME)).toBeVisible();
  await tab(next, 'Folders').click();
  await expect(button(next, newest)).toBeVisible();
});

test('the next start makes what had no answer, and nothing that was discarded', async ({ page, server }) => {
  const { anna, home } = await annaAtHome(page, server);
  const address = `/?cardId=${await makeFolder(server, anna, home, 'Kitchen')}`;
  await page.goto(address);
  await expect(button(page, 'Add file')).toBeVisible();
  // Until `allow` is called, matching requests are aborted. Picture, link and note all fail alike,
  // and the choice in the alert alone decides which of them may be made later.
  const allow = await intercept(page, 'mutation Create', (route) => route.abort());

  await addToFolder(page, 'Images');
  await chooseFromLibrary(page, 'e2e/gallery/qrCode.png');
  await answerAlert(page, 'uploading your files', 'Discard');
  await addToFolder(page, 'Link');
  await answerAlert(page, 'Not saved', 'Discard');
  await addToFolder(page, 'Note');
  await expect(page.getByRole('textbox', { name: 'Add note' })).toBeFocused();
  await page.keyboard.type('Two litres');
  await page.getByTestId('NotePionScreen.BackButton').click();
  await answerAlert(page, 'kept on this device');

  page.on('dialog', (dialog) => dialog.accept());
  // Ends the running app while its requests still fail, so what is made after `allow` is the work
  // of the next start.
  await page.goto('about:blank');
  await allow();
  await page.goto(address);
  const query = 'query ($home: ID) { pions(homeId: $home) { items { type } } }';
  const types = async () => {
    const { items }: { items: { type: string }[] } = (await server.ask(query, { home }, anna.token)).pions;
    return items.map(({ type }) => type);
  };
  // The newest comes last.
  await expect.poll(types).toContain('note');
  // The note was entered after the two discarded items, so once it is there, one exact comparison
  // can tell that they were not made.
  expect(await types()).toEqual(['note']);
});

test('what is typed in a form outlasts a session that is ended elsewhere, and then the app', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const payload = { eventTitle: 'Moved in', startDate: '2026-05-01', endDate: '2026-05-01' };
  const event = await makeItem(server, anna, { home, card, type: 'timeline', payload });
  await page.goto(`/?cardId=${card}`);
  await page.getByText('Moved in').tap();
  await page.getByPlaceholder('Description').fill('With two vans');

  const ended = { status: 401, json: { errors: [{ message: 'Unauthorized' }] } };
  await page.route('**/graphql', (route) => route.fulfill(ended));
  // Any request hears of it, also one that the app makes by itself just now.
  const intro = page.getByText('Log in', { exact: true });
  // A request of the app's own may meet the 401 first and take the button away, and the tap would
  // then wait in vain. The race goes on as soon as either has happened.
  await Promise.race([button(page, /^Tagged/).tap(), intro.waitFor()]);
  await intro.waitFor();
  await page.unroute('**/graphql');
  // Nothing typed is left in memory after this, so the description has to come from what the page
  // has stored.
  await page.reload();
  await signIn(page, anna);
  const stored = 'query ($id: ID) { pion(id: $id) { payload } }';
  await expect
    .poll(async () => (await server.ask(stored, { id: event }, anna.token)).pion.payload)
    .toMatchObject({ description: 'With two vans' });
});

test('a second tab follows a sign-out and the next sign-in, and writes nothing back', async ({
  page,
  context,
  server,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  await makeFolder(server, anna, await makeHome(server, anna, HOME), 'Boiler');
  await makeHome(server, bo, 'The boat');
  await signIn(page, anna);
  await expect.poll(() => storedEntry(page, 'vorlahomes')).toContain(HOME);
  // What the start tab has asked for is stored too, and no timer runs for it.
  await expect.poll(() => storedEntry(page, 'vorlacards')).toContain(':recent:');

  // Pages of one context share their storage, so this tab needs no sign-in of its own.
  const second = await context.newPage();
  await second.goto('/');
  await tab(second, 'Folders').click();
  await expect.poll(() => storedEntry(second, 'vorlacards')).toContain('Boiler');

  await signOut(page);
  await expect(button(second, 'Log in')).toBeVisible();
  // It starts anew, which may come in the middle of the look.
  await expect(async () => expect(await storedEntry(second, 'vorlacards')).not.toContain('Boiler')).toPass();

  // The second tab is not touched any more; it has to turn to Bo's home by itself.
  await signIn(page, bo);
  await expect(heading(second, 'The boat')).toBeVisible();
  await expect(heading(page, 'The boat')).toBeVisible();
});

test('what a closed tab could not send, the other one sends once the line is back', async ({
  page,
  context,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  const card = await makeFolder(server, anna, home, 'Kitchen');
  const second = await context.newPage();
  await second.goto(`/?cardId=${card}`);
  await expect(button(second, 'Add file')).toBeVisible();
  await server.kill();
  await addToFolder(second, 'Note');
  await expect(second.getByRole('textbox', { name: 'Add note' })).toBeFocused();
  await second.keyboard.type('Two litres');
  await second.getByTestId('NotePionScreen.BackButton').click();
  await answerAlert(second, 'kept on this device');
  // The tab that took the note closes while the server is still down, so the first page is the one
  // left to send it.
  await second.close();

  await server.start();
  const stored = async () =>
    (await server.ask(`{ card(id: "${card}") { pions { type } } }`, {}, anna.token)).card.pions;
  await expect.poll(stored).toEqual([{ type: 'note' }]);
});

/** Runs in the page, before its own script. */
function silenceStore() {
  // A bare `EventTarget` fires neither success nor error, so whoever opens this database waits
  // without end. Other names go on to the real `open`. The function is sent to the page as text
  // and can use nothing from this module.
  const open = IDBFactory.prototype.open;
  IDBFactory.prototype.open = function (name) {
    return name === 'keyval-store' ? (new EventTarget() as IDBOpenDBRequest) : open.call(this, name);
  };
}

test('the app starts though the database never answers, and the next start finds all as it was', async ({
  page,
  context,
  server,
}) => {
  const { anna } = await annaAtHome(page, server);
  await expect.poll(() => storedEntry(page, 'vorlahomes')).toContain(HOME);
  await page.close({ runBeforeUnload: true });

  const silent = await context.newPage();
  await silent.addInitScript(silenceStore);
  await silent.goto('/');
  await expect(button(silent, 'Log in')).toBeVisible();
  // There is no sign-in here: the home shows because the silent start has left the stored session
  // alone.
  const next = await context.newPage();
  await next.goto('/');
  await expect(heading(next, HOME)).toBeVisible();

  await signIn(silent, anna);
  await expect(heading(silent, HOME)).toBeVisible();
});
