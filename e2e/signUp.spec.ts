/*
 * Walks through the sign-up in a browser: e-mail, password, terms, welcome, name and first home.
 * The helpers each take one step and wait for what the next one needs, and the tests join them or
 * type by hand where focus matters. The page's clock is installed before each test, so the welcome
 * and the long wait for a slow server pass by moving the clock. Where timing between app and
 * server counts, holdAnswer lets the server finish its work and leaves the test to choose when the
 * page hears of it; it must be set before the press that sends the request.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { makePerson, PASSWORD } from './seed';
import { avoidDoubleTap, button, createHome, heading, holdAnswer, tab } from './steps';

const EMAIL = 'anna@example.com';
/**
 * The gap may be any whitespace, a line break included, so the match does not depend on how the
 * heading is broken.
 */
const FIRST_HOME = /let's\s+add your home/;
/**
 * Milliseconds on the page's clock, which is moved forward by this much and not waited for.
 */
const WELCOME_TIME = 3000;
const LONGEST_WAIT = 28_000;

const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });
const said = (page: Page, text: RegExp) => page.getByRole('alert').filter({ hasText: text });
/**
 * The documents are shown in iframes, so their text is found only through the frame, which is
 * known by its title.
 */
const paper = (page: Page, title: string) => page.getByTitle(title).contentFrame();

async function enterEmail(page: Page) {
  await button(page, 'Create account').click();
  await field(page, 'Enter e-mail').fill(EMAIL);
  await button(page, 'Continue').click();
}

/**
 * Expects the password step to be open or about to open. It ends only when the terms can be read
 * inside their frame, so a caller may go straight on to the links or to "Create account".
 */
async function enterPassword(page: Page) {
  await field(page, 'Create a password').fill(PASSWORD);
  await button(page, 'Continue').click();
  await expect(paper(page, 'Terms and Privacy').getByText('Before we begin')).toBeVisible();
}

async function reachTerms(page: Page) {
  await enterEmail(page);
  await enterPassword(page);
}

/**
 * The alert has to be seen before the clock moves, since the jump sets off the timers that are due
 * by then and the welcome may be gone at once.
 */
async function beWelcomed(page: Page) {
  await expect(said(page, /Welcome\s+to Vorla!/)).toBeVisible();
  await page.clock.fastForward(WELCOME_TIME);
  await expect(heading(page, 'What’s your name?')).toBeVisible();
}

test.beforeEach(async ({ page }) => {
  // Must come before the page is opened, so that the app's timers are set on this clock from the
  // start. Time still runs by itself until a test moves it.
  await page.clock.install();
  await page.goto('/');
});

