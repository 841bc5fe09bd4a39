import { eventually, fire, goBack, gone, HOME, press, restartApp, see, startSignedIn, type } from './phone';

test('the account gets a name and a picture, keeps its switches, and is deleted in Swedish', async () => {
  const { server, anna } = await startSignedIn();
  const query = 'query ($id: ID) { user(id: $id) { lastName image { url } } }';
  const stored = async () => (await server.ask(query, { id: anna.id }, anna.token)).user;

  await press('Files', { role: 'tab' });
  await press('Account');
  await see(HOME);
  await see('Admin');
  await type('Last name', 'Berg', { submit: true });
  await see('Anna Berg');
  await press('Add a picture');
  await press('Take picture');
  await see('Change the picture');
  expect(await stored()).toEqual({ lastName: 'Berg', image: { url: expect.any(String) } });

  await fire(await see('Haptic feedback'), 'valueChange', false);
  await press('Home settings');
  await see(HOME, { role: 'heading' });
  await press('About Vorla');
  await see('About Vorla', { role: 'heading' });
  await goBack();
  await gone('About Vorla');

  await restartApp();
  await press('Account');
  expect((await see('Haptic feedback')).props.on).toBe(false);
  await press('Add new home');
  await see('Name of the home');
  await goBack();

  await press('Account');
  await press(/^Language/);
  await press('Swedish');
  await press('Radera konto');
  await type(/radera användaren Anna Berg/, 'Radera');
  await press('Radera');
  await see('Logga in');
  await eventually(() => expect(stored()).rejects.toThrow('401'));
});
