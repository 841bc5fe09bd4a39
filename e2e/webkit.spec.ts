import { setTimeout as pause } from 'node:timers/promises';
import { makeFolder, makeHome, makePerson, PASSWORD } from './seed';
import { BACKSPACE, ENTER, hasWebKit, test } from './webkit';

test.skip(!hasWebKit, 'Needs webkit2gtk-driver, xvfb and xauth, as Debian has them.');

/** Back passes over what a page adds to the history longer than this after a press. */
const PRESS_COUNTS_FOR = 10_000;

test('the browser of iPhones removes an empty task, stays in the app on Back and opens a menu by mouse', async ({
  server,
  webkit,
}) => {
  const anna = await makePerson(server, 'Anna');
  await makeFolder(server, anna, await makeHome(server, anna, 'Birch Road 12'), 'Kitchen');
  await webkit.press('Log in');
  await webkit.type('E-mail', anna.email);
  await webkit.type('Password', PASSWORD + ENTER);
  await webkit.press('Folders');
  await webkit.press('Kitchen');

  await webkit.press('Add file');
  await webkit.press('Note');
  await webkit.type('Add note', 'Flour');
  await webkit.press('Task');
  await webkit.type('Add note', BACKSPACE);
  await webkit.type('Add note', ' and milk');
  await webkit.see('Flour and milk');

  await pause(PRESS_COUNTS_FOR);
  await webkit.back();
  await webkit.see('CardScreen.CardMenu');
  await webkit.back();
  await webkit.press('Kitchen');
  await webkit.press('CardScreen.CardMenu');
  await webkit.see('Change the title');
});
