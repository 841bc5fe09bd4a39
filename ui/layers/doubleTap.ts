import type { Tap, TapFilter } from '@/platform/input/pointer';
import { DOUBLE_TAP_DRIFT, DOUBLE_TAP_GUARD, NAVIGATION_BAR_HEIGHT } from '@/ui/tokens';

// The second tap of a double one is meant for what the first has met. When that has made way for the next row, a popup or
// another screen, the second tap does nothing. What is still there can be tapped as quickly as one likes.

let first: Tap | undefined;
/** The last tap that was let through. */
let isSecond = false;

const follows = (tap: Tap) =>
  first !== undefined &&
  tap.time - first.time < DOUBLE_TAP_GUARD &&
  Math.hypot(tap.x - first.x, tap.y - first.y) < DOUBLE_TAP_DRIFT;

/** Whether a press comes from the second tap of a double one, however late the app hears of it. */
export const isSecondTap = () => isSecond;

/** A control tells that the tap has pressed it. All of it counts as met then: the press may have changed its icon. */
export function tellPressed(control: Tap['target'] | null | undefined) {
  if (first && control) first = { ...first, target: control };
}

/** For each screen that comes into view and has a way back: somebody may go back several in quick succession. */
export function letBackRepeat() {
  if (first && first.y < NAVIGATION_BAR_HEIGHT) first = undefined;
}

export const doubleTapFilter: TapFilter = {
  reach: DOUBLE_TAP_DRIFT,
  isStray: (tap) => follows(tap) && !first?.target.contains(tap.target),
  onTap(tap) {
    isSecond = follows(tap);
    first = tap;
  },
  onScroll() {
    first = undefined;
  },
};
