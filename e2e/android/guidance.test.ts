/*
 * Opens a tutorial from the account menu, then reaches the question screen by a link of the app's
 * own scheme and asks, copies and asks again.
 */
import { emit, goBack, press, see, startSignedIn, type } from './phone';

test('a tutorial is read, and a question is asked and shared', async () => {
  await startSignedIn();
  await press('Account');
  await press('About Vorla');
  await press('Learn how Vorla works');
  await see('How Vorla works');
  await press(/^Why Vorla\?/);
  await see('1 of 6');
  await goBack();
  await goBack();

  await emit('url', { url: 'vorla://open?helpMeVorla' });
  await type('Ask anything about your home!', 'How do I clean the oven?');
  await press('Get an answer!');
  await press('I understand and accept');
  await see(/soft soap/);
  await press('Copy question and answer');
  await press('Ask another question');
  // An empty question is submitted, and the home must come into view.
  await type('Ask anything about your home!', '', { submit: true });
  await see('Birch Road 12');
});
