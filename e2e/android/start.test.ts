/*
 * Goes through the inbox, the articles and the start tab of a home seeded with ten folders and one
 * note that came by e-mail, then opens a settings page through a link.
 */
import { makeFolders, makeItem } from '../seed';
import { emit, press, see, startSignedIn } from './phone';

const FOLDERS = Array.from({ length: 10 }, (_, place) => `Room ${place + 1}`);

test('the start tab shows its sections, sub-tabs and articles, and does what it is asked to', async () => {
  const { server } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      await makeFolders(server, anna, home, FOLDERS);
      const payload = { title: 'Invoice', content: 'Roof', source: 'email' };
      await makeItem(server, anna, { home, type: 'note', payload });
    },
  });
  await press('Inbox', { role: 'tab' });
  await see(/Invoice/);
  await press('Articles', { role: 'tab' });
  await see('A year in the life of a home', { role: 'button' });

  await press('Start', { role: 'tab', index: 0 });
  await press('Show all');
  await press('Put the day you moved in on the timeline');
  await see('Event', { role: 'heading' });
  // Emitting the event stands for a link arriving from outside. Its query names both the screen
  // and the sub-tab, so landing on "About Vorla" needs both to be read.
  await emit('url', { url: `${server.url}/?screen=Settings&subTab=about` });
  await see('About Vorla');
});
