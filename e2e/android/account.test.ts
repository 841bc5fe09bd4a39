/*
 * Walks through the account screens of the phone app and checks the outcome on the server as well
 * as on the screen. Both tests sign in with a fresh start and find their way by the visible texts,
 * so a changed label breaks a step. In the first one the order matters: the restart comes before
 * the language changes, and the deletion comes last because it ends the token that the server is
 * asked with.
 */
import { PASSWORD } from '../seed';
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
  await see('Living area');
  await press('About Vorla');
  await see('Learn how Vorla works');
  await goBack();
  await gone('Learn how Vorla works');

  await restartApp();
  await press('Account');
  // The switch was turned off before the restart, so this value must come from what was kept and
  // not from memory.
  expect((await see('Haptic feedback')).props.on).toBe(false);
  await press('Add new home');
  await see('Enter address manually');
  await goBack();

  await press('Account');
  await press(/^Language/);
  await press('Swedish');
  // From here on the labels are Swedish. The word to type as confirmation is the button's own
  // label, and the prompt holds the last name saved above.
  await press('Radera konto');
  await type(/radera användaren Anna Berg/, 'Radera');
  await press('Radera');
  await see('Logga in');
  // The query itself has to be refused: the token stops working with the account. It is retried
  // until that is so.
  await eventually(() => expect(stored()).rejects.toThrow('401'));
});

test('notices are switched off, the address is changed by its code, and then the password', async () => {
  const { server, anna } = await startSignedIn();
  const row = async (name: string) => {
    await press('Account');
    await press(name);
  };
  await row('Notifications');
  await fire(await see("New Todo's and Tips"), 'valueChange', false);
  const settings = async () =>
    (await server.ask('query ($id: ID) { user(id: $id) { settings } }', { id: anna.id }, anna.token)).user
      .settings;
  await eventually(async () => expect(await settings()).toMatchObject({ receivePushNewTodoAndTip: false }));
  await goBack();

  await row('Change e-mail');
  await press('Continue');
  await press('Confirm');
  await type('First, enter your password', PASSWORD, { submit: true });
  await type('Enter new e-mail', 'anna.berg@example.com', { submit: true });
  await press('Confirm');
  // The code is looked up by the new address, so it has to be read after that address was
  // submitted.
  await type('Enter validation code', await server.printedLink('anna.berg@example.com', ''), {
    submit: true,
  });
  await see('E-mail changed');
  await press('Confirm');

  await row('Change password');
  // This field is left without a submit, so its blur is fired by hand; the next field is submitted
  // instead.
  await fire(await type('Enter old password', PASSWORD), 'blur', { nativeEvent: {} });
  await type('Enter new password', 'another 1', { submit: true });
  await press('Confirm');
  await see('Password changed');
  await press('Confirm');
  await gone('Change password');
});
