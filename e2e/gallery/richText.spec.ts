/*
 * Types, pastes, styles and undoes in rich text fields, once by mouse and keyboard and once by
 * touch. The page prints the stored blocks as JSON in its 'value' element, and expectValue folds
 * each block into a short string to compare. Keys and pastes go to whatever has the focus, so each
 * test first clicks or taps the field it means.
 */
import type { Page } from '@playwright/test';
import type { RichTextBlock } from '@/platform/richTextInput/format';
import { expect } from '../fixtures';
import { button } from '../steps';
import { DESKTOP, openPage, test } from './fixtures';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const stored = (page: Page) => page.getByTestId('value');

/** "a|bold:b" is a plain span and a bold one. */
async function expectValue(page: Page, ...expected: string[]) {
  // A span with the text 'linseed' and the styles bold and red becomes 'bold:red:linseed'. A span
  // without styles is its bare text, and a picture block has no spans to read, so it gets a fixed
  // word.
  const shapeOf = (block: RichTextBlock) =>
    block.component === 'image'
      ? 'picture'
      : block.content.map(({ text, stype }) => [...stype, text].join(':')).join('|');
  await expect
    .poll(async () => JSON.parse((await stored(page).textContent()) ?? '').map(shapeOf))
    .toEqual(expected);
}

/**
 * Needs a focused field, as the event goes to the active element. The data crosses into the page
 * as plain pairs, because a DataTransfer can only be built there.
 */
const paste = (page: Page, data: Record<string, string>) =>
  page.evaluate((entries) => {
    const clipboardData = new DataTransfer();
    for (const [type, content] of entries) clipboardData.setData(type, content);
    // An event made by script inserts nothing by itself, so pasted text can only come from the
    // page's own handler. It bubbles so that a listener further up hears it too.
    const event = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(event);
  }, Object.entries(data));

test.beforeEach(({ page }) => openPage(page, 'richText'));

test.describe('by mouse and keyboard', () => {
  test.use(DESKTOP);

  test('styled text is typed, pasted, undone and read back unchanged', async ({ page }) => {
    await field(page, 'Stored').click();
    await expectValue(page, 'Paint: |bold:red:linseed|italic:yellow_hl:\ntwo coats');
    // Kept as raw text: the last undo must restore the stored JSON to the letter, not just the
    // shapes that expectValue compares.
    const before = await stored(page).textContent();

    await page.keyboard.press('Control+End');
    // The heading and the underline leave no style behind. ', dry' joins the last span, and the
    // second paragraph becomes a span of its own that starts with a line break and keeps the same
    // styles.
    await paste(page, { 'text/html': '<h1>, <u>dry</u></h1><p>well</p>', 'text/plain': ', dry\r\nwell' });
    const pasted = 'Paint: |bold:red:linseed|italic:yellow_hl:\ntwo coats, dry|italic:yellow_hl:\nwell';
    await expectValue(page, pasted);

    await expect(page.getByTestId('selected')).toHaveText('body italic yellow_hl');
    // The three spans share no style, so only 'body' remains for the whole selection.
    await page.keyboard.press('Control+a');
    await expect(page.getByTestId('selected')).toHaveText('body');
    await button(page, 'blue').click();
    await expect(field(page, 'Stored').getByText('linseed')).toHaveCSS('color', 'rgb(0, 122, 255)');
    await page.keyboard.type('x');
    await expectValue(page, 'blue:x');

    // Two presses take back the two edits since the paste, the letter and the colour. The third
    // takes back the paste itself.
    await page.keyboard.press('Control+z');
    await page.keyboard.press('Control+z');
    await expectValue(page, pasted);
    await page.keyboard.press('Control+z');
    await expect.poll(() => stored(page).textContent()).toBe(before);
    await expect(field(page, 'Stored').getByText('linseed')).toHaveCSS('color', 'rgb(213, 40, 66)');
  });

  test('Enter submits without a line break, and the next letter lands where the focus went', async ({
    page,
  }) => {
    await field(page, 'Task').click();
    await page.keyboard.press('Enter');
    // 'Oil the hinges' has 14 characters, so 14 is the position behind its last letter.
    await expect(page.getByTestId('result')).toHaveText('submitted at [14]');
    await page.keyboard.type('!');
    await expectValue(page, 'Paint: |bold:red:linseed|italic:yellow_hl:\ntwo coats!');
    await field(page, 'Task').click();
    await expectValue(page, 'Oil the hinges');
  });
});

test('by touch: styles for what is typed and composed next, and a picture', async ({ page }) => {
  await field(page, 'Note').tap();
  await page.keyboard.type('a ');
  await button(page, 'bold').tap();
  // Composition, as an on-screen keyboard does it, goes through the DevTools protocol. Each
  // message replaces the text composed so far, and the insertText below commits 'the' in place of
  // 'teh', like a correction.
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['t', 'te', 'teh'])
    await keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
  await expectValue(page, 'a |bold:teh');
  await keyboard.send('Input.insertText', { text: 'the' });
  await page.keyboard.press('Enter');
  // Switches bold off again, so the line break and the emoji land in a plain span.
  await button(page, 'bold').tap();
  await page.keyboard.type('😀');
  await expectValue(page, 'a |bold:the|\n😀');
  await expect(field(page, 'Note').getByText('the')).toHaveCSS('font-family', /Display-Bold/);

  await button(page, 'picture').tap();
  await page.keyboard.type('b');
  await expectValue(page, 'a |bold:the|\n😀', 'picture', 'b');
  // Backspace at the start of the text behind the picture removes the picture. The two texts then
  // become one block with a line break between them, and the caret stays before 'b', where '-'
  // lands.
  await page.keyboard.press('Home');
  await page.keyboard.press('Backspace');
  await expect(page.getByTestId('result')).toHaveText('removed [{"id":"file-1"}]');
  await page.keyboard.type('-');
  await expectValue(page, 'a |bold:the|\n😀|\n-b');
});
