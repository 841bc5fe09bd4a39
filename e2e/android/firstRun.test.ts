/*
 * Follows a newcomer from an empty app through sign-up and the first home to a restart, in one
 * unbroken path where each screen leads to the next.
 */
import { PASSWORD } from '../seed';
import { createHome, goBack, press, restartApp, see, startApp, type } from './phone';

const EMAIL = 'anna@example.com';

test('somebody signs up, makes a home, opens each tab, and is still in after a restart', async () => {
  const server = await startApp();
  await press('Create account');
  await type('Enter e-mail', EMAIL);
  await press('Continue');
  await type('Create a password', PASSWORD);
  await press('Continue');
  await see('Terms and Privacy');
  await press('Create account');
  await see(/Welcome\s+to Vorla!/);

  await type('First name', 'Anna');
  await press('Next');
  await type('Last name', 'Lind');
  await press("Let's get started");

  await createHome('Storgatan');

  for (const tab of ['Folders', 'Files', 'Timeline', 'Tasks']) {
    await press(tab, { role: 'tab' });
    // The heading role tells the opened screen from the tab button, which has the same text.
    await see(tab, { role: 'heading' });
  }
  await goBack();
  await see('Storgatan', { role: 'heading' });

  // Signing in straight at the server shows that the typed password and both names were stored,
  // and that exactly one home was made.
  const { loginUser } = await server.ask(
    `mutation { loginUser(email: "${EMAIL}", password: "${PASSWORD}") { firstName lastName homesCount } }`,
  );
  expect(loginUser).toEqual({ firstName: 'Anna', lastName: 'Lind', homesCount: 1 });

  await restartApp();
  await see('Storgatan', { role: 'heading' });
});
