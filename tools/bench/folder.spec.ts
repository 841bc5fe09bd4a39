import { test } from '../../e2e/fixtures';
import { tab } from '../../e2e/steps';
import { compareOpenings, folderOf, timeOpening } from './openings';

/** The folder is timed in an app that has just started: from the press until its first item is painted. */
const [FEW, MANY] = [20, 500];
const KINDS = ['note', 'url', 'photo', 'timeline', 'brand', 'youtube', 'typePlate'];

test(`a folder of ${MANY} items opens like one of ${FEW}`, async ({ server, browser }) => {
  await compareOpenings('a folder', [FEW, MANY], {
    server,
    browser,
    fill: folderOf((place) => ({
      type: KINDS[place % KINDS.length] as string,
      payload: {
        title: `Item ${place}`,
        content: 'What is worth knowing.',
        url: 'a.example',
        brand: 'Slate',
      },
    })),
    open: async (page) => {
      await tab(page, 'Folders').click();
      const folder = page.getByText('Boiler', { exact: true }).first();
      return folder.evaluate(timeOpening, { list: 'PionList', text: 'Item 0' });
    },
  });
});
