import type { View } from 'react-native';

/** Kept across views that follow each other, so that the last gives the focus back to what opened the first. */
let opener: HTMLElement | undefined;

const focused = () => (document.activeElement === document.body ? null : document.activeElement);

/** Turns the keys to a view that has just covered the screen. The result gives them back, once the view is gone. */
export function takeFocus(view: View | null): (() => void) | undefined {
  if (!(view instanceof HTMLElement)) return undefined;
  const before = focused();
  if (!view.contains(before)) {
    if (before instanceof HTMLElement) opener = before;
    view.tabIndex = -1;
    view.style.outline = 'none';
    view.focus({ preventScroll: true });
  }

  return () => {
    if (!focused()) opener?.focus({ preventScroll: true });
    if (focused()) opener = undefined;
  };
}
