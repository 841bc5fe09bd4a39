import type { Page } from '@playwright/test';
import { enTranslations } from '../../core/i18n/en';
import { makePhoto } from '../../e2e/sampleFiles';

/**
 * Uses the app as a small child would: presses whatever is in reach, types, goes back, scrolls and reloads. It fails
 * when the app throws or shows an error over everything, when a screen has no way out or never stops loading, and when
 * a text shows its key. The failure tells the last steps, so that a person can follow them.
 */

type Control = { kind: string; name: string; isAnswer: boolean; x: number; y: number };

const TOLD_STEPS = 25;
const PATIENCE = 20_000;
const STEPS_BETWEEN_EXITS = 50;
const LONG_PRESS = 700;
const PAUSE = 300;
const STEPS_BETWEEN_DISTURBANCES = 100;
const WAYS_OUT = 40;
/** Nothing that ends the walk: the account and the home are still needed. It may change the language by itself. */
const SPARED =
  /log out|delete (account|home)|leave home|change (e-?mail|password)|logga ut|radera (konto|hem)|lämna hem|byt (e-?mail|lösenord)/i;
const TEXTS = [
  'Oil the deck',
  '12',
  '1,5',
  'åäö 😀',
  '<b>"\'%_\\',
  'https://example.org',
  '  ',
  'x'.repeat(300),
];

