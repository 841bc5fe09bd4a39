/*
 * Starts a server with a filled home in one language, and opens a signed-in page on it.
 * `startHome` comes first, since `openStage` needs the address of its server and the person it
 * made. Whoever calls `startHome` has to remove the server.
 */
import type { Browser, BrowserContextOptions } from '@playwright/test';
import { HomeServer } from '../../e2e/homeServer';
import { makeHome, makePerson, PASSWORD, type Person } from '../../e2e/seed';
import { fillHome, type Language } from './fillHome';
import { homes } from './household';
import { PHONE, Stage } from './stage';

/** The household's server, which also takes mail unless `settings` say otherwise, and Anna's homes on it. */
export async function startHome(language: Language, settings: Record<string, string> = {}) {
  // Each entry holds the English name, then the Swedish. The first home is filled; the second gets
  // nothing but its name.
  const [title, cottage] = homes.map((names) => names[language === 'sv' ? 1 : 0]) as [string, string];
  // A port from 30000 to 31999, drawn anew so that servers running side by side seldom meet.
  // `settings` is spread later and wins.
  const mailPort = `${30_000 + Math.floor(Math.random() * 2000)}`;
  const server = await HomeServer.started({ MAIL_IN_PORT: mailPort, ...settings });
  const anna = await makePerson(server, 'Anna');
  const speak = 'mutation ($id: ID!, $language: String) { updateUser(id: $id, language: $language) { id } }';
  await server.ask(speak, { id: anna.id, language }, anna.token);
  const home = await makeHome(server, anna, title);
  const { folders } = await fillHome(server, anna, home, language);
  await makeHome(server, anna, cottage);
  // An unknown folder gives an empty id, not an error.
  return { server, anna, folder: (name: string) => folders.get(name) ?? '' };
}

/** The app in the hand of somebody who has signed in. */
export async function openStage(
  browser: Browser,
  url: string,
  anna: Person,
  language: Language,
  device: BrowserContextOptions = {},
) {
  const context = await browser.newContext({
    viewport: PHONE,
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: language === 'sv' ? 'sv-SE' : 'en-GB',
    baseURL: url,
    // The tour asks the page whether its pictures have arrived.
    bypassCSP: true,
    permissions: ['clipboard-read', 'clipboard-write'],
    ...device,
  });
  const page = await context.newPage();
  page.setDefaultTimeout(40_000);
  const stage = new Stage(page, language);
  await stage.goto();
  await stage.press('Log in');
  await stage.find('textbox', 'E-mail').fill(anna.email);
  const password = page.locator('input[type=password]');
  await password.fill(PASSWORD);
  await password.press('Enter');
  // The password field leaves the page once the login has gone through, so the stage is handed
  // over signed in.
  await password.waitFor({ state: 'detached' });
  return stage;
}
