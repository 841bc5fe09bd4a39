import { test } from '../../e2e/fixtures';
import { tab } from '../../e2e/steps';
import { compareOpenings, folderOf, timeOpening } from './openings';

/** The tab is timed in an app that has just started: from the press until the latest event is painted. */
const [FEW, MANY] = [20, 2000];
const YEARS = 40;
const YEAR_LENGTH = 365 * 86_400_000;
const CATEGORIES = ['renovation', 'itemPurchase', 'serviceReparation', 'insurance'];

test(`a timeline of ${MANY} events opens like one of ${FEW}`, async ({ server, browser }) => {
  await compareOpenings('the timeline', [FEW, MANY], {
    server,
    browser,
    fill: folderOf((place, count) => ({
      type: 'timeline',
      payload: {
        eventTitle: `Event ${place}`,
        description: 'What was done, and by whom.',
        startDate: new Date(Date.now() - (place / count) * YEARS * YEAR_LENGTH).toISOString(),
        timeGranularity: 'date',
        eventTypes: [CATEGORIES[place % CATEGORIES.length]],
      },
    })),
    open: (page) => tab(page, 'Timeline').evaluate(timeOpening, { list: 'Timeline', text: 'Event 0' }),
  });
});
