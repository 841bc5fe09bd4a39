/*
 * Moves a note out of no folder into one, copies it into another, and begins a new item, all from
 * the Files tab. The number of items in a folder is read from the server, since a changed screen
 * alone would not prove that the move was stored.
 */
import { makeFolder, makeItem } from '../seed';
import { emit, eventually, goBack, gone, press, see, startSignedIn, type } from './phone';

const READ = 'query ($id: ID) { card(id: $id) { pions { payload } } }';

test('an item is moved and copied from the Files tab, and a new one is begun there', async () => {
  // Filled during the seed, by title, so that read can turn a name into the id the server needs.
  const folders: Record<string, string> = {};
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      for (const title of ['Boiler', 'Attic']) folders[title] = await makeFolder(server, anna, home, title);
      await makeItem(server, anna, { home, type: 'note', payload: { title: 'Paint', content: 'White' } });
    },
  });
  const read = async (title: string) =>
    (await server.ask(READ, { id: folders[title] }, anna.token)).card.pions.length;

  await press('Files', { role: 'tab' });
  await press('Notes', { role: 'tab' });
  await press('No folder');
  await press('Rows');
  // Part of a word is enough: "oil" is in Boiler but not in Attic.
  await type('Search destination', 'oil');
  await press('Boiler', { role: 'button' });
  await press('Move here');
  await press('Go there');
  await see('Note, Paint');
  await eventually(async () => expect(await read('Boiler')).toBe(1));

  await press('Menu', { index: 1 });
  await press('Duplicate');
  await press('Attic', { role: 'button' });
  await press('Add here');
  await gone('Add here');
  await eventually(async () => expect(await read('Attic')).toBe(1));

  await goBack();
  await see('Files', { role: 'heading' });
  await press('Add');
  await press('Link');
  await press('OK');
  // A link that names an action must open the recorder right away, over whatever screen is
  // showing.
  await emit('url', { url: `${server.url}/?tab=Information&action=addVideo` });
  await see('Record a video');
});
