/*
 * Takes the log-in form through success, refusal, lockout, faults of the server, slowness and
 * Back. The helpers build on each other: `openLogin` leads from the intro to the form,
 * `tryPassword` sends it, and `isTold` closes the dialog that answers. Several tests answer or
 * hold the page's GraphQL requests themselves; such a route has to be set before the press that
 * sends the request.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeHome, makePerson, PASSWORD } from './seed';
import { answerAlert, avoidDoubleTap, button, heading, signIn, signOut, tab } from './steps';

const emailField = (page: Page) => page.getByRole('textbox', { name: 'E-mail' });
/**
 * Exact, since a label otherwise matches by any part of it and longer ones with the word
 * "password" would count too.
 */
const passwordField = (page: Page) => page.getByLabel('Password', { exact: true });

/**
 * The home gives the tests a sign to look for after signing in: its title, or the tabs.
 */
async function annAtHome(server: HomeServer) {
  const ann = await makePerson(server, 'Ann');
  await makeHome(server, ann, 'Birch Lane');
  return ann;
}

async function openLogin(page: Page) {
  await avoidDoubleTap(page);
  await button(page, 'Log in').click();
  // The focus is part of what is tested, and the test that types by keys alone relies on it.
  await expect(emailField(page)).toBeFocused();
}

async function tryPassword(page: Page, password: string) {
  await passwordField(page).fill(password);
  await button(page, 'Sign in').click();
}

/** The dialog says this, and is closed. */
async function isTold(page: Page, words: string) {
  await expect(page.getByText(words)).toBeVisible();
  await button(page, 'OK').click();
}

test('somebody signs in by the keys alone, stays signed in, and signs out for good', async ({
  page,
  server,
}) => {
  const ann = await annAtHome(server);
  await page.goto('/');
  await openLogin(page);
  // The spaces around the address have to be ignored. The line break is an Enter that moves on to
  // the password, and the Enter after it sends the form.
  await page.keyboard.type(` ${ann.email} \n${PASSWORD}`);
  // Begun before the key is pressed, as an answer that came earlier would be missed.
  const answer = page.waitForResponse('**/graphql');
  await page.keyboard.press('Enter');
  const { token } = (await (await answer).json()).data.user;
  await expect(page.getByText('Birch Lane')).toBeVisible();

  await page.reload();
  await signOut(page);
  await expect(button(page, 'Create account')).toBeVisible();
  // Tried until it holds, because the intro may show before the server has ended the session. The
  // old token must then be refused, not merely forgotten by the page.
  await expect(() => expect(server.ask('{ homes { id } }', {}, token)).rejects.toThrow('401')).toPass();
  await page.reload();
  await expect(button(page, 'Create account')).toBeVisible();
});

test('ten wrong passwords lock the account, and the mailed link opens it again', async ({ page, server }) => {
  await page.clock.install();
  const ann = await annAtHome(server);
  await page.goto('/');
  await openLogin(page);
  await emailField(page).fill(ann.email);

  // Moves the page's clock on by 3 seconds so that the alert goes without a real wait. It must be
  // gone before the next try, or its words could be taken for the new answer.
  const isRefused = async (password: string, words: string) => {
    await tryPassword(page, password);
    await expect(page.getByRole('alert')).toContainText(words);
    await page.clock.fastForward(3000);
    await expect(page.getByRole('alert')).toHaveCount(0);
  };
  // Guesses 1 to 8 get the plain refusal, the 9th a warning, and the 10th locks the account. From
  // then on even the right password is turned down.
  for (let tries = 1; tries <= 8; tries++) await isRefused(`guess${tries}`, 'That combination is incorrect');
  await isRefused('guess9', 'Account will be locked');
  await isRefused('guess10', 'You can try again in 15 minutes');
  await isRefused(PASSWORD, 'You can try again in 15 minutes');

  await button(page, 'Forgot password?').click();
  await expect(heading(page, 'Forgot password')).toBeVisible();
  await emailField(page).fill(ann.email);
  await button(page, 'Request new password').click();
  await answerAlert(page, 'whoever runs this server now finds the link');
  await expect(heading(page, 'Log in')).toBeVisible();

  // Undefined until a mail with such a link has come, which is what the poll waits for.
  const mailedLink = async () =>
    (await server.mailsTo(ann.email)).join(' ').match(/http\S+complete-reset\S+/)?.[0];
  await expect.poll(mailedLink).toBeDefined();
  const mail = await page.context().newPage();
  await mail.goto(`${await mailedLink()}`);
  await mail.getByLabel('New password', { exact: true }).fill('maple5678');
  await mail.getByLabel('New password again').fill('maple5678');
  await button(mail, 'Save password').click();
  await expect(heading(mail, 'Your password has been changed')).toBeVisible();

  // The old password is now called incorrect, not locked out: the link has changed the password
  // and lifted the lock as well.
  await isRefused(PASSWORD, 'That combination is incorrect');
  await tryPassword(page, 'maple5678');
  await expect(tab(page, 'Start')).toBeVisible();
});

