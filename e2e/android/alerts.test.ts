/*
 * Types two areas of a home while the server goes down, and checks that one 'Try again' saves
 * both. The first round has another alert in the way, the second sends the app to the background.
 */
import { emit, eventually, fire, gone, press, see, startSignedIn, type } from './phone';

test('texts that were not saved are offered again together, also behind an alert or out of sight', async () => {
  const { server, anna, home } = await startSignedIn();
  const query = `query ($id: ID) {
    home(id: $id) { roomsAndFloors { livingArea { value } ancillaryArea { value } } }
  }`;
  const areas = async () => {
    const { livingArea, ancillaryArea } = (await server.ask(query, { id: home }, anna.token)).home
      .roomsAndFloors;
    return [livingArea.value, ancillaryArea.value];
  };
  await press('Account');
  await press('Home settings');
  await press('Birch Road 12', { role: 'button' });

  // The second round uses other numbers, so the values stored by the first cannot satisfy it.
  for (const [living, ancillary, isAway] of [
    [120, 10, false],
    [130, 20, true],
  ] as const) {
    const fields = [await type('Living area', `${living}`), await type('Ancillary area', `${ancillary}`)];
    await server.kill();
    if (isAway) {
      await emit('appStateDidChange', { app_state: 'background' });
      await emit('appStateDidChange', { app_state: 'active' });
    } else {
      await press('Home language, English');
      // Both fields are left while the alert about the language is open. Their own alert has to
      // wait until that one is answered.
      await Promise.all(fields.map((field) => fire(field, 'blur')));
      await gone('Not saved');
      await press('OK');
    }
    await see('Not saved');
    await server.start();
    await press('Try again');
    await gone('Not saved');
    await eventually(async () => expect(await areas()).toEqual([living, ancillary]));
  }
});
