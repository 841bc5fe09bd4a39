/*
 * Tests the task editor, from changes made in one visit to tasks begun before the server has
 * answered or while it is down. openSpring prepares two lists, signs in and opens Spring; the
 * other helpers act inside the editor and each wait for the visible result, so they can be called
 * one after another. The outcome is mostly read from the server by polling, since saving goes on
 * after the editor has closed. The last test is about layout instead: it takes a browser feature
 * away and measures the height of the fields in lines.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makeFolder, makeHome, makePerson, makeTaskList, readTasks } from './seed';
import { button, holdAnswer, signIn, tab } from './steps';

const editor = (page: Page) => page.getByTestId('EditTaskScreen');
/** More follows its title. */
const row = (page: Page, title: string) =>
  editor(page).getByRole('button', { name: new RegExp(`^${title}`) });
const description = (page: Page) => editor(page).getByRole('textbox', { name: 'Description' });

/**
 * Gives the two lists and a function that reads the tasks anew at each call, so it can be handed
 * to a poll as it is.
 */
async function openSpring(page: Page, server: HomeServer) {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  await makeFolder(server, anna, home, 'Veranda');
  const spring = await makeTaskList(server, anna, home, { title: 'Spring', tasks: ['Paint', 'Sweep'] });
  const summer = await makeTaskList(server, anna, home, { title: 'Summer' });
  await signIn(page, anna);
  // Tags are offered from the folders that the device has seen.
  await tab(page, 'Folders').click();
  // The folder must have appeared before the tab is left, or "Veranda" might not be offered as a
  // tag later.
  await expect(page.getByText('Veranda')).toBeVisible();
  await tab(page, 'Tasks').click();
  await button(page, /^Spring/).click();
  await expect(button(page, 'Open Paint')).toBeVisible();
  return { spring, summer, tasks: () => readTasks(server, anna, home) };
}

async function moveTo(page: Page, list: string) {
  await row(page, 'List').click();
  await page.getByRole('radio', { name: list }).click();
  // The row naming the new list is the sign that the choice has reached the editor.
  await expect(row(page, 'List')).toContainText(list);
}

async function addNewTag(page: Page, title: string) {
  await row(page, 'Tagged').click();
  await page.getByRole('textbox', { name: 'Search or create tag' }).fill(title);
  await button(page, 'Create').click();
  // Several screens may have a back button at once; the last in the document is the one taken
  // here.
  await page.getByTestId('common.BackButton').last().click();
  await expect(row(page, title)).toBeVisible();
}

async function leave(page: Page) {
  await row(page, 'Tasks').click();
  await expect(editor(page)).toHaveCount(0);
}

/**
 * Typing goes to what has the focus, so the new row must have it first. With an empty title
 * nothing is typed and the row stays blank, still named by its placeholder.
 */
async function startRow(page: Page, title: string) {
  await button(page, 'Add new task').click();
  await expect(page.getByPlaceholder('Write new task')).toBeFocused();
  await page.keyboard.type(title);
}

test('a task gets a date, a reminder, tags and another list in one visit, and another is deleted', async ({
  page,
  server,
}) => {
  const { summer, tasks } = await openSpring(page, server);
  await button(page, 'Open Paint').click();
  // Typed key by key so that suggestions come up for "ver". Choosing "Veranda" replaces those
  // letters and adds a space: "All of the ver" becomes "All of the Veranda ", and "railing"
  // follows directly. The choice also tags the task, which is why Veranda is among its cards at
  // the end.
  await description(page).pressSequentially('All of the ver');
  await page.getByTestId('TagsAutoComplete').getByText('Veranda').first().click();
  await page.keyboard.type('railing\nTwo coats');
  await addNewTag(page, 'Brushes');

  await row(page, 'Due date').click();
  // One press adds a year to the date offered, which is the year the check at the end looks for.
  await page.getByRole('spinbutton', { name: 'Year' }).press('ArrowUp');
  await button(page, 'Done').click();
  await expect(editor(page).getByText(/^Due in/)).toBeVisible();
  await row(page, 'Reminder').click();
  await page.getByRole('radio', { name: 'One week before' }).click();
  // Both close the sheet of lists, and leave the editor with its changes.
  for (const close of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await row(page, 'List').click();
    await expect(page.getByRole('radio', { name: 'Summer' })).toBeVisible();
    await close();
    await expect(page.getByRole('radio', { name: 'Summer' })).toHaveCount(0);
  }
  await moveTo(page, 'Summer');
  // Choosing a list closes the sheet without a further press.
  await expect(page.getByRole('radio', { name: 'Summer' })).toHaveCount(0);
  await page.goBack();
  await expect(editor(page)).toHaveCount(0);

  await button(page, 'Open Sweep').click();
  await row(page, 'Delete this task').click();
  // Spring is empty now: Paint has moved to Summer and Sweep is deleted.
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  // The array must match in length too, so this also proves that Sweep is gone from the server.
  await expect.poll(tasks).toMatchObject([
    {
      title: 'Paint',
      description: 'All of the Veranda railing\nTwo coats',
      cards: ['Veranda', 'Brushes'],
      dueDate: expect.stringContaining(`${new Date().getFullYear() + 1}-`),
      reminder: 'week',
      tasksList: summer,
    },
  ]);
});

