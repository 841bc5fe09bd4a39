import { expect, type FileChooser, type Locator, type Page, type Route } from '@playwright/test';
import type { HomeServer } from './homeServer';
import { makeHome, makePerson, PASSWORD, type Person } from './seed';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const heading = (page: Page, name: string | RegExp) =>
  page.getByRole('heading', { name, exact: true });
export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** The field of the open folder's title. */
export const titleField = (page: Page) => page.getByRole('textbox', { name: 'Title' });
/** An item in a list, by its kind and title: "Note, Paint". */
export const item = (page: Page, name: string | RegExp) => page.getByRole('group', { name });

/** Among screens and pages that lie over each other, only what can be reached. */
export const inView = (page: Page, element: Locator) => page.locator(':not([inert] *)').and(element);

export const folderMenu = (page: Page) => page.getByTestId('CardScreen.CardMenu').filter({ visible: true });

/**
 * Presses what may still be sliding in. Where a story has set the clock, the page moves in fewer steps than the runner looks
 * for, and a press on what moves is lost.
 */
export async function pressAtRest(target: Locator) {
  let place: string | undefined;
  await expect(async () => {
    const last = place;
    place = JSON.stringify(await target.boundingBox());
    expect(place).toBe(last);
  }).toPass({ intervals: [100] });
  await target.click();
}

/** Presses what opens the device's file dialog, and chooses these there. */
export async function chooseFiles(opener: Locator, files: Parameters<FileChooser['setFiles']>[0]) {
  const dialog = opener.page().waitForEvent('filechooser');
  await pressAtRest(opener);
  await (await dialog).setFiles(files);
}

/** The same from the camera's window. Where there is no camera a page takes its place, with a button of that name. */
export async function chooseFromLibrary(page: Page, files: Parameters<FileChooser['setFiles']>[0]) {
  await expect(page.getByText('needs access to your camera')).toBeVisible();
  await chooseFiles(button(page, 'Fetch from Camera roll'), files);
}

/** Chooses in the menu of the picture in view. */
export async function chooseForPicture(page: Page, line: string) {
  await inView(page, button(page, 'Menu')).last().click();
  await page.getByTestId('PION_PICKER').getByText(line, { exact: true }).click();
}

/** Waits for an alert that says this, and closes it. */
export async function answerAlert(page: Page, text: string | RegExp, answer = 'OK') {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText(text);
  await alert.getByRole('button', { name: answer, exact: true }).click();
  await expect(alert).toHaveCount(0);
}

/** Chooses a line of the sheet that adds things to the open folder. */
export async function addToFolder(page: Page, line: string) {
  await button(page, 'Add file').tap();
  await page.getByTestId('PionSuggestions').getByText(line, { exact: true }).tap();
}

/** Into the open folder, on the day that is offered. */
export async function addEvent(page: Page, title: string) {
  await addToFolder(page, 'Timeline event');
  await page.getByRole('textbox', { name: 'Title' }).fill(title);
  await button(page, /^Date/).tap();
  await button(page, 'Done').tap();
  await page.getByTestId('common.BackButton').tap();
}

/** Into the open folder. */
export async function addTask(page: Page, title: string) {
  await addToFolder(page, 'Tasks');
  await page.getByPlaceholder('Write new task').fill(title);
  await page.getByPlaceholder('Write new task').blur();
}

/** On the Folders tab. It has such a button on each of its pages. */
export const addFolder = (page: Page) =>
  button(page, /^Add new folder/)
    .first()
    .click();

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

/** Anna signs in and sees her home, "Birch Road 12", which is empty yet. */
export async function annaAtHome(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await signIn(page, anna);
  await expect(heading(page, 'Birch Road 12')).toBeVisible();
  return { anna, home };
}

/** From any tab, by way of the home's settings, which stay open. */
export async function invite(page: Page, email: string, firstName = '') {
  await inView(page, button(page, 'Home settings')).click();
  await button(page, 'Invite').click();
  await button(page, 'Continue').click();
  await page.getByPlaceholder('First name').fill(firstName);
  await page.getByPlaceholder('Email').fill(email);
  await button(page, 'Send invitation').click();
}

