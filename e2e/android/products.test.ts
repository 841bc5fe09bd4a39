/*
 * Enters a product by hand, with a brand picked from a list, a model and a picture, and then opens
 * it again to add a serial. After both rounds the whole folder is read from the server.
 */
import { makeFolder } from '../seed';
import { eventually, fire, goBack, press, see, startSignedIn, type } from './phone';

test('a product is entered with an own photo, and changed', async () => {
  let card = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      card = await makeFolder(server, anna, home, 'Kitchen');
    },
  });
  const query = `query ($id: ID) { card(id: $id) { pions {
    ... on BrandPion { brand model serial productPhoto { id } }
  } } }`;
  const products = async () => (await server.ask(query, { id: card }, anna.token)).card.pions;

  await press('Folders', { role: 'tab' });
  await press('Kitchen');
  await press('Add file');
  await press('Brand');
  await press('CLOSE');
  await type('Brand', 'As');
  await press('Asko');
  // `type` hands back the field, so the blur ends the editing of that same field.
  await fire(await type('Model', 'W2084'), 'blur');
  await press('Add your own');
  await press('Take picture');
  await see('Change image');
  await goBack();
  // The list must hold exactly one product: "As" has become the picked "Asko", and the serial is
  // null as nothing was typed.
  await eventually(async () =>
    expect(await products()).toEqual([
      { brand: 'Asko', model: 'W2084', serial: null, productPhoto: expect.anything() },
    ]),
  );

  await press('W2084');
  await type('Serial', '7711');
  await goBack();
  // The lengths of the lists must match here too, so a second product made by the change would
  // fail.
  await eventually(async () => expect(await products()).toMatchObject([{ serial: '7711' }]));
});
