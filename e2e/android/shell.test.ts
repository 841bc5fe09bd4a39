import { makeFolder, makeHome, makeItem } from '../seed';
import { goBack, gone, HOME, press, see, startSignedIn, type } from './phone';

test('Back retraces the way to a note, another device is heard, and signing out asks first', async () => {
  const { server, anna, home } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const card = await makeFolder(server, anna, home, 'Boiler');
      await makeItem(server, anna, {
        home,
        card,
        type: 'note',
        payload: { title: 'Pressure', content: '1.5 bar' },
      });
    },
  });
  await press('Folders', { role: 'tab' });
  await press('Boiler');
  await press(/^Pressure/);
  await gone('Add tags');
  await see('1.5 bar');
  await goBack();
  await see('Add tags');
  await goBack();
  await see('Folders', { role: 'heading' });

  await makeFolder(server, anna, home, 'Garden');
  await see('Garden');

  await goBack();
  await see(HOME, { role: 'heading' });
  await press('Account');
  await press('Log out');
  await press('Log out');
  await see('Log in');
});

test('a server that is down is told, and the same button works when it is back', async () => {
  const { server } = await startSignedIn({ seed: ({ server, anna }) => makeHome(server, anna, 'Cabin') });
  await press(HOME);
  await press('Add new home');
  await type('Name of the home', 'The cottage');
  await server.kill();
  await press('Create home');
  await see(/cannot be reached/);
  await press('OK');
  await server.start();
  await press('Create home');
  await see('The cottage', { role: 'heading' });
});
