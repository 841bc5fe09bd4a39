/*
 * Fills in a type plate while the brand item in the same folder is changed on the server. What is
 * typed on the plate is to end up in that brand item, so the test reads the item and not the
 * plate. The order of typing, foreign change and leaving the screen is what makes the two edits
 * meet.
 */
import { makePhoto } from '../sampleFiles';
import { attachFile, makeFolder, makeItem } from '../seed';
import { eventually, press, see, startSignedIn, type } from './phone';

const READ = 'query ($id: ID) { pion(id: $id) { ... on BrandPion { brand model serial } } }';
const WRITE = 'mutation ($id: ID, $payload: JSON) { updatePion(id: $id, payload: $payload) { id } }';

test('what is typed for a type plate leaves what another has changed of the product meanwhile', async () => {
  let id = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const card = await makeFolder(server, anna, home, 'Dishwasher');
      // Starts with a brand to be corrected and with neither model nor serial, so each of the
      // three values can be traced to who wrote it.
      id = await makeItem(server, anna, {
        home,
        card,
        type: 'brand',
        payload: { brand: 'Bosh' },
      });
      // Has the brand and the model that are typed later, and a photo, but is put in no folder.
      const same = await makeItem(server, anna, {
        home,
        type: 'brand',
        payload: { brand: 'Bosh', model: 'S1' },
      });
      await attachFile(server, anna, same, await makePhoto());
      const plate = await makeItem(server, anna, { home, card, type: 'typePlate', payload: {} });
      await attachFile(server, anna, plate, await makePhoto());
    },
  });
  await press('Folders', { role: 'tab' });
  await press('Dishwasher');
  await press('Type plate');
  await press('Add details');
  await press('Recognize text', { role: 'switch' });
  // The first empty field takes the next word, and a press on it begins to type.
  await press('Model');
  await type('Model', 'S1');
  await press('Done');
  await press('Skip this now');
  await press('Other info');
  await type('Other info', 'White');
  await press('Done');
  await press('Serial');
  await type('Serial', '55A7');
  await press('Done');
  await see('Serial, 55A7');

  // Written after the typing and before the screen is left. If leaving stored the brand as the
  // screen first knew it, "Bosh" would come back.
  await server.ask(WRITE, { id, payload: { brand: 'Bosch' } }, anna.token);
  await press('Back');
  await eventually(async () =>
    expect((await server.ask(READ, { id }, anna.token)).pion).toEqual({
      brand: 'Bosch',
      model: 'S1',
      serial: '55A7',
    }),
  );
});
