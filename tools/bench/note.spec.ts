/*
 * Checks that typing in a long note stays about as quick as in a short one. One person gets a
 * folder with both notes, and each round opens them in turn and types the same sentence into a
 * line. A listener inside the page times each key press until its paint, and the middle times of
 * the two notes are compared as a ratio.
 */
import type { Page } from '@playwright/test';
import { test } from '../../e2e/fixtures';
import type { HomeServer } from '../../e2e/homeServer';
import { makeFolder, makeHome, makeItem, makePerson, type Person } from '../../e2e/seed';
import { item, signIn } from '../../e2e/steps';
import { middle, report } from './measure';

const [FEW, MANY] = [5, 500];
const LETTERS = 'The valve below the boiler is shut in autumn.';
const ROUNDS = 3;

const textAt = (place: number) => `Line ${place}.`;

const rowAt = (place: number) => {
  const text = textAt(place);
  const span = { id: 's', text, len: text.length, stype: [], styleList: {}, tag: 'body', NewLine: true };
  return {
    id: `row${place}`,
    type: 'RICH_TEXT',
    value: [{ component: 'text', id: 'b', content: [span] }],
    withBullet: false,
    withCheckBox: false,
    isCheckboxDone: false,
    sortable: false,
    draggable: false,
  };
};

async function makeNote(
  server: HomeServer,
  person: Person,
  place: { home: string; card: string },
  count: number,
) {
  const places = Array.from({ length: count }, (_, place) => place);
  const payload = {
    title: `${count} rows`,
    content: places.map(textAt).join('\n'),
    richContent: places.map(rowAt),
  };
  await makeItem(server, person, { ...place, type: 'note', payload });
}

/** Runs in the page: how long each letter took until it was painted. */
function watchKeys() {
  const times: number[] = [];
  const watch = () => {
    const pressed = performance.now();
    // The frame callback runs just before painting, so the timeout inside it ends the measurement
    // after the paint.
    requestAnimationFrame(() => setTimeout(() => times.push(performance.now() - pressed)));
  };
  // Capturing starts the clock before the handlers of the focused field, so their work is counted.
  // Removal needs the same flag to match.
  addEventListener('keydown', watch, { capture: true });
  return { times, stop: () => removeEventListener('keydown', watch, { capture: true }) };
}

/** In an open note, in the middle of this line. */
async function typeLetters(page: Page, place: number) {
  await page.getByTestId('NotePionScreen').getByText(textAt(place), { exact: true }).click();
  // A handle keeps `times` and `stop` in the page, since a function cannot be sent back as a plain
  // result.
  const watched = await page.evaluateHandle(watchKeys);
  for (const letter of LETTERS) {
    await page.keyboard.press(letter === ' ' ? 'Space' : letter);
    // Waits for a frame after each letter, so that presses do not pile up and lengthen each
    // other's times.
    await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
  }
  return watched.evaluate(({ times, stop }) => {
    stop();
    return times;
  });
}

test(`a letter in a note of ${MANY} rows is painted like one in a note of ${FEW}`, async ({
  server,
  page,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Boiler');
  for (const count of [FEW, MANY]) await makeNote(server, anna, { home, card }, count);
  await signIn(page, anna);
  // The page asks before it is left with letters that are not saved yet.
  page.on('dialog', (question) => question.accept());

  const times: Record<number, number[]> = { [FEW]: [], [MANY]: [] };
  // In turns, so that whatever else the machine does slows both alike.
  for (let round = 0; round < ROUNDS; round++)
    for (const count of [FEW, MANY]) {
      await page.goto(`/?cardId=${card}`);
      await item(page, `${count} rows`).getByText('Line 0.').click();
      // Each time another line: what was typed before is kept.
      times[count]?.push(...(await typeLetters(page, round + 1)));
    }

  // Three rounds of 45 letters give 135 times for each note, of which the 68th in order is taken.
  const [short, long] = [FEW, MANY].map((count) => middle(times[count] ?? [])) as [number, number];
  console.log(`a letter: ${FEW} rows ${short.toFixed(1)} ms, ${MANY} rows ${long.toFixed(1)} ms`);
  report('a letter in a long note against one in a short note', long / short, 2, 'times');
});