test('somebody reads about the app and its terms, signs up, gives a name and makes a home', async ({
  page,
  server,
}) => {
  await button(page, 'Learn more').click();
  const about = paper(page, 'This is Vorla');
  await button(page, 'About Privacy and Security').click();
  await expect(about.getByRole('heading', { name: 'Privacy and security' })).toBeInViewport();
  // The title is in the page but fully transparent, which a check for visibility would not tell.
  await expect(page.getByTestId('TermsHeaderTitle')).toHaveCSS('opacity', '0');
  await about.getByRole('link', { name: 'Privacy Policy' }).click();
  await expect(paper(page, 'Privacy Policy').getByText('How we look after your personal data')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Create account').click();

  await expect(field(page, 'Enter e-mail')).toBeFocused();
  // The keys go to whatever has the focus, hence the check above. The space after the address must
  // do no harm, and the line break is typed as Enter, which sends the step.
  await page.keyboard.type(`${EMAIL} \n`);
  await expect(field(page, 'Create a password')).toBeFocused();
  // "birches" has letters but no number, so Enter must bring up the rule and not the next step.
  await page.keyboard.type('birches\n');
  await expect(page.getByText('Should contain at least 1 letter and 1 number')).toBeVisible();
  await expect(button(page, 'Continue')).toBeHidden();
  // Filling replaces "birches" as a whole, so the refused text needs no clearing first.
  await enterPassword(page);

  await page.getByRole('link', { name: 'Terms of Service' }).click();
  await expect(paper(page, 'Terms of Service').getByText('What we agree on')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Create account').click();
  await beWelcomed(page);

  await expect(field(page, 'First name')).toBeFocused();
  await page.keyboard.type('Anna');
  await button(page, 'Next').click();
  // No field is named here: the surname arrives only if "Next" has moved the focus to its field.
  await page.keyboard.type('Lind');
  await button(page, "Let's get started").click();

  await createHome(page, 'Storgatan 12');
  await expect(tab(page, 'Start')).toBeVisible();

  // Signs in past the app, to read from the server itself what the steps above have left there.
  const { loginUser } = await server.ask(
    `mutation { loginUser(email: "${EMAIL}", password: "${PASSWORD}") { firstName lastName acceptTerms homesCount } }`,
  );
  expect(loginUser).toEqual({ firstName: 'Anna', lastName: 'Lind', acceptTerms: true, homesCount: 1 });
});

test('whoever types on while the address is checked has typed the password', async ({ page }) => {
  await button(page, 'Create account').click();
  await field(page, 'Enter e-mail').fill(EMAIL);
  const { done } = await holdAnswer(page, 'ValidateSignUpData');
  await page.keyboard.press('Enter');
  // Typed key by key without waiting for the password field, as filling it would. Each letter must
  // end up there although the answer about the address is still held back.
  await page.keyboard.type(PASSWORD);
  // The outer await lasts until the server has answered; the function it yields then hands that
  // answer to the page.
  await (await done)();
  await expect(field(page, 'Create a password')).toHaveValue(PASSWORD);
  await button(page, 'Continue').click();
  await expect(paper(page, 'Terms and Privacy').getByText('Before we begin')).toBeVisible();
});

test('"Continue" under the password counts, though the address is still being checked', async ({ page }) => {
  const { done } = await holdAnswer(page, 'ValidateSignUpData');
  await enterEmail(page);
  await field(page, 'Create a password').fill(PASSWORD);
  // Pressed while the check is open. The press must be remembered, because nothing presses again
  // after the answer is given.
  await button(page, 'Continue').click();
  await (await done)();
  await expect(paper(page, 'Terms and Privacy').getByText('Before we begin')).toBeVisible();
});

test('a server that is down is told at each step, and the sign-up goes on when it is back', async ({
  page,
  server,
}) => {
  // The first screen must be up before the server goes down, so that the failure met is that of
  // the e-mail step.
  await expect(button(page, 'Create account')).toBeVisible();
  await server.kill();
  await enterEmail(page);
  await expect(page.getByText(/Something went wrong/)).toBeVisible();
  await button(page, 'OK').click();
  await server.start();
  // Only "Continue" is pressed again: the address has to be still in its field after the failure.
  await button(page, 'Continue').click();
  await enterPassword(page);

  await server.kill();
  await button(page, 'Create account').click();
  await expect(said(page, /something unexpected and strange/)).toBeVisible();
  // Nobody stands behind this build whom one could write to.
  await expect(button(page, 'Still a problem? Contact us')).toHaveCount(0);
  await page.getByRole('link', { name: 'Terms of Service' }).click();
  await expect(said(page, /couldn’t be loaded/)).toBeVisible();

  await server.start();
  await button(page, 'Try again').click();
  await expect(paper(page, 'Terms of Service').getByText('What we agree on')).toBeVisible();
  await page.goBack();
  await button(page, 'Create account').click();
  await beWelcomed(page);
});

test.describe('a slow server', () => {
  /** Gives the function that lets the answer through. */
  async function waitInVainFor(page: Page, operation: string) {
    await reachTerms(page);
    // Set after the terms are reached, so the steps before them run undisturbed.
    const { done } = await holdAnswer(page, operation);
    await button(page, 'Create account').click();
    // Once this resolves the server has done its part. Moving the clock earlier could let the app
    // give up before the server had acted, which is another case.
    const giveAnswer = await done;
    await page.clock.fastForward(LONGEST_WAIT);
    await expect(said(page, /connection to internet is weak/)).toBeVisible();
    return giveAnswer;
  }

  test('has made the account without saying so: the next try signs in to it', async ({ page }) => {
    // The answer is never given. holdAnswer holds just one request, so the next try goes through
    // to the server.
    await waitInVainFor(page, 'SignupUser');
    await button(page, 'Create account').click();
    await beWelcomed(page);
  });

  test('signs in after the app has given up: the welcome takes the place of the failure', async ({
    page,
  }) => {
    const giveAnswer = await waitInVainFor(page, 'LoginUser');
    await giveAnswer();
    // The late answer alone must remove the failure; nothing is pressed in between.
    await expect(said(page, /connection to internet is weak/)).toBeHidden();
    await beWelcomed(page);
  });

  test('signs in after the person has left: they come to their first home all the same', async ({ page }) => {
    const giveAnswer = await waitInVainFor(page, 'LoginUser');
    await button(page, 'Cancel').click();
    await expect(button(page, 'Learn more')).toBeVisible();
    await giveAnswer();
    await expect(heading(page, FIRST_HOME)).toBeVisible();
  });
});

test('Back leaves each step until the account is on its way, and does nothing from then on', async ({
  page,
}) => {
  // Goes back once, then pauses, as the next press may land on the button just seen and would
  // count as a double tap.
  const backTo = async (name: string) => {
    await page.goBack();
    await expect(button(page, name)).toBeVisible();
    await avoidDoubleTap(page);
  };
  await button(page, 'Learn more').click();
  await backTo('Learn more');

  await button(page, 'Create account').click();
  await expect(field(page, 'Enter e-mail')).toBeVisible();
  await backTo('Learn more');
  await enterEmail(page);
  await expect(field(page, 'Create a password')).toBeVisible();
  // One step back from the password leads to the first screen, not to the e-mail field.
  await backTo('Learn more');

  await enterEmail(page);
  await enterPassword(page);
  await page.getByRole('link', { name: 'Terms of Service' }).click();
  await button(page, 'Privacy Policy').click();
  await expect(paper(page, 'Privacy Policy').getByText('How we look after your personal data')).toBeVisible();
  // The policy was opened from the Terms of Service, yet one step back leaves both and returns to
  // the step with "Create account".
  await backTo('Create account');
  await backTo('Learn more');

  await enterEmail(page);
  await enterPassword(page);
  const { done } = await holdAnswer(page, 'SignupUser');
  await button(page, 'Create account').click();
  const giveAnswer = await done;
  // The server has already made the account here. Going back must change nothing, so the welcome
  // still comes when the answer is given.
  await page.goBack();
  await giveAnswer();
  await expect(said(page, /Welcome/)).toBeVisible();
  // Tried again during the welcome, and once more on the name step below, which must stay open
  // both times.
  await page.goBack();
  await page.clock.fastForward(WELCOME_TIME);
  await expect(button(page, 'Skip this')).toBeVisible();
  await backTo('Skip this');
  await button(page, 'Skip this').click();
  await expect(heading(page, FIRST_HOME)).toBeVisible();
});

test('an address that has an account is asked for its password instead', async ({ page, server }) => {
  // The test relies on this person having the same address as EMAIL.
  await makePerson(server, 'Anna');
  await enterEmail(page);
  await expect(page.getByText('E-mail already exists. Log in instead.')).toBeVisible();
  await page.goBack();
  await expect(field(page, 'Enter e-mail')).toHaveValue(EMAIL);

  await button(page, 'Continue').click();
  // Keeps to the input itself, leaving out other elements that carry the label "Password".
  await field(page, 'Password').and(page.locator('input')).fill(PASSWORD);
  await button(page, 'Sign in').click();
  await expect(heading(page, FIRST_HOME)).toBeVisible();
});
