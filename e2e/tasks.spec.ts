/*
 * Drives the task lists of a home through the browser and checks the result on the page and in
 * what `readTaskLists` finds on the server. A test first seeds its people, homes and lists, then
 * signs in and works through short helpers that find controls by their accessible names. Since a
 * press resolves before its effect has reached the server, stored state is mostly polled, and read
 * once only where an earlier wait has settled it. Several tests keep a second person, a second
 * window or a cut connection beside the first page, and there the order of the steps is what is
 * tested.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { centreOf, dragByMouse, dragByTouch } from './gallery/gestures';
import type { HomeServer } from './homeServer';
import { addMember, makeHome, makePerson, makeTask, makeTaskList, readTaskLists } from './seed';
import { button, doubleTap, heading, holdAnswer, loseAnswer, signIn, tab } from './steps';

const HOME = 'Birch Road 12';
const HOLD = { holdFor: 400 };

/** A row of the overview, or an option of a menu: more follows its title. */
const row = (page: Page, title: string) => button(page, new RegExp(`^${title}`));
/**
 * `exact` keeps a title from also matching a longer one that contains it, such as "Box 1" and "Box
 * 10".
 */
const check = (page: Page, title: string) => page.getByRole('checkbox', { name: title, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * Gives the titles in document order, so it also tells the order of the rows. It does not wait,
 * and in a long list it sees only the rows that are drawn at the moment; poll it unless something
 * before it has waited for the final state.
 */
const titles = (page: Page) =>
  page.getByRole('checkbox').evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')));

async function annaAtHome(server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  return { anna, home: await makeHome(server, anna, HOME) };
}

async function choose(page: Page, option: string) {
  await button(page, 'Menu').click();
  await row(page, option).click();
}

async function createList(page: Page, title: string) {
  await button(page, 'Create new list').click();
  // `keyboard.type` sends its keys to whatever has the focus, so the field must have it first. The
  // `\n` is typed as Enter and confirms the name.
  await expect(field(page, 'Name your list')).toBeFocused();
  await page.keyboard.type(`${title}\n`);
  await expect(heading(page, title)).toBeVisible();
}

/** Into the new row that is open, and into each that Return adds. The last stays empty, and is given up. */
async function typeTasks(page: Page, ...tasks: string[]) {
  for (const title of tasks) {
    // The row in focus must be empty before the next title is typed. Without this wait the keys
    // could still go into the previous row and join two titles into one.
    await expect(page.getByPlaceholder('Write new task').and(page.locator(':focus'))).toHaveValue('');
    await page.keyboard.type(`${title}\n`);
    await expect(button(page, title)).toBeVisible();
  }
  await button(page, 'Cancel').click();
}

test('Anna makes a list, Bo works on it, and a stranger ticks a task through its link', async ({
  page,
  context,
  browser,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  const bo = await makePerson(server, 'Bo');
  await addMember(server, anna, home, bo);
  await signIn(page, anna);
  await tab(page, 'Tasks').click();

  await createList(page, 'Garden');
  await choose(page, 'Colour');
  await button(page, 'Colour 6').click();
  // A new list may have drawn this very colour.
  await button(page, /^(Done|Cancel)$/).click();
  await choose(page, 'Icon');
  await expect(tab(page, 'Tasks')).toBeHidden();
  // "solros" is Swedish for sunflower, so the search has to match a word other than the label on
  // the button.
  await field(page, 'Search').fill('solros');
  await button(page, 'sunflower').click();
  await button(page, 'Done').click();
  await choose(page, 'Description');
  await expect(field(page, 'Enter description')).toBeFocused();
  await page.keyboard.type('Before May\n');

  await button(page, 'Add new task').click();
  await typeTasks(page, 'Rake', 'Sow', 'Water', 'Prune');
  // Both centres are measured before the drag, because rows shift while one is carried. The finger
  // lets go 5 px above the middle of "Rake", so "Water" lands before it: Rake, Sow, Water, Prune
  // becomes Water, Rake, Sow, Prune.
  const [water, rake] = [await centreOf(button(page, 'Water')), await centreOf(button(page, 'Rake'))];
  await dragByTouch(page, [[water, { ...rake, y: rake.y - 5 }]], HOLD);
  await expect.poll(() => titles(page)).toEqual(['Water', 'Rake', 'Sow', 'Prune']);
  await page.goBack();
  await expect(row(page, 'Garden')).toContainText('4');
  // One stored list has to hold the outcome of the three menu options as well as the order after
  // the drag. "Colour 6" is kept as its hex value.
  await expect
    .poll(() => readTaskLists(server, anna))
    .toMatchObject([
      {
        title: 'Garden',
        color: '#02774E',
        icon: '🌻',
        description: 'Before May',
        tasks: ['Water', 'Rake', 'Sow', 'Prune'],
      },
    ]);

  // `browser.newPage` makes a context of its own, so Bo's session stays apart from Anna's. It has
  // no touch, and this half of the story is done with the mouse.
  const desk = await browser.newPage({ viewport: { width: 1440, height: 900 }, hasTouch: false });
  await signIn(desk, bo, server.url);
  await tab(desk, 'Tasks').click();
  await row(desk, 'Garden').click();
  await check(desk, 'Rake').click();
  await expect(desk.getByText('1 of 4 ✓')).toBeVisible();
  // The ticked "Rake" has gone below the open tasks, so the places are measured only after the
  // tick has shown. "Water", dropped 5 px under the middle of "Prune", becomes the last open task:
  // Sow, Prune, Water, and then Rake.
  const [first, last] = [await centreOf(button(desk, 'Water')), await centreOf(button(desk, 'Prune'))];
  await dragByMouse(desk, first, { ...last, y: last.y + 5 }, HOLD);
  await expect.poll(() => titles(desk)).toEqual(['Sow', 'Prune', 'Water', 'Rake']);
  await tab(desk, 'Folders').click();
  // `readTaskLists` puts "✓ " before the title of a ticked task.
  await expect
    .poll(() => readTaskLists(server, bo))
    .toMatchObject([{ tasks: ['Sow', 'Prune', 'Water', '✓ Rake'] }]);

  // Without these permissions the page could not read back the link that it has copied.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await row(page, 'Garden').click();
  await choose(page, 'Share');
  await button(page, 'Ok').click();
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  // The copy may come a little after the press, so the clipboard is polled until it holds an
  // address of this server.
  await expect.poll(copied).toContain(server.url);
  const stranger = await browser.newPage();
  await stranger.goto(await copied());
  // Only the first matching request goes to `loseAnswer`; later ones pass as usual. The move must
  // still count once: Sow, Prune, Water, Rake becomes Prune, Sow, Water, Rake, whereas a move made
  // twice would put "Sow" behind "Water". No alert may show either.
  await stranger.route('**/public/tasks/*', loseAnswer, { times: 1 });
  await button(stranger, 'Move down: Sow').click();
  await expect.poll(() => titles(stranger)).toEqual(['Prune', 'Sow', 'Water', 'Rake']);
  await expect(stranger.getByRole('alert')).toHaveCount(0);
  await check(stranger, 'Sow').click();
  await expect(check(stranger, 'Sow')).toBeChecked();

  await tab(desk, 'Tasks').click();
  // The tab comes back to the list that Bo had open, so its rows are there without another press
  // in the overview.
  await expect(check(desk, 'Sow')).toBeChecked();
  // The option in the menu does not delete yet; a second button of the same name confirms it.
  await choose(page, 'Delete');
  await button(page, 'Delete').click();
  await expect(button(page, 'Create new list')).toBeVisible();
  await expect.poll(() => readTaskLists(server, bo)).toEqual([]);
  // Bo's window still had the deleted list open. Leaving the tab and coming back must bring him to
  // the overview, not to a list that no longer exists.
  await tab(desk, 'Folders').click();
  await tab(desk, 'Tasks').click();
  await expect(button(desk, 'Create new list')).toBeVisible();
  // Both pages were opened here from `browser` and not by the `page` fixture, so the test closes
  // them itself.
  await Promise.all([desk.close(), stranger.close()]);
});

test('perspectives gather the tasks of one home and of all, and a task is added to the home that is picked', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  const cottage = await makeHome(server, anna, 'The cottage');
  const garden = await makeTaskList(server, anna, home, { title: 'Garden', tasks: ['Sow'] });
  // A due date in 2020 is overdue on whatever day the test runs. "Rake" and "Drain the pipes" lie
  // in different homes, so "Overdue" holds one task for this home and 2 for both.
  await makeTask(server, anna, home, { title: 'Rake', crow_list_id: garden, due_date: '2020-05-04' });
  await makeTaskList(server, anna, cottage, { title: 'Boat' });
  await makeTask(server, anna, cottage, { title: 'Drain the pipes', due_date: '2020-10-01' });
  await signIn(page, anna);
  await tab(page, 'Tasks').click();

  await row(page, 'Overdue').click();
  await expect(heading(page, 'Garden')).toBeVisible();
  // A single read is enough, since the heading over the task has been waited for.
  expect(await titles(page)).toEqual(['Rake']);
  await button(page, 'Create new task').click();
  await expect(heading(page, 'Unsorted Tasks')).toBeVisible();
  await typeTasks(page, 'Oil the deck');
  // This changes which list is looked at and moves no task: "Oil the deck" is still among the
  // unsorted ones further down.
  await button(page, 'Change list').click();
  await page.getByRole('radio', { name: 'Garden' }).click();
  await expect(check(page, 'Sow')).toBeVisible();
  await button(page, 'Tasks').click();

  await page.getByRole('switch').click();
  await expect(row(page, 'Overdue')).toContainText('2');
  await row(page, 'All tasks').click();
  await expect(heading(page, 'The cottage')).toBeVisible();
  // The tasks come home by home, and within the first home the list goes before the unsorted task.
  // "Boat" is empty and adds no title.
  await expect.poll(() => titles(page)).toEqual(['Sow', 'Rake', 'Oil the deck', 'Drain the pipes']);
  // With both homes in view a new task has no obvious home, so one is picked before the row opens.
  await button(page, 'Create new task').click();
  await page.getByTestId(`ItemHome#${home}`).click();
  await typeTasks(page, 'Sweep');
  // "Drain the pipes" is unsorted too but belongs to the cottage, so its absence shows that the
  // picked home is the one now open. The switch for all homes is off again for the same reason.
  expect(await titles(page)).toEqual(['Oil the deck', 'Sweep']);
  await button(page, 'Tasks').click();
  await expect(page.getByRole('switch')).not.toBeChecked();

  await row(page, 'Garden').click();
  await choose(page, 'Move');
  await page.getByTestId(`ItemHome#${cottage}`).click();
  // The cottage also has "Boat", so the moved list is looked for among several. It must have taken
  // both of its tasks along.
  await expect
    .poll(() => readTaskLists(server, anna))
    .toContainEqual(expect.objectContaining({ home: { title: 'The cottage' }, tasks: ['Sow', 'Rake'] }));
});

test('in a long list a row is dragged out of sight of its place, and a new one is typed at the end', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  const tasks = Array.from({ length: 70 }, (_, index) => `Box ${index + 1}`);
  await makeTaskList(server, anna, home, { title: 'Moving', tasks });
  await signIn(page, anna);
  await tab(page, 'Tasks').click();
  await row(page, 'Moving').click();
  await button(page, 'Box 1').hover();
  // Of 70 rows fewer than 50 are in the page, so rows out of sight are not drawn. The drag below
  // therefore has to outlast the row in which it began.
  expect((await titles(page)).length).toBeLessThan(50);

  await page.mouse.down();
  // While a row is carried its text is there twice, in its place and under the pointer. Waiting
  // for the second tells that the drag has begun; moving earlier might not carry the row.
  await expect(page.getByText('Box 1', { exact: true })).toHaveCount(2);
  // The pointer then rests at this height, and the list must roll on by itself until the button at
  // its end is in view.
  await page.mouse.move(100, 780, { steps: 5 });
  await expect(button(page, 'Add new task')).toBeInViewport();
  await page.mouse.up();
  await button(page, 'Tasks').click();
  // "Box 1" goes from first to last and the others keep their order: Box 2 to Box 70, then Box 1.
  await expect
    .poll(() => readTaskLists(server, anna))
    .toMatchObject([{ tasks: [...tasks.slice(1), 'Box 1'] }]);

  await row(page, 'Moving').click();
  await expect(heading(page, 'Moving')).toBeVisible();
  await button(page, 'Menu').click();
  // The second press comes when the menu has gone, and must not open the task that lay under it.
  await doubleTap(row(page, 'Colour'));
  await button(page, 'Cancel').click();
  await button(page, 'Create new task').click();
  await typeTasks(page, 'Lamps', 'Rugs');
  // The new rows come after seventy others, so the list must have scrolled along with the typing.
  await expect(button(page, 'Rugs')).toBeInViewport();
});

test('a double tap ticks one task and not the next, which has come under the finger', async ({
  page,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  await makeTaskList(server, anna, home, { title: 'Garden', tasks: ['Rake', 'Sow', 'Water', 'Prune'] });
  await signIn(page, anna);
  await tab(page, 'Tasks').click();
  await row(page, 'Garden').click();

  // Once "Rake" is ticked it leaves, and "Sow" takes its place under the second tap. Had that tap
  // counted, the click that follows would untick "Sow" and the check after it would fail.
  await doubleTap(check(page, 'Rake'));
  await check(page, 'Sow').click();
  await expect(check(page, 'Sow')).toBeChecked();
  // What stays in its place is tapped as quickly as one likes.
  await button(page, 'Water').click();
  await button(page, 'Open Water').click();
  // Here both taps count: the first ticks "Water" and the second unticks it, which is why it is
  // stored without a mark.
  await doubleTap(page.getByTestId('EditTaskScreen').getByRole('checkbox'));
  await page.goBack();
  await check(page, 'Prune').click();
  // Sorting takes the order of the rows out of the comparison. "✓" sorts after the letters, so the
  // open task comes first.
  await expect
    .poll(async () => (await readTaskLists(server, anna))[0]?.tasks.sort())
    .toEqual(['Water', '✓ Prune', '✓ Rake', '✓ Sow']);
});

test('whoever looks at another window while typing finds the title saved, and types on', async ({
  page,
  context,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  await makeTaskList(server, anna, home, { title: 'Spring', tasks: ['Paint'] });
  // Gives undefined while there is no list, so that a poll goes on instead of throwing.
  const stored = async () => (await readTaskLists(server, anna))[0]?.tasks;
  await signIn(page, anna);
  await tab(page, 'Tasks').click();
  await row(page, 'Spring').click();
  await button(page, 'Paint').click();
  await expect(field(page, 'Title')).toBeFocused();
  await page.keyboard.type(' the ');

  // The runner has every page believe that it is in front.
  const browser = await context.newCDPSession(page);
  await browser.send('Emulation.setFocusEmulationEnabled', { enabled: false });
  // The new page takes the focus from the first. Enter has not been pressed, so losing the focus
  // alone must save the title, with its trailing space.
  await context.newPage();
  await expect.poll(stored).toEqual(['Paint the ']);
  await page.bringToFront();
  // Nothing is clicked before typing on, so the field must still have the focus and its caret at
  // the end. Had the title been trimmed on saving, this would give "Paint thedoor".
  await page.keyboard.type('door\n');
  await expect.poll(stored).toEqual(['Paint the door']);
});

test('a list that somebody deletes stays deleted beside a second window', async ({
  page,
  context,
  server,
}) => {
  const { anna, home } = await annaAtHome(server);
  await signIn(page, anna);
  const second = await context.newPage();
  // The second window shares the context and with it the sign-in of the first.
  await second.goto('/');
  await tab(second, 'Tasks').click();
  // The hold must be in place before the list is created, or the answer would already have passed.
  // When `done` resolves, the server has made the list but the window has not heard of it; calling
  // `answer` lets the reply through.
  const { done } = await holdAnswer(second, 'CreateCrowList');
  await createList(second, 'Garden');
  const answer = await done;
  // "Garden" is the only list at this point, so the first one is the right one to delete. "Spring"
  // is made after that.
  const { crowLists } = await server.ask('{ crowLists { id } }', {}, anna.token);
  await server.ask(`mutation { deleteCrowList(id: "${crowLists[0].id}") { id } }`, {}, anna.token);
  await makeTaskList(server, anna, home, { title: 'Spring' });

  await tab(page, 'Tasks').click();
  await row(page, 'Spring').click();
  await button(page, 'Add new task').click();
  await typeTasks(page, 'Paint');
  // If it hears of the deletion as it is left, the window also says that the list has gone.
  await second.addLocatorHandler(second.getByRole('alertdialog'), () => button(second, 'OK').click());
  // The late answer to the creation arrives when the list is long deleted, and must not bring it
  // back.
  await answer();
  await second.goBack();
  await tab(second, 'Folders').click();
  await tab(second, 'Tasks').click();
  await expect(row(second, 'Spring')).toBeVisible();
  await expect(row(second, 'Garden')).toHaveCount(0);
  expect(await readTaskLists(server, anna)).toMatchObject([{ title: 'Spring', tasks: ['Paint'] }]);
});

test('a list and its tasks that are made offline outlast Back and a reload, and reach the server once', async ({
  page,
  server,
}) => {
  const { anna } = await annaAtHome(server);
  await signIn(page, anna);
  await tab(page, 'Tasks').click();
  await expect(button(page, 'Create new list')).toBeVisible();
  // Only the API is cut off: a browser could not load the app again without its server.
  await page.route('**/*', (route) =>
    route.request().method() === 'POST' ? route.abort() : route.continue(),
  );

  await createList(page, 'Cellar');
  await button(page, 'Add new task').click();
  await typeTasks(page, 'Fuses', 'Torch');
  await check(page, 'Fuses').click();
  await button(page, 'Tasks').click();
  // A second list that is given up at once must leave the one that waits for the server as it was.
  await button(page, 'Create new list').click();
  await button(page, 'Cancel').click();
  await row(page, 'Cellar').click();
  await expect(check(page, 'Fuses')).toBeChecked();

  // The server has nothing yet, so after the reload the list and its tick can only come from what
  // the browser has kept.
  await page.reload();
  await expect(check(page, 'Fuses')).toBeChecked();
  await button(page, 'Tasks').click();
  await expect(page.getByRole('alert')).toContainText('cannot be reached');
  // Read once and not polled: the list must not have got through while the API was cut off.
  expect(await readTaskLists(server, anna)).toEqual([]);

  await expect(page.getByTestId('TaskRows')).toHaveCount(0);
  // With the block gone, loading the app again must be enough to send what has waited.
  await page.unrouteAll();
  await page.reload();
  // The outer array must match in length, so a list that was sent twice fails here. The order of
  // its tasks is left open.
  await expect
    .poll(() => readTaskLists(server, anna))
    .toMatchObject([{ title: 'Cellar', tasks: expect.arrayContaining(['✓ Fuses', 'Torch']) }]);
  await row(page, 'Cellar').click();
  await expect(page.getByText('1 of 2 ✓')).toBeVisible();
  // `arrayContaining` would let a doubled task pass, so the number is checked as well.
  expect((await readTaskLists(server, anna))[0]?.tasks).toHaveLength(2);
});
