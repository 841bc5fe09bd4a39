import type { KeyboardEvent } from 'react';

const FIELDS = 'input, [contenteditable="true"]';

/** Nothing while text is selected. The range has no place in an empty line, but the line's break has. */
function placeOfCursor(field: Element): DOMRect | undefined {
  if (field instanceof HTMLInputElement) return field.getBoundingClientRect();
  const selection = getSelection();
  if (!selection?.rangeCount || !selection.isCollapsed) return undefined;
  const range = selection.getRangeAt(0);
  const next = range.startContainer.childNodes[range.startOffset];
  return range.getClientRects()[0] ?? (next instanceof Element ? next : field).getBoundingClientRect();
}

/** Puts the cursor into the last line of the field, or else the first, as near as can be to where it was. */
function enter(field: HTMLElement, { left, height }: DOMRect, atLast: boolean) {
  field.focus({ preventScroll: true });
  field.scrollIntoView({ block: 'nearest' });
  if (field instanceof HTMLInputElement) return;
  const { top, bottom } = field.getBoundingClientRect();
  const nearest = document.caretPositionFromPoint?.(left, atLast ? bottom - height / 2 : top + height / 2);
  if (nearest && field.contains(nearest.offsetNode))
    getSelection()?.collapse(nearest.offsetNode, nearest.offset);
}

function crossField(event: KeyboardEvent<HTMLElement>) {
  const { key, target, currentTarget } = event;
  const isUp = key === 'ArrowUp';
  if (!isUp && key !== 'ArrowDown') return;
  if (event.shiftKey || event.altKey || event.ctrlKey || event.metaKey || event.nativeEvent.isComposing)
    return;

  const fields = [...currentTarget.querySelectorAll<HTMLElement>(FIELDS)];
  const index = fields.indexOf(target as HTMLElement);
  const [field, next] = [fields[index], fields[index + (isUp ? -1 : 1)]];
  const cursor = field && placeOfCursor(field);
  if (!next || !cursor) return;

  const { top, bottom } = field.getBoundingClientRect();
  const middle = (cursor.top + cursor.bottom) / 2;
  // There is another line in this field.
  if ((isUp ? middle - top : bottom - middle) > cursor.height) return;
  event.preventDefault();
  event.stopPropagation();
  enter(next, cursor, isUp);
}

export const ARROWS_CROSS_FIELDS: object = { onKeyDownCapture: crossField };
