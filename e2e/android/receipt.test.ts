/*
 * Opens a receipt, lets the server change its vendor meanwhile, and fills in the description, date
 * and folder on the phone. The stored receipt must then hold both people's changes. A second
 * receipt, kept in no folder, is afterwards reached through the list of files.
 */
import { makePhoto } from '../sampleFiles';
import { attachFile, makeFolder, makeItem } from '../seed';
import { eventually, goBack, press, see, startSignedIn, type } from './phone';

const READ = 'query ($id: ID) { pion(id: $id) { payload cardInfo { title } } }';
const WRITE = 'mutation ($id: ID, $payload: JSON) { updatePion(id: $id, payload: $payload) { id } }';

test('what one person fills in on a receipt leaves what another has changed meanwhile', async () => {
  let id = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const card = await makeFolder(server, anna, home, 'Kitchen');
      await makeFolder(server, anna, home, 'Boiler');
      const payload = { vendor: 'Cornr Shop', amount: 20, currency: 'SEK' };
      id = await makeItem(server, anna, { home, card, type: 'receipt', payload });
      const other = await makeItem(server, anna, {
        home,
        type: 'receipt',
        payload: { vendor: 'Baker', amount: 7 },
      });
      for (const receipt of [id, other]) await attachFile(server, anna, receipt, await makePhoto());
    },
  });
  const read = async () => (await server.ask(READ, { id }, anna.token)).pion;

  await press('Folders', { role: 'tab' });
  await press('Kitchen');
  await press('Receipt', { role: 'button' });
  // The old name must be on the screen before the change; otherwise the next check could pass on a
  // screen that was opened late and never updated.
  await see('Cornr Shop', { role: 'button' });
  await server.ask(WRITE, { id, payload: { vendor: 'Corner Shop' } }, anna.token);
  await see('Corner Shop', { role: 'button' });

  await press('Enter description');
  // The spaces around the text are there to be trimmed: "A pan" is what should be stored.
  await type('What did you buy?', ' A pan ', { submit: true });
  await press('Today');
  // Moves the receipt from Kitchen to the Boiler folder that the seed has made.
  await press('Kitchen', { index: -1 });
  await type('Search or create tag', 'Boiler', { submit: true });
  await eventually(async () => expect((await read()).cardInfo.title).toBe('Boiler'));
  await press('Back');
  // The vendor comes from the server's change, the amount is as seeded, and the rest was entered
  // here. The date differs from day to day, so it is checked for being a string.
  await eventually(async () =>
    expect((await read()).payload).toMatchObject({
      vendor: 'Corner Shop',
      amount: 20,
      description: 'A pan',
      purchased_at: expect.any(String),
    }),
  );

  await goBack();
  await press('Files', { role: 'tab' });
  await press('Receipts', { role: 'tab' });
  await press('Baker');
  // The amount was seeded as 7 and is shown with two decimals.
  await see('7.00', { role: 'button' });
});
