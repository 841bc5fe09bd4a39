/*
 * Walks by keyboard from a tile into its film and the film's menu and back out again, checking
 * that each Escape closes only the topmost layer and that the focus returns to the tile.
 */
import { expect } from '../fixtures';
import { openPage, test } from './fixtures';

test('by keyboard a tile opens its film, Escape closes the menu and then the film, and the tile is back', async ({
  page,
}) => {
  await openPage(page, 'tiles');
  const tile = page.getByTestId('YoutubeSquarePlate#youtube').first();
  const [back, menu] = [
    page.getByTestId('YouTubePionOverlay.BackButton'),
    page.getByLabel('Menu', { exact: true }),
  ];
  await tile.press('Enter');
  await menu.press('Enter');
  await expect(page.getByText('Permanently delete')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Permanently delete')).toBeHidden();
  // The film must outlast the first Escape; the second one is meant for it.
  await expect(back).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(back).toHaveCount(0);
  await expect(tile).toBeFocused();
});
