/*
 * Walks through adding a second home while the server goes down and comes back. A separate server
 * plays the outside map service; it starts first, because its address goes into the settings of
 * the app's own server, and it stays up when that one is killed.
 */
import { HomeServer } from '../homeServer';
import { eventually, goBack, gone, press, see, startSignedIn, type } from './phone';

let maps: HomeServer | undefined;
// `phone` releases only the server it started itself, so this one is removed here.
afterAll(() => maps?.remove());

test('a second home is found by the position, survives a server that is down, and gets a photo', async () => {
  maps = await HomeServer.started();
  const { server, anna } = await startSignedIn({
    settings: { MAPS_KEY: 'key', MAPS_URL: `${maps.url}/outside` },
  });

  await press('Home settings');
  await press('Add another home');
  await press('Create home without address');
  await press('Create home with address');
  await press("I'm home now");
  await press('Previous street number');
  await see('Drottninggatan 65 Stockholm');
  await press('Correct');
  await see('has been created for you!');

  await server.kill();
  await press('Ok, continue');
  await see(/cannot be reached/);
  await press('OK');
  await server.start();
  // The same step is sent again, so the failure must not have lost the chosen address.
  await press('Ok, continue');

  await press('Why do we ask this?');
  await goBack();
  await press('Apartment');
  await press('Done');
  await type('Enter the apartment number for Drottninggatan', '1101');
  await press('Done');
  await press('Change image');
  await press('Take picture');
  await see('Drottninggatan', { role: 'heading' });
  await gone('Change image');
  const query = '{ homes { title apartmentNumber image { id } } }';
  // Index 0 is the seeded home.
  await eventually(async () =>
    expect((await server.ask(query, {}, anna.token)).homes[1]).toEqual({
      title: 'Drottninggatan',
      apartmentNumber: '1101',
      image: { id: expect.any(String) },
    }),
  );
});
