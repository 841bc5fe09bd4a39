/*
 * Walks from the folders into a note and back out step by step, watches a folder appear that was
 * made outside the phone, and then signs out. The seeded folder and note must exist first, because
 * the presses find them by title.
 */
import { makeFolder, makeItem } from '../seed';
import { goBack, gone, HOME, press, see, startSignedIn } from './phone';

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
  // "Add tags" stands on the folder but not on the note, so its absence and later return show that
  // Back went a single step.
  await gone('Add tags');
  await see('1.5 bar');
  await goBack();
  await see('Add tags');
  await goBack();
  await see('Folders', { role: 'heading' });

  await makeFolder(server, anna, home, 'Garden');
  // Nothing is pressed after Garden is made on the server, so the open list has to take it in by
  // itself.
  await see('Garden');

  await goBack();
  await see(HOME, { role: 'heading' });
  await press('Account');
  await press('Log out');
  // The first press brings up the question, the second one answers it.
  await press('Log out');
  await see('Log in');
});
