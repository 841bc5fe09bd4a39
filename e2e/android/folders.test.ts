/*
 * Looks at a home with many folders: sorting, tile size, a suggested room, and switching tabs with
 * the server down.
 */
import { makeFolder, makeFolders } from '../seed';
import { gone, press, see, startSignedIn } from './phone';

/**
 * Padding makes the order of the text that of the numbers; without it "Box 10" would sort before
 * "Box 2".
 */
const TITLES = Array.from({ length: 33 }, (_, place) => `Box ${String(place).padStart(2, '0')}`);

test('folders are sorted, laid out, found by their tab and suggested, also while the server is away', async () => {
  const { server, anna, home } = await startSignedIn({
    seed: ({ server, anna, home }) => makeFolders(server, anna, home, TITLES),
  });
  await press('Folders', { role: 'tab' });
  await see('Box 00', { role: 'button' });
  // Made behind the app's back, so the open list has to pick it up by itself.
  await makeFolder(server, anna, home, 'A new box');
  await see('A new box', { role: 'button' });

  await press('Title', { role: 'button' });
  await press('Most content');
  await see('Most content', { role: 'button' });
  await press('Large tiles');
  await see('Box 32', { role: 'button' });

  await press('Rooms', { role: 'tab' });
  await press('Add Hallway');
  await see('Hallway', { role: 'button' });
  await server.kill();
  await press('All', { role: 'tab' });
  await see('Hallway', { role: 'button' });
  await press('Rooms', { role: 'tab' });
  await gone('Box 32');
});
