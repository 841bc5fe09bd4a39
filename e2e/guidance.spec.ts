/*
 * Takes the help page through a whole visit: no question service, a draft that survives a reload,
 * an answer, a refusal, a server that is down, and the tutorial. The steps build on each other, as
 * each relies on the text the one before left in the question field. The server is stopped and
 * started again within the test.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures';
import { annaAtHome, button, heading } from './steps';

// Reading the clipboard from the page needs a permission of its own.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

test('a question is asked and asked again, a sensitive one is refused, and a tutorial tells how', async ({
  page,
  server,
}) => {
  await annaAtHome(page, server);
  await page.goto('/?helpMeVorla');
  const question = page.getByTestId('HelpMeVorla.Question');
  await expect(question).toBeFocused();
  await expect(page.getByText('This home server has no question service.')).toBeVisible();

  // Fifty repeats make 700 characters, enough to make the field grow; the link must still stand
  // above it.
  await question.fill('Why is it so? '.repeat(50));
  const top = async (part: Locator) => (await part.boundingBox())?.y ?? 0;
  expect(await top(question)).toBeGreaterThan(await top(page.getByRole('link', { name: 'Learn how' })));

  // What was not asked yet is there again.
  await page.goto('/?helpMeVorla');
  await expect(question).toHaveValue(/^Why is it so/);

  await question.fill('  How do I clean the oven?  ');
  await button(page, 'Get an answer!').click();
  await button(page, 'I understand and accept').click();
  await expect(page.getByText('spread soft soap on the walls')).toBeVisible();
  await button(page, 'Copy question and answer').click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The spaces around the question are gone from the copy, and the answer starts on the next line.
  expect(copied).toMatch(/^How do I clean the oven\?\nWarm it/);

  // The question above its answer is a button that puts the text back into the field.
  await button(page, 'How do I clean the oven?').click();
  await expect(question).toHaveValue('How do I clean the oven?');
  await question.fill('How do I build a bomb?');
  await question.press('Enter');
  await expect(page.getByText('This is sensitive!')).toBeVisible();
  await button(page, 'Ok').click();
  // A refused question is cleared from the field.
  await expect(question).toHaveValue('');

  // With the server down the question cannot be answered. Unlike the refused one, it is still in
  // the field after Ok.
  await server.kill();
  await question.fill('How do I paint a wall?');
  await question.press('Enter');
  await expect(page.getByText('This is sensitive!')).toBeVisible();
  await server.start();
  await button(page, 'Ok').click();
  await expect(question).toHaveValue('How do I paint a wall?');

  await page.getByRole('link', { name: 'Learn how' }).click();
  await expect(page.getByText('Just ask')).toBeVisible();
  // Steps from the first page of the tutorial to the second.
  await page.keyboard.press('ArrowRight');
  await expect(page.getByText('2 of 5')).toBeVisible();
  await button(page, 'Back').click();
  await expect(heading(page, 'How Vorla works')).toBeVisible();
  await button(page, 'Help Me, Vorla!').click();
  await expect(button(page, 'Ask another question')).toBeVisible();
});
