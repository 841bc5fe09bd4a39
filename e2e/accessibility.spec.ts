import type { Locator, Page } from '@playwright/test';
import axe from 'axe-core';
import { fillHome } from '../tools/tour/fillHome';
import { expect, test } from './fixtures';
import { makeHome, makePerson } from './seed';
import { button, heading, inView, item, signIn, tab } from './steps';

test.use({
  // The page's own rules would keep the checker out.
  bypassCSP: true,
  // As on Windows, where scroll bars take room.
  launchOptions: ({ launchOptions }, use) =>
    use({ ...launchOptions, ignoreDefaultArgs: ['--hide-scrollbars'] }),
});

/** What keeps somebody from using the part in view by keyboard or screen reader: each rule with its element. */
async function findBarriers(page: Page): Promise<string[]> {
  await page.evaluate(axe.source);
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof import('axe-core') };
    const { violations } = await axe.run(
      { exclude: ['[inert]', '[aria-hidden="true"]'] },
      // The colours are given. What a control shows is compared with its name below.
      { rules: { 'color-contrast': { enabled: false }, 'label-content-name-mismatch': { enabled: false } } },
    );
    const found = violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) => nodes.map(({ html, target }) => ({ id, html, target: `${target}` })))
      // The keys that turn a carousel's pages belong to the frame around them.
      .filter(
        ({ id, target }) =>
          id !== 'scrollable-region-focusable' ||
          !document.querySelector(target)?.parentElement?.matches('[tabindex="0"]'),
      )
      .map(({ id, html }) => `${id}: ${html}`);

    // Whoever steers by voice says what a control shows. The rule for that takes neighbouring texts for one word.
    const words = (text?: string | null) => (text?.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []).join(' ');
    const misnamed = [...document.querySelectorAll('button[aria-label] :not(:has(*))')]
      .filter((text) => text.checkVisibility() && !text.closest('[inert], [aria-hidden="true"]'))
      .map((text) => ({ shown: text.textContent, name: text.closest('button')?.ariaLabel }))
      .filter(({ shown, name }) => !words(name).includes(words(shown)))
      .map(({ shown, name }) => `"${name}" shows "${shown}"`);
    return [...found, ...misnamed];
  });
}

/** Lists that are wider than their visible part, and rows with a scroll bar of their own. */
const findTooWide = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    // The unseen room around a small button takes presses, but nobody misses it.
    for (const room of document.querySelectorAll<HTMLElement>('#root :is(button, [role]) > div:empty')) {
      if (getComputedStyle(room).zIndex === '-1') room.style.display = 'none';
    }
    return [...document.querySelectorAll('#root *')]
      .filter((element) => element.scrollWidth > element.clientWidth && element.checkVisibility())
      .filter((element) => {
        const { overflowX, overflowY, scrollbarWidth } = getComputedStyle(element);
        const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';
        return scrolls(overflowX) ? scrollbarWidth !== 'none' : scrolls(overflowY);
      })
      .map((element) => {
        const name = element.closest('[data-testid]')?.getAttribute('data-testid');
        return `too wide, in ${name}: "${element.textContent?.slice(0, 50)}"`;
      });
  });

test('every screen fits its width, and can be used by keyboard and screen reader', async ({
  browser,
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const { folders } = await fillHome(server, anna, await makeHome(server, anna, 'Birch Road 12'));

  const check = async (screen: string, sign: Locator) => {
    await expect(inView(page, sign).filter({ visible: true }).first()).toBeVisible();
    expect.soft([...(await findBarriers(page)), ...(await findTooWide(page))], screen).toEqual([]);
  };
  const press = (name: string | RegExp) =>
    inView(page, button(page, name)).filter({ visible: true }).first().click();
  const openFolder = async (title: string) => {
    await page.goto(`/?cardId=${folders.get(title)}`);
    await expect(heading(page, title)).toBeVisible();
  };

  await page.goto('/');
  await check('First screen', button(page, 'Create account'));
  await press('Create account');
  await check('Sign-up', page.getByRole('textbox', { name: 'Enter e-mail' }));
  await page.goto('/');
  await press('Log in');
  await check('Sign-in', page.getByLabel('Password', { exact: true }));

  await signIn(page, anna);
  await check('Start', button(page, 'Recent'));
  await press('Home settings');
  await check('Home settings', page.getByRole('dialog', { name: 'Home settings' }));
  await press('Account');
  await check('Account', page.getByRole('dialog', { name: 'Account' }));
  await press('Close');
  await tab(page, 'Folders').click();
  await check('Folders', button(page, 'Car'));
  await press('Search');
  await page.getByRole('textbox', { name: /^Search in/ }).fill('paint');
  await check('Search', button(page, 'Repainting'));
  await press('Cancel');
  await tab(page, 'Files').click();
  await check('Files', item(page, /User manual/));
  await tab(page, 'Timeline').click();
  await check('Timeline', heading(page, '2024'));
  await press('Add');
  await check('Event', page.getByRole('dialog', { name: 'Event' }));
  await press('Timeline');
  await tab(page, 'Tasks').click();
  await check('Tasks', button(page, /^Every spring/));
  await press(/^Every spring/);
  await check('Task list', button(page, 'Open Oil the deck'));
  await press('Open Oil the deck');
  await check('Task', page.getByRole('dialog', { name: 'Task' }));

  await openFolder('Kitchen');
  await check('Folder', button(page, 'Photo 1'));
  await press(/^Paint and materials/);
  await check('Note', page.getByRole('textbox', { name: 'Title' }));
  for (const [kind, opener, sign] of [
    ['Images', 'Photo 1', 'Add caption'],
    ['Brand', 'Photo of the product', 'Change image'],
    ['Receipt', 'Receipt', 'Purchase date'],
    ['Document', 'Document', 'Zoom in'],
    ['Data plate', 'Type plate', 'Add details'],
    ['Video', 'Play', ''],
  ] as const) {
    await openFolder(kind === 'Images' ? 'Kitchen' : 'Washing machine');
    await item(page, new RegExp(`^${kind}`))
      .getByRole('button', { name: opener, exact: true })
      .last()
      .click();
    await check(kind, sign ? button(page, sign) : page.getByLabel('Video', { exact: true }));
  }
  await openFolder('Car');
  await press('Add file');
  await check('New item', button(page, 'Timeline event'));

  await page.goto('/?screen=Tutorials&tutorialName=folders');
  await check('Tutorial', page.getByText(/^1 of/));

  // What a phone shows of a page that is enlarged to 150 %.
  const laptop = await browser.newPage({
    viewport: { width: 260, height: 563 },
    hasTouch: false,
    baseURL: server.url,
  });
  await laptop.goto('/');
  const title = await laptop.getByRole('img', { name: 'Your home' }).boundingBox();
  const text = await laptop.getByText(/^Paint codes/).boundingBox();
  expect(text?.y).toBeGreaterThanOrEqual((title?.y ?? 0) + (title?.height ?? Number.NaN));

  // A laptop's window is wider than a phone, and lower.
  await laptop.setViewportSize({ width: 1366, height: 768 });
  await signIn(laptop, anna);
  await button(laptop, 'Next page').first().click();
  await button(laptop, 'Ok').click();
  await expect(laptop.getByRole('group', { name: 'Page 2 of 2' })).toBeVisible();
  await laptop.setViewportSize({ width: 1280, height: 560 });
  await laptop.reload();
  await button(laptop, 'Account').click();
  // By its key: the rows may still be finding their places.
  await button(laptop, /^Language/).press('Enter');
  await expect(laptop.getByRole('radio', { name: 'Swedish' })).toBeInViewport({ ratio: 1 });
});
