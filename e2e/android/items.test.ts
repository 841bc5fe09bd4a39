/*
 * Seeds a folder with a photo item, a web address and a video, then fills or changes them on the
 * screen. The first two are read back from the server by the ids that the seed collected, so
 * `read` works only once `startSignedIn` has returned.
 */
import { makeFolder, makeItem } from '../seed';
import { eventually, fire, gone, longPress, press, see, startSignedIn, type } from './phone';

const READ = `query ($id: ID) {
  pion(id: $id) { type ... on PhotoPion { photos { id } } ... on UrlPion { url } ... on YouTubePion { url } }
}`;

test('the items of a folder are filled, edited and opened', async () => {
  const ids: Record<string, string> = {};
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const card = await makeFolder(server, anna, home, 'Dishwasher');
      const add = async (item: string, payload: object) => {
        ids[item] = await makeItem(server, anna, { home, card, type: item, payload });
      };
      await add('photo', { title: 'The tap' });
      await add('url', { title: 'Spare parts', url: 'old.example' });
      await add('youtube', { videoSource: 'youtube' });
    },
  });
  const read = async (item: string) => (await server.ask(READ, { id: ids[item] }, anna.token)).pion;

  await press('Folders', { role: 'tab' });
  await press('Dishwasher');
  await press('Add photos');
  // Fetched here because each run of the app resets the modules and gets its own mock. It answers
  // one call, so it must be set before the picker opens.
  jest.requireMock('expo-image-picker').launchImageLibraryAsync.mockResolvedValueOnce({
    assets: [{ uri: 'file:///tap.jpg', mimeType: 'image/jpeg', width: 60, height: 40 }],
  });
  await press('Images');
  await eventually(async () => expect((await read('photo')).photos).toHaveLength(1));

  await longPress('old.example');
  await fire(await type('Enter web address', 'new.example'), 'blur');
  await eventually(async () => expect((await read('url')).url).toBe('new.example'));

  await press('Enter YouTube link');
  // This address brings up a dialog; once that is dismissed, the field is still there for a second
  // try.
  await fire(await type('Enter YouTube link', 'films.example'), 'blur');
  await press('OK');
  await fire(await type('Enter YouTube link', 'https://youtu.be/a1B2c3D4_-x'), 'blur');
  await press('Play');
  await press('Close');
  await gone('Close');
  await see('The tap');
});
