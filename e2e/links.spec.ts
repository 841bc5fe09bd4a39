/*
 * Opens the app by addresses with a query and checks where each one leads: to a tab, a folder, a
 * new item, a copied text, another home or nowhere. Homes, folders and items are seeded first,
 * because the links carry their ids. Where a link must have no effect, the test first waits for
 * the server's answer to it; a look before that would prove nothing.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { makeFolder, makeHome, makeItem, makePerson } from './seed';
import { annaAtHome, button, heading, signIn, tab } from './steps';

const HOME = 'Birch Road 12';

/** Follows a link, and waits until the server has answered the question that the link raises. */
async function followUntil(page: Page, link: string, operation: string) {
  // The wait begins before the navigation, or an answer that comes during `goto` would be missed.
  // The request is known by the end of its trace header, for instance `ReqName=Home`, and
  // `finished` waits for the whole body.
  const answered = page.waitForResponse((answer) =>
    Boolean(answer.request().headers()['x-amzn-trace-id']?.endsWith(`ReqName=${operation}`)),
  );
  await page.goto(link);
  await (await answered).finished();
}

test('a link leads to its place', async ({ page, server }) => {
  const { anna, home } = await annaAtHome(page, server);
  const boiler = await makeFolder(server, anna, home, 'Boiler');

  // Each key is a query and each value the heading it must lead to. A key such as `addTask` is a
  // parameter without a value, and the last one is built from the id of the seeded folder.
  const places = {
    'tab=Browse': 'Folders',
    'tab=Information&subTab=note': 'Files',
    addTask: 'Unsorted Tasks',
    'tab=Feed': HOME,
    addEvent: 'Event',
    'tab=Activity&subTab=inbox': 'Activities',
    'screen=Tutorials&tutorialName=folders': 'What is a folder?',
    helpMeVorla: 'Help Me, Vorla!',
    [`cardId=${boiler}`]: 'Boiler',
  };
  for (const [query, title] of Object.entries(places)) {
    await page.goto(`/?${query}`);
    await expect(heading(page, title), query).toBeVisible();
  }
  // The query is gone once the link has been followed, so a reload would not follow it again.
  await expect(page).toHaveURL('/');
});

test('a link adds something once, not again after a reload, or shows or shares a text', async ({
  page,
  server,
  context,
}) => {
  await annaAtHome(page, server);
  const screens = {
    'tab=Add': 'CardScreen',
    addDataPlateItemProduct: 'CardScreen',
    'screen=AddFreeHome': 'OnBoardingHomeScreen',
    addNote: 'NotePionScreen',
  };
  for (const [query, screen] of Object.entries(screens)) {
    await page.goto(`/?${query}`);
    await expect(page.getByTestId(screen), query).toBeVisible();
  }
  // The link followed last was `addNote`. If it were still in force, the reload would open a note
  // instead of the home.
  await page.reload();
  await expect(heading(page, HOME)).toBeVisible();

  await page.goto('/?openPrivacy');
  await button(page, 'Back').click();
  await expect(heading(page, HOME)).toBeVisible();

  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/?recommend');
  await expect(page.getByRole('alert', { name: 'Text copied' })).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('I use Vorla');
});

test('a link switches to a home of one’s own, also a new one, and to no other', async ({ page, server }) => {
  const { anna, home } = await annaAtHome(page, server);
  const bo = await makePerson(server, 'Bo');
  const foreign = await makeHome(server, bo, 'Bo’s flat');
  const safe = await makeFolder(server, bo, foreign, 'Safe');

  // The first home exists but is Bo's, the second does not exist at all. Either way Anna has to
  // stay in her own.
  for (const homeId of [foreign, 'invented']) {
    await followUntil(page, `/?cardId=${safe}&homeId=${homeId}`, 'Home');
    await tab(page, 'Folders').click();
    await tab(page, 'Start').click();
    await expect(heading(page, HOME)).toBeVisible();
  }

  const cottage = await makeHome(server, anna, 'The cottage');
  const sauna = await makeFolder(server, anna, cottage, 'Sauna');
  // This home was made on the server after the page had signed in, so the link names a home that
  // the app may not have loaded yet.
  await page.goto(`/?cardId=${sauna}&homeId=${cottage}`);
  await expect(heading(page, 'Sauna')).toBeVisible();
  await button(page, 'The cottage').click();
  await expect(heading(page, 'The cottage')).toBeVisible();

  await page.goto(`/?shareHome&homeId=${home}`);
  await expect(heading(page, HOME)).toBeVisible();
});

test('a move link opens its item; one whose item or folder is gone leaves the app usable', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(page, server);
  // Without a `card` the note is in no folder, and the link has to find it by its own id and the
  // home's.
  const note = await makeItem(server, anna, { home, type: 'note', payload: { title: 'Paint' } });

  await page.goto(`/movePion?movePionId=${note}&homeId=${home}`);
  await expect(page.getByPlaceholder('Search destination')).toBeVisible();

  await followUntil(page, `/movePion?movePionId=gone&homeId=${home}`, 'FetchPion');
  await tab(page, 'Folders').click();
  await expect(heading(page, 'Folders')).toBeVisible();

  await page.goto('/?cardId=gone');
  await expect(page.getByText('This folder is no longer here')).toBeVisible();
  // The notice must not be a dead end: the button with the home's title still leads out of the
  // missing folder.
  await button(page, HOME).click();
  await expect(heading(page, HOME)).toBeVisible();
});

test('signed out a link does nothing, then or later, and none makes the app open itself', async ({
  page,
  server,
  context,
}) => {
  const anna = await makePerson(server, 'Anna');
  await makeHome(server, anna, HOME);

  await page.goto('/?public=1');
  await expect(button(page, 'Log in')).toBeVisible();
  // The sign-in happens at an address that carries a link. Afterwards the home has to show and not
  // the help screen, so the link was not kept for later.
  await signIn(page, anna, '/?helpMeVorla');
  await expect(heading(page, HOME)).toBeVisible();

  await page.goto('/public/nothing?tab=Browse');
  await expect(heading(page, 'Folders')).toBeVisible();
  // A single page in the context means that no link has opened the app in a further tab.
  expect(context.pages()).toHaveLength(1);
});
