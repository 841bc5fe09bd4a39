/*
 * Follows events on the timeline of a home from their making to their deletion, as the one who
 * writes them, another member and the server see them. Homes, people and folders are seeded
 * through the API; the tests then open the timeline, fill in the editor and leave it, which is
 * what saves an event. What is stored is read back by `storedEvents`, while other pages have to
 * show a change without being reloaded. Two tests set the page's clock: one to put two people on
 * different days, the other to let time pass without waiting while the server is stopped and
 * started.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson, type Person } from './seed';
import { button, heading, inView, pressAtRest, signIn, tab } from './steps';

const THIS_YEAR = new Date().getFullYear();
/**
 * The test with forty events deals these out in turn by `age % 4`, so the order here decides which
 * events a filter leaves.
 */
const CATEGORIES = ['renovation', 'itemPurchase', 'serviceReparation', 'insurance'];

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const choice = (page: Page, name: RegExp) => page.getByRole('checkbox', { name });
/**
 * Goes back to the timeline from the editor, which saves the event if the server can be reached.
 */
const leaveEditor = (page: Page) => pressAtRest(button(page, 'Timeline'));

async function openTimeline(page: Page, person: Person, address?: string) {
  await signIn(page, person, address);
  await tab(page, 'Timeline').click();
}

/** In the date picker that is up. */
async function turnYears(page: Page, key: 'ArrowDown' | 'PageDown', times: number) {
  // PageDown goes ten years back and ArrowDown one. From 2030, four presses of PageDown give 1990.
  for (let turn = 0; turn < times; turn++) await page.getByRole('spinbutton', { name: 'Year' }).press(key);
  await button(page, 'Done').click();
}

/**
 * Asks the server itself, past whatever a page keeps. The fields are only asked of `TimelinePion`,
 * so an entry of another type would come back as an empty object.
 */
async function storedEvents(server: HomeServer, { token }: Person, home: string) {
  const query = `query ($home: ID!) {
    timelines(homeId: $home) { ... on TimelinePion { eventTitle description eventTypes startDate endDate cardTitle } }
  }`;
  return (await server.ask(query, { home }, token)).timelines;
}

