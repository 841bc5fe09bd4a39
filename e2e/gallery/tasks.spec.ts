/*
 * Types tasks into lists and checks that the title field keeps or regains the focus while tags,
 * lists and warnings come between. The same tests run by touch and by mouse, and press picks the
 * gesture that fits. Text is mostly typed through the keyboard without naming a field, so it
 * arrives only if the focus is where it should be.
 */
import { expect, type Page } from '@playwright/test';
import { button } from '../steps';
import { DESKTOP, openPage, test } from './fixtures';

const task = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const field = (page: Page) => page.getByRole('textbox', { name: 'Title' });

for (const [device, options] of [
  ['by touch', {}],
  ['by mouse', DESKTOP],
] as const) {
  test.describe(device, () => {
    test.use(options);
    // tap() fails in a context without touch, so the mouse runs have to click.
    const press = (target: ReturnType<typeof button>) =>
      device === 'by touch' ? target.tap() : target.click();

    test('rows are typed one after the other, and a tag that is offered leaves the focus in the field', async ({
      page,
    }) => {
      await openPage(page, 'taskRows');
      await press(button(page, 'New row'));
      await expect(field(page)).toBeFocused();
      await page.keyboard.type('Sweep the gar');
      // The tag takes the place of the half-typed 'gar' and adds a space: 'floor' is typed without
      // one, yet the title becomes 'Sweep the Garage floor'.
      await press(page.getByTestId('TagsAutoComplete').getByText('Garage'));
      await page.keyboard.type('floor');
      await page.keyboard.press('Enter');

      // Enter saves the row and opens the next one, so there is again exactly one field.
      await expect(field(page)).toHaveCount(1);
      await expect(field(page)).toBeFocused();
      const typed = page.getByTestId('TaskListRow').filter({ has: task(page, 'Sweep the Garage floor') });
      await expect(typed.getByRole('button', { name: 'Garage', exact: true })).toBeVisible();
      // In an empty row Enter ends the typing instead of saving a task.
      await page.keyboard.press('Enter');
      await expect(field(page)).toHaveCount(0);
    });

    test('tags are offered at the word that is typed, in a row and in its editor', async ({ page }) => {
      const chipTitle = page.getByTestId('TagsAutoComplete').getByText('Garage');
      /** How far right of the text's beginning the offered title stands. */
      const indent = async () =>
        ((await chipTitle.boundingBox())?.x ?? 0) - ((await field(page).last().boundingBox())?.x ?? 0);
      // fill replaces the whole title, and last() picks the editor's field should the row's be
      // there as well. The 15 pixels of tolerance absorb small differences in how wide the letters
      // are drawn.
      const expectIndent = async (typed: string, expected: number) => {
        await field(page).last().fill(typed);
        await expect.poll(async () => Math.abs((await indent()) - expected)).toBeLessThan(15);
      };

      await openPage(page, 'taskRows');
      await press(button(page, 'New row'));
      await expectIndent('gar', 0);
      // The word now starts behind 'Sweep the ', about 82 pixels in. In the editor below, the same
      // beginning takes about 100.
      await expectIndent('Sweep the gar', 82);
      await press(button(page, 'Open Sweep the gar'));
      await press(page.getByTestId('EditTaskScreen').getByRole('button', { name: 'Sweep the gar' }));
      await expectIndent('Sweep the gara', 100);
    });

    test('the warning of an emptied title leads back into its field', async ({ page }) => {
      await openPage(page, 'taskRows');
      await press(button(page, 'Wash the windows'));
      // Nothing is selected and the caret stands at the end, so the mark is added to the title
      // instead of replacing it.
      await page.keyboard.type('!');
      await expect(field(page)).toHaveValue('Wash the windows!');
      await field(page).fill('');
      await page.keyboard.press('Enter');
      await press(button(page, 'Cancel'));
      await expect(field(page)).toBeFocused();
    });

    test("a folder's new task keeps its field while it is given a list, and Cancel saves nothing", async ({
      page,
    }) => {
      await openPage(page, 'folderTasks');
      await press(button(page, 'Add'));
      await page.keyboard.type('Buy a ');
      await press(field(page));
      await press(button(page, 'List, Unsorted Tasks'));
      await press(page.getByRole('radio', { name: 'Shopping' }));
      await expect(page.getByRole('radio')).toHaveCount(0);
      await expect(button(page, 'List, Shopping')).toBeVisible();
      // The field is not pressed again after the list was chosen. 'sieve' completes 'Buy a ' only
      // if both focus and caret were kept.
      await page.keyboard.type('sieve');
      await page.keyboard.press('Enter');
      await expect(task(page, 'Buy a sieve')).toBeVisible();

      await page.keyboard.type('Never mind');
      await press(button(page, 'Cancel'));
      // 'Buy a sieve' is among the four; 'Never mind' would make a fifth.
      await expect(page.getByRole('checkbox')).toHaveCount(4);
      await press(button(page, 'Shopping'));
      await expect(page.getByTestId('result')).toContainText('"tasksList":"shopping"');
    });
  });
}
