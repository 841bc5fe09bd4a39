/*
 * Runs the partner's web build through two stories: finding a thing by a photographed code and
 * reporting on it, and a news page shown in a frame. Both first make a failure, by stopping the
 * server or blocking an address, and then repeat the same press once the way is clear. The picture
 * of the code has to be written to the camera's film before scanning starts.
 */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { mergeTests } from '@playwright/test';
import { expect, test as story } from './fixtures';
import { photoOfCode } from './gallery/fakeCamera';
import { paperCamera } from './gallery/paperCamera';
import { makeAsset, makeFolder, makeFolders, makeHome, makePerson } from './seed';
import { answerAlert, button, heading, signIn, tab } from './steps';

/**
 * Joins two sets of fixtures, so that one test can use the page, the server and the film together.
 */
const test = mergeTests(story, paperCamera);
// The build is looked for in dist/partner beside the e2e folder, and has to be there before the
// tests start.
test.use({ settings: { WEB_DIR: join(__dirname, '..', 'dist', 'partner') } });

/** What the link in the picture ends in. */
const CODE = 'Asset';

test('a thing is found by the picture of its code, and a report on it survives the loss of the server', async ({
  page,
  server,
  film,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const space = await makeFolder(server, anna, home, 'Hall');
  const product = await makeFolder(server, anna, home, 'Smoke alarms');
  // The thing belongs to two folders, its room and its product. The way back to it below goes
  // through both, Hall first and then Smoke alarms.
  await makeAsset(server, anna, home, { assetId: CODE, title: 'Alarm by the stairs', space, product });
  await writeFile(film, await photoOfCode());

  await signIn(page, anna);
  await tab(page, 'Folders').tap();
  await button(page, 'Menu').tap();
  await page.getByText('Scan code').tap();
  await expect(heading(page, 'Alarm by the stairs')).toBeVisible();

  await button(page, /^Status/).tap();
  await page.getByRole('radio', { name: 'Broken' }).tap();
  const description = page.getByPlaceholder('What has happened?');
  await description.fill('It is silent');
  await server.kill();
  await button(page, 'Send report').tap();
  await answerAlert(page, 'Not saved');
  await expect(description).toHaveValue('It is silent');
  // The text is changed before the second try, so that the two reports can be told apart: the
  // first wording must be nowhere once the page is reloaded.
  await description.fill('It stays silent');
  await server.start();
  await button(page, 'Send report').tap();
  await expect(description).toHaveValue('');
  await expect(page.getByText('It stays silent')).toBeVisible();

  await page.reload();
  await tab(page, 'Folders').tap();
  await button(page, 'Hall').tap();
  await button(page, 'Individual products, 1').waitFor();
  await button(page, /^Smoke alarms, 1/).tap();
  await button(page, CODE).tap();
  await expect(page.getByText('It stays silent')).toBeVisible();
  await expect(page.getByText('It is silent')).toHaveCount(0);

  // From the thing, the room button leads back to Hall, where the same steps must find it again.
  await button(page, /^Room/).tap();
  await button(page, 'Individual products, 1').waitFor();
  await button(page, /^Smoke alarms, 1/).tap();
  await button(page, CODE).tap();
  await expect(heading(page, 'Alarm by the stairs')).toBeVisible();
});

test('the partner has a news page of its own in place of the articles, which is fetched again if it could not come', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolders(server, anna, home, ['Attic', 'Cellar', 'Garage', 'Garden', 'Hall', 'Kitchen']);
  const address = 'https://news.example.org/';
  await page.route(address, (route) => route.abort());

  await signIn(page, anna);
  await page.getByTestId('Tab#articles').tap();
  await expect(page.getByText('This could not be fetched.')).toBeVisible();
  // Playwright asks the route added last first, so this one takes over from the blocking one
  // without removing it.
  await page.route(address, (route) =>
    route.fulfill({ contentType: 'text/html', body: '<h1>New roofs</h1>' }),
  );
  await page.getByText('Try again').tap();
  const news = page.frameLocator('iframe[title="Articles"]');
  await expect(news.getByRole('heading', { name: 'New roofs' })).toBeInViewport();
  await expect(page.getByLabel('Loading')).toHaveCount(0);
});
