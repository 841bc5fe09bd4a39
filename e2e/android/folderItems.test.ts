/*
 * Fills a folder in three ways, with a new task, a new link and notes fetched from the inbox, and
 * watches the types of its items on the server.
 */
import { makeFolder, makeItem } from '../seed';
import { eventually, press, see, startSignedIn, type } from './phone';

test('a folder takes a task, a link and what waits in the inbox', async () => {
  // Set inside the seed, which runs before the app is signed in, and needed afterwards by the
  // query.
  let card = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      card = await makeFolder(server, anna, home, 'Boiler');
      // Without a folder the card is undefined, and the note waits in the inbox.
      const add = (title: string, folder?: string) =>
        makeItem(server, anna, { home, card: folder, type: 'note', payload: { title, content: 'Text' } });
      await add('Pressure', card);
      for (const title of ['Filter', 'Valve']) await add(title);
    },
  });
  const types = async () => {
    const query = 'query ($id: ID) { card(id: $id) { pions { type } } }';
    return (await server.ask(query, { id: card }, anna.token)).card.pions.map(
      (pion: { type: string }) => pion.type,
    );
  };
  await press('Folders', { role: 'tab' });
  await press('Boiler');
  await see('Note, Pressure');

  await press('Add file');
  await press('Tasks');
  await type('Title', 'Bleed the radiators', { submit: true });
  await see('Bleed the radiators');

  await press('Add file');
  await press('Link');
  // The task added just before is not among these types, so the link comes right after the seeded
  // note.
  await eventually(async () => expect(await types()).toEqual(['note', 'url']));

  await press('Add file');
  await press('Fetch from Inbox', { index: 0 });
  await press('Note, Filter');
  await press('Note, Valve');
  await press('Done');
  await eventually(async () => expect(await types()).toEqual(['note', 'url', 'note', 'note']));
  await see('Note, Valve');
});