for (const answered of ['while it is edited', 'after it was edited']) {
  test(`a new task is made once when the server answers ${answered}`, async ({ page, server }) => {
    const { summer, tasks } = await openSpring(page, server);
    // Set before the row is typed, as that may already send the task. The bracket keeps longer
    // operation names that begin the same way from matching.
    const { done } = await holdAnswer(page, 'CreateCrow(');

    await startRow(page, 'Rake');
    // The task can be opened although the app has not yet heard that the server made it.
    await button(page, 'Open Rake').click();
    await description(page).fill('Under the birch');
    await moveTo(page, 'Summer');
    // From here on the server has the task. The two cases differ only in whether the app learns
    // this before or after the editor is left.
    const answer = await done;
    if (answered === 'while it is edited') await answer();
    await leave(page);
    if (answered === 'after it was edited') await answer();

    // A second "Rake" would make the array longer and fail the match. The description and list
    // must have reached the same task that was created.
    await expect
      .poll(tasks)
      .toMatchObject([
        { title: 'Paint' },
        { title: 'Rake', description: 'Under the birch', tasksList: summer },
        { title: 'Sweep' },
      ]);
  });
}

test('a task that is written in the editor while offline reaches the server after a restart', async ({
  page,
  server,
}) => {
  const { summer, tasks } = await openSpring(page, server);
  await server.kill();

  await startRow(page, '');
  // A task without a title goes by the placeholder of its row.
  await button(page, 'Open Write new task').click();
  await expect(editor(page).getByRole('textbox', { name: 'Title' })).toBeFocused();
  await page.keyboard.type('Mow');
  await editor(page).getByRole('checkbox').click();
  await description(page).fill('Not too short');
  await addNewTag(page, 'Lawn');
  await moveTo(page, 'Summer');
  await leave(page);

  await server.start();
  // The reload clears what the page had in memory, so the task can reach the server only from what
  // was stored on the device.
  await page.reload();
  // Title, description, tick and list all arrive. The cards are expected to be empty, although the
  // tag "Lawn" was added in the editor while the server was down.
  await expect
    .poll(tasks)
    .toMatchObject([
      { title: 'Mow', description: 'Not too short', done: true, cards: [], tasksList: summer },
      { title: 'Paint' },
      { title: 'Sweep' },
    ]);
});

/** As in iOS before 26.2. */
function forgetFieldSizing() {
  const supports = CSS.supports as (...names: string[]) => boolean;
  // Only the form with property and value as two arguments is answered with no; other questions go
  // to the real function, which needs CSS as its "this".
  CSS.supports = (...names: string[]) => names[0] !== 'field-sizing' && supports.apply(CSS, names);
  // An init script runs before the document is parsed, when there may be no head to add to. The
  // rule has to override the app's own styles, or the browser would go on sizing the fields.
  addEventListener('DOMContentLoaded', () => {
    const style = document.createElement('style');
    style.textContent = 'input, textarea { field-sizing: fixed !important }';
    document.head.append(style);
  });
}

/**
 * The inner height includes the padding, so that is taken off first, with the bottom assumed equal
 * to the top. With 64 pixels, a padding of 8 and lines of 24 it gives (64 - 16) / 24 = 2. The line
 * height must be set in pixels or computed to them, as "normal" would give NaN.
 */
const lines = (field: Locator) =>
  field.evaluate((area) => {
    const { lineHeight, paddingTop } = getComputedStyle(area);
    return (area.clientHeight - 2 * Number.parseFloat(paddingTop)) / Number.parseFloat(lineHeight);
  });

test('a field is as high as its text where the browser does not see to that', async ({ page, server }) => {
  // Takes effect from the next page load on, so it must come before openSpring, which opens the
  // app.
  await page.addInitScript(forgetFieldSizing);
  await openSpring(page, server);
  await startRow(page, '');
  const title = page.getByRole('textbox', { name: 'Title' });
  expect(await lines(title)).toBe(1);
  await page.keyboard.type('Oil the veranda and its railing before the summer');
  expect(await lines(title)).toBe(2);
  await page.setViewportSize({ width: 250, height: 844 });
  // Polled, because the app may respond to the new width a moment later. The same text now wraps
  // to three lines instead of two.
  await expect.poll(() => lines(title)).toBe(3);
  await title.fill('Oil');
  // The field must shrink as well as grow.
  expect(await lines(title)).toBe(1);

  await button(page, 'Open Oil').click();
  await description(page).fill('One\nTwo\nThree');
  await leave(page);
  await button(page, 'Open Oil').click();
  // Opened anew, the field must fit text that was there from the start and not typed into it.
  expect(await lines(description(page))).toBe(3);
});
