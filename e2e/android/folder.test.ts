/*
 * Follows folders from creation to another home, comparing the server's list after each step. That
 * list covers just the home Anna starts in, so a folder moved to the cottage shows by its absence.
 * The second home and the Attic folder are seeded first, as a place to move to and a sign that the
 * list is back.
 */
import { makeFolder, makeHome } from '../seed';
import { emit, eventually, goBack, gone, press, see, startSignedIn, type } from './phone';

test('a folder is made, named, tagged and moved, and one that was opened by mistake goes again', async () => {
  const { server, anna, home } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      await makeFolder(server, anna, home, 'Attic');
      await makeHome(server, anna, 'The cottage');
    },
  });
  const query = 'query ($home: ID) { cards(homeId: $home) { items { title tags { title } } } }';
  const folders = async () => (await server.ask(query, { home }, anna.token)).cards.items;
  await emit('url', { url: `${server.url}/?tab=Browse&subTab=room` });
  await see('Add Hallway');
  await press('All', { role: 'tab' });

  await press('Add new folder', { index: 0 });
  // A folder is stored as soon as it is opened, still without title and tags. Going back without
  // typing removes it, while one with a title stays.
  await eventually(async () => expect(await folders()).toContainEqual({ title: null, tags: [] }));
  await goBack();
  await eventually(async () => expect(await folders()).not.toContainEqual({ title: null, tags: [] }));

  await press('Add new folder', { index: 0 });
  await type('Title', 'Garage');
  await goBack();
  await eventually(async () => expect(await folders()).toContainEqual({ title: 'Garage', tags: [] }));

  await press('Garage', { index: 0 });
  await press('Add tags');
  await press('Room', { index: -1 });
  await goBack();
  await see('Edit tags');
  await eventually(async () =>
    expect(await folders()).toContainEqual({ title: 'Garage', tags: [{ title: 'Room' }] }),
  );

  await press('Menu', { index: 0 });
  await press('Move');
  await press('The cottage');
  await press('Move');
  await gone('Edit tags');
  // The tab that was chosen last, not the one that the link had named.
  await see('Attic');
  // Searches the whole answer as text, so the title would be found wherever it stood.
  await eventually(async () => expect(JSON.stringify(await folders())).not.toContain('Garage'));
});
