/*
 * Changes the e-mail address and the password from the account page of a signed-in person, and
 * makes sure that person can go on or sign in afterwards. The tests share `open`, which signs Anna
 * in and opens a row of her account. The password tests hold back or lose the server's answers, or
 * stop the server, at chosen moments. Such a hold has to be set up before the press that sends the
 * request.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { PASSWORD } from './seed';
import {
  annaAtHome,
  answerAlert,
  button,
  heading,
  holdAnswer,
  intercept,
  loseAnswer,
  signIn,
  signOut,
} from './steps';

/**
 * Exact matching keeps a label from also finding longer labels that contain it.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

async function open(page: Page, server: HomeServer, row: string) {
  const { anna } = await annaAtHome(page, server);
  await button(page, 'Account').click();
  await button(page, row).click();
  return anna;
}

test('an address is changed by the code that the server keeps, and opens the account from then on', async ({
  page,
  server,
}) => {
  await open(page, server, 'Change e-mail');
  const email = 'anna.berg@example.com';

  await expect(page.getByText('anna@example.com')).toBeVisible();
  await button(page, 'Continue').click();
  await button(page, 'Confirm').click();
  await field(page, 'First, enter your password').fill(PASSWORD);
  await button(page, 'Continue').click();
  await field(page, 'Enter new e-mail').fill(email);
  await button(page, 'Continue').click();
  await expect(page.getByText('This home server sends no e-mails.')).toBeVisible();
  await button(page, 'Confirm').click();

  // This server sends no mail, so the code is taken from what it prints for the new address.
  const code = await server.printedLink(email, '');
  // The wrong code must differ from the real one: it is 111111, unless that happens to be the
  // code, and then 222222.
  const wrong = code === '111111' ? '222222' : '111111';
  // The wrong code goes first, which also shows that a failed try leaves the real code usable.
  for (const [typed, outcome] of [
    [wrong, 'Incorrect code'],
    [code, 'E-mail changed'],
  ] as const) {
    await field(page, 'Enter validation code').fill(typed);
    await button(page, 'Continue').click();
    await expect(page.getByText(outcome)).toBeVisible();
    await button(page, 'Confirm').click();
  }

  await signOut(page);
  await signIn(page, { email });
  await expect(button(page, 'Account')).toBeVisible();
});

test('a password is checked once, and the person stays signed in when the answer to its change is lost', async ({
  page,
  server,
}) => {
  const anna = await open(page, server, 'Change password');
  const [oldPassword, newPassword] = ['Enter old password', 'Enter new password'].map((name) =>
    field(page, name),
  ) as [ReturnType<typeof field>, ReturnType<typeof field>];
  // Counts requests by the operation name in their body, so that a repeated check of the same
  // wrong password would show.
  let checks = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('checkPassword')) checks += 1;
  });

  await expect(oldPassword).toBeFocused();
  await oldPassword.fill('not this 1');
  await button(page, 'Next').click();
  await expect(page.getByText('That password is incorrect')).toBeVisible();
  await expect(oldPassword).toBeEditable();
  // Moving to the new field after the refusal must not send the old password again; the count is
  // still 1 below.
  await newPassword.click();
  await expect(page.getByText('At least 6 letters and numbers')).toBeVisible();
  expect(checks).toBe(1);

  await oldPassword.fill(PASSWORD);
  const check = await holdAnswer(page, 'checkPassword');
  await oldPassword.press('Enter');
  // The keys go to whatever has the focus. The check is still unanswered, so the text reaches the
  // new field only if the focus moved there without waiting.
  await page.keyboard.type('another 1 ');
  // `done` gives a function once the answer is held, and calling that function lets the answer
  // through, hence the two awaits.
  await (await check.done)();
  await expect(newPassword).toHaveValue('another 1 ');
  // With the server gone the change gets no answer. After the restart the page reports that the
  // password is unchanged, and the typed one stays in the field for another try.
  await server.kill();
  await newPassword.press('Enter');
  await button(page, 'Confirm').click();
  await answerAlert(page, 'The server did not answer');
  await server.start();
  await answerAlert(page, 'your password has not been changed');
  await expect(newPassword).toHaveValue('another 1 ');

  // Now the answer is lost rather than the request, so the page has to find out that the change
  // was made after all.
  const giveAnswers = await intercept(page, 'changePassword', loseAnswer);
  await button(page, 'Done').click();
  await button(page, 'Confirm').click();
  await expect(page.getByText('Password changed')).toBeVisible();
  await button(page, 'Confirm').click();
  await giveAnswers();
  await page.reload();
  await expect(button(page, 'Account')).toBeVisible();
  const signInAgain =
    'mutation ($email: String, $password: String) { user: loginUser(email: $email, password: $password) { id } }';
  // Signing in outside the page proves that the password was stored with its trailing space.
  const again = server.ask(signInAgain, { email: anna.email, password: 'another 1 ' });
  expect((await again).user.id).toBe(anna.id);
});

test('whoever leaves while the server changes the password stays signed in, and is told', async ({
  page,
  server,
}) => {
  await open(page, server, 'Change password');
  await field(page, 'Enter old password').fill(PASSWORD);
  await field(page, 'Enter old password').press('Enter');
  await field(page, 'Enter new password').fill('another 1');
  const { done } = await holdAnswer(page, 'changePassword');
  await button(page, 'Done').click();
  await button(page, 'Confirm').click();
  const giveAnswer = await done;
  // The wait is set up before Cancel is clicked, or a quick 401 could pass unnoticed. That refusal
  // comes while the answer to the change is still held, and the person must stay signed in through
  // it.
  const refused = page.waitForResponse((response) => response.status() === 401);
  await button(page, 'Cancel').click();
  await refused;
  await giveAnswer();
  await expect(page.getByText('Password changed')).toBeVisible();
  await button(page, 'Confirm').click();
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
});
