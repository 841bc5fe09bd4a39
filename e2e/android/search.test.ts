/*
 * Searches a home with ten plain folders, one that matches, ten notes and a photo. It narrows the
 * results by kind, stops the server during a search, and ends with the list of what was opened.
 * The field keeps its place while folders are visited, so the later steps build on the earlier
 * ones.
 */
import { makeFolder, makeFolders, makeItem } from '../seed';
import { goBack, gone, press, see, startSignedIn, type } from './phone';

const OTHERS = Array.from({ length: 10 }, (_, place) => `Box ${place}`);
const FIELD = 'Search in Birch Road 12';

test('a home is searched, also by kind and without its server, and what was opened is remembered', async () => {
  const { server } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      await makeFolders(server, anna, home, OTHERS);
      const card = await makeFolder(server, anna, home, 'Paint shed');
      for (let tin = 1; tin <= 10; tin++)
        await makeItem(server, anna, { home, card, type: 'note', payload: { title: `Paint ${tin}` } });
      await makeItem(server, anna, { home, type: 'photo', payload: { title: 'Paint on the wall' } });
    },
  });
  await press('Files', { role: 'tab' });
  await press('Folders', { role: 'tab' });
  await press('Search', { role: 'button' });
  await see('No results found');

  // Written in small letters, while the titles begin with a capital.
  await type(FIELD, 'paint');
  await press('Show 5 more');
  await press('Paint shed', { role: 'button' });
  await see('Paint 10');
  await goBack();
  await press('All', { role: 'button' });
  // The number counts the matching notes, Paint 1 to Paint 10.
  await press('Note • 10');
  await see('Paint 1');
  await press('Note', { role: 'button' });
  await press('Images ');
  await see('No results found');

  await server.kill();
  await type(FIELD, 'paint 3');
  // Pressed while the server is down. Nothing is pressed or typed after its return, so the search
  // has to recover by itself.
  await press('Try again');
  await server.start();
  await see('No results found');

  // An emptied field shows what was opened before: Paint shed was, Box 1 was not. After Cancel the
  // folders are all listed again.
  await type(FIELD, '');
  await see('Paint shed', { role: 'button' });
  await gone('Box 1');
  await press('Cancel');
  await see('Box 1', { role: 'button' });
});
