/*
 * Plays drags on a page, by fingers through Chromium's DevTools protocol or by Playwright's mouse.
 * Both go in equal steps from a first point to a second, rest a moment after each step and let go
 * at the end. Points are in pixels of the viewport, as `centreOf` finds them.
 */
import type { Locator, Page } from '@playwright/test';

export type Point = { x: number; y: number };
type DragOptions = { holdFor?: number; steps?: number };

const STEPS = 12;
const FRAME = 16;

export async function centreOf(target: Locator): Promise<Point> {
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not shown`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

const between = (from: Point, to: Point, share: number) => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});

/** Real touches, which scroll as a finger does. Each finger goes from its first point to its second. */
export async function dragByTouch(page: Page, fingers: [Point, Point][], options: DragOptions = {}) {
  const { holdFor = 0, steps = STEPS } = options;
  const session = await page.context().newCDPSession(page);
  // An id stays with its finger through the whole drag, so the browser can tell which touch has
  // moved.
  const touch = (type: 'touchStart' | 'touchMove', share: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: fingers.map(([from, to], id) => ({ id, ...between(from, to, share) })),
    });
  await touch('touchStart', 0);
  await page.waitForTimeout(holdFor);
  // Begins at 1, for share 0 is where the touch went down; the last share, 12 / 12, is exactly the
  // end point.
  for (let step = 1; step <= steps; step++) {
    await touch('touchMove', step / steps);
    await page.waitForTimeout(FRAME);
  }
  // The protocol wants an empty list here: no finger is left on the screen.
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}

export async function dragByMouse(page: Page, from: Point, to: Point, options: DragOptions = {}) {
  const { holdFor = 0, steps = STEPS } = options;
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.waitForTimeout(holdFor);
  for (let step = 1; step <= steps; step++) {
    const { x, y } = between(from, to, step / steps);
    await page.mouse.move(x, y);
    await page.waitForTimeout(FRAME);
  }
  await page.mouse.up();
}
