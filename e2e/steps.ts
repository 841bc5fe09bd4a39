import { expect, type FileChooser, type Locator, type Page } from '@playwright/test';
import { PASSWORD, type Person } from './seed';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** The field of the open folder's title. */
export const titleField = (page: Page) => page.getByRole('textbox', { name: 'Title' });
/** An item in a list, by its kind and title: "Note, Paint". */
export const item = (page: Page, name: string | RegExp) => page.getByRole('group', { name });

export const folderMenu = (page: Page) => page.getByTestId('CardScreen.CardMenu').filter({ visible: true });

/** Presses what opens the device's file dialog, and chooses these there. */
export async function chooseFiles(opener: Locator, files: Parameters<FileChooser['setFiles']>[0]) {
  const dialog = opener.page().waitForEvent('filechooser');
  await opener.click();
  await (await dialog).setFiles(files);
}

/** Chooses a line of the sheet that adds things to the open folder. */
export async function addToFolder(page: Page, line: string) {
  await button(page, 'Add file').tap();
  await page.getByTestId('PionSuggestions').getByText(line, { exact: true }).tap();
}

/** From the first screen to the last step, where the name is typed but not yet sent. */
export async function signUp(page: Page, email: string, firstName: string) {
  await button(page, 'Create account').click();
  await page.getByRole('textbox').fill(email);
  await button(page, 'Continue').click();
  await page.getByPlaceholder(/password/i).fill(PASSWORD);
  await button(page, 'Continue').click();
  await button(page, 'Create account').click();
  await page.getByPlaceholder('First name').fill(firstName);
}

/** From the first screen, by e-mail and password. */
export async function signIn(page: Page, { email }: Pick<Person, 'email'>, address = '/') {
  await page.goto(address);
  await button(page, 'Log in').click();
  await page.getByRole('textbox', { name: 'E-mail' }).fill(email);
  const password = page.getByLabel('Password', { exact: true });
  await password.fill(PASSWORD);
  await password.press('Enter');
  await expect(password).toHaveCount(0);
}

/** From any tab, by way of the account page. */
export async function signOut(page: Page) {
  await button(page, 'Account').click();
  await button(page, 'Log out').click();
  await expect(page.getByText('log out from this device?')).toBeVisible();
  await button(page, 'Log out').click();
}

/**
 * A story comes back to a button sooner than a person could, and its press would count as a double tap.
 * Needs `page.clock.install()`.
 */
export const avoidDoubleTap = (page: Page) => page.clock.fastForward(1000);

/** Lets the server do the next such operation, and keeps its answer from the app until it is given. */
export async function holdAnswer(page: Page, operation: string) {
  let hold: ((give: () => Promise<void>) => void) | undefined;
  const done = new Promise<() => Promise<void>>((resolve) => {
    hold = resolve;
  });
  await page.route('**/graphql', async (route) => {
    const tell = hold;
    if (!tell || !route.request().postData()?.includes(operation)) return route.fallback();
    hold = undefined;
    const response = await route.fetch();
    tell(() => route.fulfill({ response }));
  });
  return { done };
}