test('whatever is wrong with the server is told, and what was typed stays', async ({ page, server }) => {
  const ann = await annAtHome(server);
  await page.goto('/');
  await openLogin(page);
  await emailField(page).fill(ann.email);

  // Answers a single request in the server's place; the ones after it go through again.
  const answerNext = (answer: Parameters<Route['fulfill']>[0]) =>
    page.route('**/graphql', (route) => route.fulfill(answer), { times: 1 });
  const refusal = { errors: [{ message: 'The disk is full' }] };
  // A message in `errors` is shown whether the status is 500 or 200. A body that is not JSON
  // counts as no answer, and JSON of an unknown shape gets the general words.
  const answers = [
    [{ status: 500, json: refusal }, 'The disk is full'],
    [{ status: 200, json: refusal }, 'The disk is full'],
    [{ status: 502, body: '<h1>Bad Gateway</h1>' }, 'The server does not answer'],
    [{ status: 200, json: { hello: 'world' } }, 'Something went wrong'],
  ] as const;

  await passwordField(page).focus();
  await button(page, 'Forgot password?').click();
  await expect(heading(page, 'Forgot password')).toBeVisible();
  await emailField(page).fill(ann.email);
  // Only the answers are used here: a request for a new password says the same general words for
  // all four.
  for (const [answer] of answers) {
    await answerNext(answer);
    await button(page, 'Request new password').click();
    await isTold(page, 'Something went wrong');
  }
  await button(page, 'Cancel').click();

  for (const [answer, words] of answers) {
    await answerNext(answer);
    await tryPassword(page, PASSWORD);
    await isTold(page, words);
  }

  await server.kill();
  // Neither field is filled again, here or after the restart. The last sign-in works only if the
  // form kept both the address and the password.
  await button(page, 'Sign in').click();
  await isTold(page, 'The server does not answer');
  await server.start();
  await button(page, 'Sign in').click();
  await expect(tab(page, 'Start')).toBeVisible();
});

test('a slow server shows as a wait, and a sign-in that was cancelled stays so', async ({ page, server }) => {
  const [ann, bo] = [await annAtHome(server), await makePerson(server, 'Bo')];
  // Set anew by each `waitAs` before the form is sent, so the route handler hands every log-in
  // request to whoever is waiting at that moment.
  let hold: (route: Route) => void;
  await page.route('**/graphql', (route) =>
    route.request().postData()?.includes('LoginUser') ? hold(route) : route.continue(),
  );
  const waitAs = async (email: string) => {
    const held = new Promise<Route>((resolve) => {
      hold = resolve;
    });
    await openLogin(page);
    await emailField(page).fill(email);
    await tryPassword(page, PASSWORD);
    await expect(page.getByLabel('Loading')).toBeVisible();
    // The caller gets the route once the request has arrived, and the page waits until the test
    // lets it continue.
    return held;
  };

  await page.goto('/');
  const ofBo = await waitAs(bo.email);
  await button(page, 'Cancel').click();
  const ofAnn = await waitAs(ann.email);

  // Bo's answer comes in full while Ann's request is still held. The page must go on waiting, as
  // his sign-in was cancelled; the title that follows is that of Ann's home, and Bo has none.
  await ofBo.continue();
  await (await ofBo.request().response())?.finished();
  await expect(page.getByLabel('Loading')).toBeVisible();
  await ofAnn.continue();
  await expect(page.getByText('Birch Lane')).toBeVisible();
});

test('a session that was ended elsewhere leads back to the intro, with a word', async ({ page, server }) => {
  const ann = await annAtHome(server);
  // Catches the token of the page's own session. The one in `ann` belongs to a separate log-in,
  // and ending that would not show what is tested here.
  const answer = page.waitForResponse('**/graphql');
  await signIn(page, ann);
  const { token } = (await (await answer).json()).data.user;
  await expect(page.getByText('Birch Lane')).toBeVisible();

  await page.goto('about:blank');
  await server.ask('mutation { logoutUser { id } }', {}, token);
  await page.goto('/');
  await isTold(page, 'Your session has expired');
  await openLogin(page);
  await emailField(page).fill(ann.email);
  await tryPassword(page, PASSWORD);
  await expect(page.getByText('Birch Lane')).toBeVisible();
});

test('Back undoes one step at a time, and stops at the intro', async ({ page }) => {
  await page.goto('/');
  await openLogin(page);
  // Every request fails from here on, which brings up the dialog that the first Back has to close.
  await page.route('**/graphql', (route) => route.abort());
  await emailField(page).fill('ann@example.com');
  await tryPassword(page, PASSWORD);
  await expect(page.getByText('The server does not answer')).toBeVisible();
  await page.goBack();
  await passwordField(page).clear();
  await button(page, 'Forgot password?').click();

  // From "Forgot password" Back leads to "Log in", and from there to the intro, where "Create
  // account" is pressed next.
  for (const title of ['Forgot password', 'Log in']) {
    await expect(heading(page, title)).toBeVisible();
    await page.goBack();
  }
  await button(page, 'Create account').click();
  await expect(page.getByLabel('Enter e-mail', { exact: true })).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Learn more')).toBeVisible();
  // One Back more than there are steps: the intro has to stay and still work, which opening the
  // form proves.
  await page.goBack();
  await openLogin(page);
});

test.describe('in a Swedish browser', () => {
  // Holds for this group only; the region is dropped, so `sv-SE` becomes `sv` on the page.
  test.use({ locale: 'sv-SE' });

  test('the page says its language before anybody has signed in', async ({ page }) => {
    await page.goto('/');
    await expect(page.locator('html')).toHaveAttribute('lang', 'sv');
  });
});