test('Anna begins the story of the home, and Bo follows it on his own device', async ({
  page,
  browser,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const bo = await browser.newPage();
  const member = await makePerson(server, 'Bo');
  await addMember(server, anna, home, member);
  // Bo's timeline is open before the first event is made and is not reloaded later, so what he
  // sees must reach him while he looks on.
  await openTimeline(bo, member, server.url);
  await openTimeline(page, anna);

  // The number is both the presses of PageDown and the decades in the expected heading: "House
  // built" lands 40 years back, "Moved in" 10.
  for (const [placeholder, decades] of [
    ['House built', 4],
    ['Moved in', 1],
  ] as const) {
    await button(page, placeholder).click();
    await turnYears(page, 'PageDown', decades);
    await leaveEditor(page);
    await expect(heading(bo, String(THIS_YEAR - 10 * decades))).toBeVisible();
  }
  // The button goes once both of the suggested events have a year.
  await expect(button(page, 'Add year')).toHaveCount(0);

  await button(page, 'Add').click();
  await field(page, 'Title').fill('New roof');
  // Enter ends the typing and must leave the title as it was, without a line break.
  await field(page, 'Title').press('Enter');
  await expect(field(page, 'Title')).not.toBeFocused();
  await expect(field(page, 'Title')).toHaveValue('New roof');
  await field(page, 'Description').fill('Red tiles.');
  await button(page, /^Date/).click();
  await turnYears(page, 'ArrowDown', 2);
  await page.getByRole('switch', { name: 'Use start and end dates' }).click();
  await expect(page.getByText('Add one more date')).toBeVisible();
  await button(page, /^Start date/).click();
  // The start is turned one year back from the end, which gives the duration of 1 year below.
  await turnYears(page, 'ArrowDown', 1);
  await expect(page.getByText(/ago • Duration: 1 year/)).toBeVisible();
  await button(page, /^Category, /).click();
  await choice(page, /^Renovation/).click();
  await button(page, 'Done').click();
  await button(page, /^Tagged/).click();
  await field(page, 'Search or create tag').fill('Outer roof');
  // There is no such folder yet, so the tag creates one; the stored event later names it in
  // `cardTitle`.
  await button(page, 'Create').click();
  await button(page, 'View on timeline').click();

  // The dash between spaces stands between the start and the end date.
  await expect(button(bo, /^New roof Red/)).toContainText(/Red tiles\..* - /);
  await expect(button(bo, 'Outer roof')).toBeVisible();
  await button(bo, /^New roof Red/).click();
  await field(bo, 'Title').fill('Newer roof.');
  // Bo only types and goes back. That has to save the new title and carry it to Anna's page.
  await bo.goBack();
  await expect(button(page, /^Newer roof. Red/)).toBeVisible();
  // The dates depend on the year in which the test runs, so it is only checked that an end date is
  // stored.
  expect((await storedEvents(server, anna, home))[0]).toMatchObject({
    eventTitle: 'Newer roof.',
    description: 'Red tiles.',
    eventTypes: ['renovation'],
    endDate: expect.any(String),
    cardTitle: 'Outer roof',
  });

  // Goes round in a circle: the tag opens the folder, the event in it opens the editor, and from
  // there the way leads back to the timeline.
  await button(page, 'Outer roof').click();
  await inView(page, page.getByText('Newer roof.')).click();
  await button(page, 'View on timeline').click();
  await expect(heading(page, 'Timeline')).toBeVisible();
  // The page of the folder, which has it too, leaves.
  await expect(button(page, 'Outer roof')).toHaveCount(1);
  await button(page, 'Outer roof').click();
  await expect(heading(page, 'Outer roof')).toBeVisible();
  await page.goBack();
  await button(page, /^Newer roof. Red/).click();
  await button(page, 'Delete this event').click();
  await button(page, 'Delete').click();
  // Deleted by Anna, the event has to leave Bo's page as well as her own.
  await expect(button(bo, /^Newer roof. Red/)).toHaveCount(0);
  await expect(button(page, /^Newer roof. Red/)).toHaveCount(0);
  await bo.close();
});

test('a folder that is there already takes the event for which its name is typed', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  for (const title of ['Boiler', 'Garden']) await makeFolder(server, anna, home, title);
  await openTimeline(page, anna);
  const tagByTyping = async (title: string) => {
    await button(page, /^Tagged/).click();
    await field(page, 'Search or create tag').fill(title);
    await field(page, 'Search or create tag').press('Enter');
    await leaveEditor(page);
  };
  // Gives undefined until the event is stored, so that the poll goes on.
  const folder = async () => (await storedEvents(server, anna, home))[0]?.cardTitle;

  await button(page, 'Add').click();
  await field(page, 'Title').fill('New pump');
  await button(page, /^Date/).click();
  await turnYears(page, 'PageDown', 1);
  // Typed in lower case but stored as "Boiler": the folder that exists was taken, and no new one
  // was made under the typed name.
  await tagByTyping('boiler');
  await expect.poll(folder).toBe('Boiler');

  await button(page, /^New pump/).click();
  // Now the event has a folder already, and the newly typed one must replace it.
  await tagByTyping('garden');
  await expect.poll(folder).toBe('Garden');
});

test('an event just after midnight is on the same day, and in the same year, for somebody who is a day behind', async ({
  browser,
  server,
}) => {
  const [anna, bo] = [await makePerson(server, 'Anna'), await makePerson(server, 'Bo')];
  const home = await makeHome(server, anna, 'Birch Road 12');
  await addMember(server, anna, home, bo);
  const openIn = async (timezoneId: string, person: Person) => {
    // The time zone belongs to a context, so both people need one of their own.
    const page = await (await browser.newContext({ baseURL: server.url, timezoneId })).newPage();
    // The clock is set before the app loads, so the app starts at this time. The moment is 00:30
    // on 1 January 2027 in Stockholm and 18:30 on 31 December 2026 in New York.
    await page.clock.install({ time: '2027-01-01T00:30:00+01:00' });
    await openTimeline(page, person);
    return page;
  };
  const [stockholm, newYork] = [await openIn('Europe/Stockholm', anna), await openIn('America/New_York', bo)];

  await button(stockholm, 'Add').click();
  await field(stockholm, 'Title').fill('Fireworks');
  await button(stockholm, /^Date/).click();
  // Chooses a date that is exact to the day instead of a coarser one.
  await stockholm.getByRole('radio', { name: 'Date' }).click();
  await button(stockholm, 'Done').click();
  await leaveEditor(stockholm);
  for (const page of [stockholm, newYork])
    await expect(button(page, /^Fireworks/)).toContainText('1 Jan 2027');
  await button(newYork, /^Fireworks/).click();
  // For Bo it is still 31 December, so the event is a day ahead, although both pages give it the
  // same date.
  await expect(newYork.getByText('This will take place in 1 day')).toBeVisible();
  for (const page of [stockholm, newYork]) await page.context().close();
});

