/** Pages lie one below the other, all equally wide. Lengths are in page widths, so zooming changes none of them. */

const GAP = 0.02;
const A4 = Math.SQRT2;

export type Span = { top: number; height: number };

const bottomOf = ({ top, height }: Span) => top + height;

/** Takes each page's height by its width, where that is known. */
export function layOut(shapes: (number | undefined)[]): { spans: Span[]; height: number } {
  let next = 0;
  const spans = shapes.map((height = A4) => {
    const top = next;
    next += height + GAP;
    return { top, height };
  });
  return { spans, height: next };
}

/** Whether a page is in the view, or at most the view's height away from it. */
export const isNear = (page: Span, view: Span) =>
  page.top < bottomOf(view) + view.height && bottomOf(page) > view.top - view.height;

/** The page being read, from 1: the first that shows half of itself or fills half the view; at the end, the last. */
export function currentPage(pages: Span[], view: Span): number {
  const last = pages.at(-1);
  if (last && view.top > 0 && bottomOf(view) >= bottomOf(last)) return pages.length;
  const isRead = (page: Span) => bottomOf(page) - view.top >= Math.min(page.height, view.height) / 2;
  return pages.findIndex(isRead) + 1 || pages.length;
}