/** The same seed gives the same numbers from 0 to 1. */
function randomNumbers(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A text of the page that is nothing but the key of a text, or a value that nobody should read. */
const SECTIONS = Object.keys(enTranslations).join('|');
const UNREADABLE = `^(?:(?:${SECTIONS})(?:\\.\\w+)+|undefined|null|NaN|Invalid Date|\\[object Object\\])$|\\{\\{|%\\{`;

/** What can be pressed on the screen now, and what must not be there. */
const LOOK = `(() => {
  const reached = (element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    const hit = document.elementFromPoint(x, y);
    return hit && (element.contains(hit) || hit.contains(element)) && { x, y };
  };
  const CONTROLS = 'button, a[href], input, textarea, [contenteditable=true], [tabindex="0"], [role=button], [role=tab], [role=checkbox], [role=radio], [role=switch]';
  const controls = [];
  for (const element of document.querySelectorAll(CONTROLS)) {
    const place = !element.closest('[inert]') && reached(element);
    const name = (element.ariaLabel || element.placeholder || element.innerText || element.title || '').trim();
    const isAnswer = element.closest('[aria-modal=true]') !== null;
    if (place) controls.push({ kind: element.role || element.tagName.toLowerCase(), name: name.slice(0, 60), isAnswer, ...place });
  }
  const unreadable = new RegExp(${JSON.stringify(UNREADABLE)});
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  let oddText = [...document.querySelectorAll('[aria-label]')].map((one) => one.ariaLabel).find((one) => unreadable.test(one));
  while (!oddText && texts.nextNode())
    if (unreadable.test(texts.currentNode.data.trim()) && !texts.currentNode.parentElement.closest('script, style, textarea, [contenteditable]'))
      oddText = texts.currentNode.data;
  const isLoading = [...document.querySelectorAll('[role=progressbar]')].some((one) => !one.closest('[inert]') && reached(one));
  const hasFailed = document.querySelector('[data-testid=ErrorOverlayTitle]') !== null;
  return { controls, oddText, isLoading, hasFailed };
})()`;
type Sight = { controls: Control[]; oddText?: string; isLoading: boolean; hasFailed: boolean };

/** `disturb` is called now and then, and does to the home what may happen to it. */
type Walk = { seed: number; steps: number; disturb?: () => Promise<void> };

export async function pressAround(page: Page, { seed, steps, disturb }: Walk) {
  const random = randomNumbers(seed);
  const pick = <Value>(values: readonly Value[]) => values[Math.floor(random() * values.length)] as Value;
  const done: string[] = [];
  const thrown: Error[] = [];
  const { origin } = new URL(page.url());
  const photo = await makePhoto();

  const fail = (reason: string): never => {
    const last = done
      .slice(-TOLD_STEPS)
      .map((step, place) => `  ${Math.max(0, done.length - TOLD_STEPS) + place + 1}. ${step}`);
    throw new Error(`${reason}\nSeed ${seed}, after these steps:\n${last.join('\n')}`);
  };
  page.on('pageerror', (error) => thrown.push(error));
  page.on('response', (response) => {
    if (response.status() >= 500)
      thrown.push(new Error(`The server answered ${response.status()} to ${response.request().postData()}`));
  });
  page.on('dialog', (dialog) => dialog.accept().catch(() => {}));
  page.on('filechooser', (chooser) => chooser.setFiles(photo).catch(() => {}));
  page.context().on('page', (other) => other.close());
  await page.route('**/*', (route) =>
    new URL(route.request().url()).origin === origin ? route.fallback() : route.abort(),
  );

  /** A page that is just being left has no answer, nor has one that waits for the server. */
  async function look(): Promise<Sight> {
    for (;;) {
      try {
        // Back may have left the app, and a busy machine tells so late.
        if (!page.url().startsWith(origin)) await page.goto(origin);
        return await page.evaluate<Sight>(LOOK);
      } catch (error) {
        if (!/navigat|context was destroyed|ERR_CONNECTION|ERR_ABORTED/i.test(`${error}`)) throw error;
        await page.waitForTimeout(PAUSE);
      }
    }
  }

  async function until(isFine: (sight: Sight) => boolean, complaint: string) {
    const end = Date.now() + PATIENCE;
    for (let sight = await look(); !isFine(sight); sight = await look()) {
      if (Date.now() > end) fail(complaint);
      await page.waitForTimeout(200);
    }
  }

  async function check() {
    const sight = await look();
    if (thrown[0]) fail(`The app threw: ${thrown[0].stack}`);
    if (sight.hasFailed) fail('An error lies over the whole app.');
    if (sight.oddText) fail(`A text shows as "${sight.oddText}".`);
    return sight;
  }

  async function goBack() {
    // Back on a page that is still empty leaves the app, which then begins with an empty page again.
    await until(({ controls }) => controls.length > 0, 'Nothing can be pressed.');
    await page.evaluate('void setTimeout(() => history.back())');
    await page.waitForTimeout(PAUSE);
  }

  const press = async ({ x, y }: Control, delay?: number) => page.mouse.click(x, y, { delay });

  /** As somebody who is lost: an answer to whatever asks, Escape, which closes a popup, and Back. */
  async function leave() {
    const from = done.length;
    for (let tries = 0; tries < WAYS_OUT; tries++) {
      const controls = (await check()).controls.filter(({ name }) => !SPARED.test(name));
      if (controls.some(({ kind, name }) => kind === 'tab' && /^(Timeline|Tidslinje)/.test(name))) return;
      const answer = tries % 3 === 2 && pick(controls.filter(({ isAnswer }) => isAnswer));
      done.push(answer ? `answer "${answer.name}"` : 'Escape and Back');
      if (answer) await press(answer);
      else {
        await page.keyboard.press('Escape');
        await goBack();
      }
      await page.waitForTimeout(PAUSE);
    }
    done.splice(from);
    fail('No way leads back to the tabs.');
  }

  async function takeStep({ controls }: Sight) {
    const chance = random();
    const control = pick(controls.filter(({ name }) => !SPARED.test(name)));
    if (control && chance < 0.72) {
      done.push(`press ${control.kind} "${control.name}"`);
      return press(control);
    }
    if (control && chance < 0.76) {
      done.push(`hold ${control.kind} "${control.name}"`);
      return press(control, LONG_PRESS);
    }
    if (chance < 0.84) {
      const text = pick(TEXTS);
      done.push(`type "${text}"`);
      await page.keyboard.insertText(text);
      if (random() < 0.3) await page.keyboard.press('Enter');
      return;
    }
    if (chance < 0.9) {
      done.push('Back');
      return goBack();
    }
    if (chance < 0.93) {
      done.push('Escape');
      return page.keyboard.press('Escape');
    }
    if (chance < 0.99) {
      const way = pick([-600, 300, 900]);
      done.push(`scroll by ${way}`);
      await page.mouse.move(195, 500);
      return page.mouse.wheel(0, way);
    }
    done.push('reload');
    await page.reload().catch(() => {});
  }

  for (let step = 1; step <= steps; step++) {
    if (disturb && step % STEPS_BETWEEN_DISTURBANCES === 0) {
      done.push('disturb');
      await disturb();
    }
    await until(({ controls }) => controls.length > 0, 'Nothing can be pressed.');
    await takeStep(await check());
    await page.waitForTimeout(PAUSE * random());
    if (step % STEPS_BETWEEN_EXITS === 0) {
      await until(({ isLoading }) => !isLoading, 'Something never stops loading.');
      await leave();
    }
  }
  await check();
}