test('forty years are filtered and scrolled, and stay when the server is gone', async ({ page, server }) => {
  // Timers that run before could not be ended after the clock is set.
  await page.clock.install();
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Boiler');
  // Event 0 lies in the next year and Event 39 in the year 38 years ago. The categories repeat
  // every four: Event 0 is a renovation, Event 3 an insurance.
  for (let age = 0; age < 40; age++) {
    const payload = {
      eventTitle: `Event ${age}`,
      startDate: new Date(THIS_YEAR + 1 - age, 0, 1).toISOString(),
      timeGranularity: 'year',
      eventTypes: [CATEGORIES[age % CATEGORIES.length]],
    };
    await makeItem(server, anna, { home, type: 'timeline', payload });
  }
  await openTimeline(page, anna);

  await button(page, 'Category: Renovation').first().click();
  await choice(page, /^Important/).click();
  await button(page, 'Done').click();
  await expect(button(page, 'Category: Renovation, Important')).toBeVisible();

  await button(page, 'Filter').click();
  // With everything selected this clears the choice, so that only insurance is left after the next
  // press. Event 3 then stays and Event 0 goes.
  await choice(page, /^Select All/).click();
  await choice(page, /^Insurance/).click();
  await button(page, 'Done').click();
  // The space after the number keeps Event 30 to Event 39 from matching.
  await expect(button(page, /^Event 3 /)).toBeVisible();
  await expect(button(page, /^Event 0 /)).toHaveCount(0);
  await button(page, '-4').click();
  await choice(page, /^Select All/).click();
  await button(page, 'Done').click();

  // The wheel scrolls what lies under the pointer, so the pointer is first put over the timeline.
  await heading(page, String(THIS_YEAR + 1)).hover();
  // One turn of the wheel may not reach the end. The short timeout lets a miss fail soon, and
  // `toPass` then scrolls again.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(button(page, 'House built')).toBeInViewport({ timeout: 500 });
  }).toPass();
  // Far out of sight, the event is no longer in the page at all.
  await expect(button(page, /^Event 0 /)).toHaveCount(0);

  await tab(page, 'Folders').click();
  await button(page, 'Boiler').waitFor();
  await page.goto('/?addEvent');
  // The keys are sent one by one, as a person types, so that the folder is suggested for "Boi".
  // Pressing it completes the word, adds a space and keeps the focus in the field.
  await field(page, 'Title').pressSequentially('Serviced the Boi');
  await button(page, 'Boiler').click();
  await expect(field(page, 'Title')).toHaveValue('Serviced the Boiler ');
  await expect(field(page, 'Title')).toBeFocused();
  await button(page, /^Date/).click();
  await turnYears(page, 'ArrowDown', 1);
  // The server goes while the editor is open, so leaving it cannot save. The text must survive
  // until it is opened again or discarded.
  await server.kill();
  await leaveEditor(page);
  await expect(page.getByText('Not saved')).toBeVisible();
  await button(page, 'Open again').click();
  await expect(field(page, 'Title')).toHaveValue('Serviced the Boiler ');
  await leaveEditor(page);
  await button(page, 'Discard').click();
  await expect(button(page, /^Event 0 /)).toBeVisible();

  // Puts the page's clock two minutes on without firing its timers. Coming back to the tab then
  // has to tell that the server is gone and still show the events.
  await page.clock.setSystemTime(Date.now() + 120_000);
  await tab(page, 'Files').click();
  await tab(page, 'Timeline').click();
  await expect(page.getByRole('alert')).toContainText('cannot be reached');
  await expect(button(page, /^Event 0 /)).toBeVisible();
  await server.start();
  // The notice has to go by itself once the server is back, without a reload.
  await expect(page.getByRole('alert')).toHaveCount(0);

  await button(page, /^Event 0 /).click();
  await field(page, 'Title').fill('Sweep');
  await server.kill();
  await leaveEditor(page);
  await button(page, 'Open again').click();
  // This time the server is back before the editor is left again, so the same text is saved
  // instead of discarded.
  await server.start();
  await leaveEditor(page);
  await expect(button(page, /^Sweep /)).toBeVisible();
});
