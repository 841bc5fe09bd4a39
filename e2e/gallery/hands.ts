import type { Locator, Page } from '@playwright/test';
import { DESKTOP } from './fixtures';
import { centreOf, dragByMouse, dragByTouch, type Point } from './gestures';

type Options = Parameters<typeof dragByMouse>[3];

function hand(
  name: string,
  device: object,
  drag: typeof dragByMouse,
  tap: (page: Page, at: Point) => Promise<void>,
) {
  return {
    name,
    /** For `test.use`. */
    device,
    tap,
    async drag(target: Locator, { x = 0, y = 0, ...options }: Partial<Point> & Options) {
      const from = await centreOf(target);
      await drag(target.page(), from, { x: from.x + x, y: from.y + y }, options);
    },
  };
}

export const FINGER = hand(
  'touch',
  {},
  (page, from, to, options) => dragByTouch(page, [[from, to]], options),
  (page, { x, y }) => page.touchscreen.tap(x, y),
);
export const MOUSE = hand('mouse', DESKTOP, dragByMouse, (page, { x, y }) => page.mouse.click(x, y));

/** For what must go the same by finger and by mouse. */
export const HANDS = [FINGER, MOUSE];

/** Waits until a sliding element has come to rest. */
export async function settled(target: Locator) {
  await (await target.elementHandle())?.waitForElementState('stable');
}
