/*
 * Checks the long lists, the page turner and the folding box, above all what they do while hidden.
 * The tests press the gallery's own buttons, let the layout settle, and then compare positions or
 * count mounted cells. Positions are only worth comparing after `settle`, since a list may still
 * be moving or mounting cells before it.
 */
import { expect, type Page } from '@playwright/test';
import { button } from '../steps';
import { DESKTOP, openPage, test } from './fixtures';
import { centreOf, dragByTouch } from './gestures';

/**
 * An upper bound far below 5,000, not the number expected.
 */
const MOST_MOUNTED = 100;

const press = (page: Page, name: string) => button(page, name).click();
const item = (page: Page, number: number) => button(page, `Item ${number}`);
const mounted = (page: Page) => page.getByTestId('cell').count();

/** Layout events come a frame and a task after their cause, and what they cause takes as long again. */
const settle = (page: Page) =>
  page.evaluate(async () => {
    for (let frame = 0; frame < 6; frame++) await new Promise(requestAnimationFrame);
  });

/** Where each mounted cell lies in the list's content, by its label. */
const places = (page: Page) =>
  page.getByTestId('list').evaluate((list) => {
    // Adding `scrollTop` makes a place independent of scrolling: a cell seen at 100 when the list
    // is scrolled by 700 lies at 800, and still does after the next scroll.
    const cells = [...list.querySelectorAll('[data-testid=cell]')].map((cell) => {
      const { x, y } = cell.getBoundingClientRect();
      return [cell.ariaLabel, `${Math.round(x)}, ${Math.round(y + list.scrollTop)}`];
    });
    return Object.fromEntries(cells) as Record<string, string>;
  });

for (const name of ['masonry', 'sectionedList']) {
  test(`${name}: of 5,000 cells few are mounted, and it keeps its place while it is hidden`, async ({
    page,
  }) => {
    await openPage(page, name);
    await press(page, 'To 3000');
    await expect(item(page, 3000)).toBeInViewport();
    await settle(page);
    // Taken only when the list is at rest, for it is compared exactly, in viewport pixels, after
    // the list was hidden and shown.
    const place = await item(page, 3000).boundingBox();

    await press(page, 'Hide');
    await settle(page);
    expect(await mounted(page)).toBeLessThan(MOST_MOUNTED);

    await press(page, 'Show');
    await settle(page);
    expect(await mounted(page)).toBeLessThan(MOST_MOUNTED);
    expect(await item(page, 3000).boundingBox()).toEqual(place);
  });

  test(`${name}: mounted on a hidden screen, it goes to an item when it is shown`, async ({ page }) => {
    // `openPage` takes no hash, so the address is written out here.
    await page.goto(`/?page=${name}&language=en#hidden`);
    // The list has no size to scroll in yet; the wish has to be kept until "Show".
    await press(page, 'To 3000');
    await settle(page);
    expect(await mounted(page)).toBeLessThan(MOST_MOUNTED);

    await press(page, 'Show');
    await expect(item(page, 3000)).toBeInViewport();
  });
}

test('after a change on a hidden screen, the columns stand still while they are scrolled back', async ({
  page,
}) => {
  await openPage(page, 'masonry');
  const scrollBy = async (top: number) => {
    await page.getByTestId('list').evaluate((list, top) => list.scrollBy({ top }), top);
    await settle(page);
  };
  // Goes 4,200 pixels down, and the loop below comes back by the same steps.
  for (let step = 0; step < 6; step++) await scrollBy(700);

  await press(page, 'Hide');
  await press(page, 'Remove the first');
  await settle(page);
  expect(await mounted(page)).toBeLessThan(MOST_MOUNTED);
  await press(page, 'Show');
  await settle(page);

  const seen = await places(page);
  for (let step = 0; step < 6; step++) {
    await scrollBy(-700);
    const now = await places(page);
    // The new places are laid over the known ones. A known cell that has moved overwrites its old
    // place and no longer matches `seen`; a cell that is mounted for the first time is an extra
    // key, which `toMatchObject` ignores; one no longer mounted keeps its old place.
    expect({ ...seen, ...now }).toMatchObject(seen);
    Object.assign(seen, now);
  }
  // Item 1 was removed, so item 2 is now at the top.
  await expect(item(page, 2)).toBeInViewport();
});

const expectPicture = async (page: Page, number: number) => {
  await expect(page.getByText(`Of a given height, on ${number}`)).toBeAttached();
  // A ratio of 1 asks for the whole picture, so a page stuck halfway through a turn fails.
  await expect(page.getByText(`Picture ${number}`, { exact: true })).toBeInViewport({ ratio: 1 });
};

test('a finger turns the pages unless they are held, and a page chosen while hidden is shown', async ({
  page,
}) => {
  await openPage(page, 'carousel');
  await expectPicture(page, 3);
  const { x, y } = await centreOf(page.getByTestId('carousel'));
  // A stroke of 240 pixels to the left, 80 above the centre.
  const swipe = () =>
    dragByTouch(page, [
      [
        { x: x + 120, y: y - 80 },
        { x: x - 120, y: y - 80 },
      ],
    ]);

  await swipe();
  await expectPicture(page, 4);
  await press(page, 'Hold');
  await swipe();
  await expectPicture(page, 4);

  await press(page, 'Hide');
  await press(page, 'To the last');
  await press(page, 'Show');
  await expectPicture(page, 12);
});

test('a folded box takes no room, and opens to the height that its content has by then', async ({ page }) => {
  await openPage(page, 'carousel');
  // Without a box the answer is NaN, which is neither less nor greater than anything, so a missing
  // text cannot pass either comparison below.
  const end = async () => (await page.getByText('Below the box').boundingBox())?.y ?? Number.NaN;
  const open = await end();

  await press(page, 'Fold');
  await expect.poll(end).toBeLessThan(open - 100);
  await press(page, 'More text');
  await press(page, 'Unfold');
  // The text grew while the box was folded, so returning to the old height would not be enough.
  await expect.poll(end).toBeGreaterThan(open);
});

test.describe('at a desk', () => {
  test.use(DESKTOP);

  test('buttons and arrow keys turn the pages, but a field keeps its keys', async ({ page }) => {
    await openPage(page, 'carousel');
    await button(page, 'Next page').first().click();
    await expectPicture(page, 4);
    // From page 4, three to the right and one to the left: 4 + 3 - 1 = 6.
    for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft']) await page.keyboard.press(key);
    await expectPicture(page, 6);

    await page.keyboard.press('Tab');
    await expect(page.getByLabel('Caption 6')).toBeFocused();
    // The focus is in the caption, so this moves the cursor there and the page stays 6, also when
    // the window becomes narrower.
    await page.keyboard.press('ArrowLeft');
    await page.setViewportSize({ width: 400, height: 900 });
    await settle(page);
    await expectPicture(page, 6);
  });

  test('the Tab key goes through the cells in their order, also after the list has reused them', async ({
    page,
  }) => {
    await openPage(page, 'masonry');
    await press(page, 'To 3000');
    await item(page, 3000).click();
    // From 2999 down to 2971, so 29 cells are passed, enough for the list to mount others on the
    // way. Waiting after each lets it do so before the next key.
    for (let number = 2999; number > 2970; number--) {
      await page.keyboard.press('Shift+Tab');
      await expect(item(page, number)).toBeFocused();
      await settle(page);
    }
  });
});
