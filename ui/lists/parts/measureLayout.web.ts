/**
 * The browser's navigators hide a screen by `display: none`, where everything measures 0. FlashList believes that, and
 * mounts cell after cell to fill its window, until it has mounted them all and lost its place. It has no setting for
 * this, so `metro.config.js` gives it this file in place of its own: what is hidden keeps the size it last had.
 *
 * After an upgrade the compiler checks these names, and `e2e/gallery/lists.spec.ts` that they still do their job.
 */
import * as flashList from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';
import { getFrame } from '@/core/config';

export {
  areDimensionsEqual,
  areDimensionsNotEqual,
  roundOffPixel,
} from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';

const isHidden = (element: Element) => element.getClientRects().length === 0;

function keepingLast<Others extends unknown[], Size>(measure: (element: Element, ...others: Others) => Size) {
  const sizes = new WeakMap<Element, Size>();
  return (element: Element, ...others: Others): Size => {
    const size = measure(element, ...others);
    // A list that has never been seen still needs a width, to divide into columns.
    if (isHidden(element)) return sizes.get(element) ?? { ...size, width: getFrame().width };
    sizes.set(element, size);
    return size;
  };
}

export const measureParentSize = keepingLast(flashList.measureParentSize);
export const measureFirstChildLayout = keepingLast(flashList.measureFirstChildLayout);

/** A hidden cell has the height that it was given, or else the one that the list remembers or expects. */
export const measureItemLayout: typeof flashList.measureItemLayout = (cell, known) => {
  const measured = flashList.measureItemLayout(cell, known);
  if (!isHidden(cell)) return measured;
  const givenHeight = Number.parseFloat((cell as HTMLElement).style.height);
  return { ...measured, ...known, ...(givenHeight > 0 && { height: givenHeight }) };
};