/** From the first step of a new home to its Start tab. The home is called by the street that is typed. */
export async function createHome(page: Page, street: string) {
  await button(page, 'Enter address manually').click();
  await page.getByLabel('Street address and number').fill(street);
  await button(page, 'Done').click();
  await button(page, 'Ok, continue').click();
  await button(page, 'Done').click();
  await button(page, 'Use this image').click();
}

/** From any tab, by way of the account page. */
export async function signOut(page: Page) {
  await button(page, 'Account').click();
  // By its key: the rows may still be finding their places.
  await button(page, 'Log out').press('Enter');
  await expect(page.getByText('log out from this device?')).toBeVisible();
  await button(page, 'Log out').click();
}

/** A story comes back to a button sooner than a person could, and its press would count as a double tap. */
export const avoidDoubleTap = (page: Page) => page.waitForTimeout(600);

/** The second tap comes as soon as that of somebody who taps twice where once would do. */
export async function doubleTap(target: Locator) {
  await target.evaluate(() => dispatchEvent(new Event('doubleTap')));
  await target.dblclick({ delay: 50 });
}

/** Whatever sends this operation to the server is handled here instead. Gives back what ends that. */
export async function intercept(page: Page, operation: string, handle: (route: Route) => Promise<void>) {
  const requests = '**/graphql';
  const handler = (route: Route) =>
    route.request().postData()?.includes(operation) ? handle(route) : route.fallback();
  await page.route(requests, handler);
  return () => page.unroute(requests, handler);
}

/** A promise that the story fulfils itself, for what must wait until then. */
export function deferred() {
  let resolve = () => {};
  const promise = new Promise<void>((fulfil) => {
    resolve = fulfil;
  });
  return { promise, resolve };
}

/** The next answer to this operation, once the page has all of it. */
export async function answerOf(page: Page, operation: string) {
  const answer = await page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes(operation)),
  );
  await answer.finished();
  return answer;
}

/** The server does what it is asked, and its answer is lost. */
export async function loseAnswer(route: Route) {
  await route.fetch();
  await route.abort();
}

/** Lets the server do the next such operation, and keeps its answer from the app until it is given. */
export async function holdAnswer(page: Page, operation: string) {
  let hold: ((give: () => Promise<void>) => void) | undefined;
  const done = new Promise<() => Promise<void>>((resolve) => {
    hold = resolve;
  });
  await intercept(page, operation, async (route) => {
    const tell = hold;
    if (!tell) return route.fallback();
    hold = undefined;
    const response = await route.fetch();
    tell(() => route.fulfill({ response }));
  });
  return { done };
}

/** Reads an entry of the browser's database, and replaces it when a text is given. */
export const storedEntry = (page: Page, key: string, text?: string) =>
  page.evaluate(
    async ([key, text]) => {
      const answer = <Value>(request: IDBRequest<Value>) =>
        new Promise<Value>((resolve) => request.addEventListener('success', () => resolve(request.result)));
      const database = await answer(indexedDB.open('keyval-store'));
      const entries = database.transaction('keyval', 'readwrite').objectStore('keyval');
      if (text) entries.put(text, key);
      return (await answer<string | undefined>(entries.get(key))) ?? '';
    },
    [key, text] as const,
  );

/** How many entries one of the browser's databases holds. */
export const countStored = (page: Page, name: string, entries: string) =>
  page.evaluate(
    async ([name, entries]) => {
      const answer = <Value>(request: IDBRequest<Value>) =>
        new Promise<Value>((resolve) => request.addEventListener('success', () => resolve(request.result)));
      const database = await answer(indexedDB.open(name));
      return answer(database.transaction(entries).objectStore(entries).count());
    },
    [name, entries] as const,
  );

/** A browser under test never hides its pages. */
export const turn = (page: Page, value: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    Object.defineProperty(document, 'hidden', { value: value === 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, value);
