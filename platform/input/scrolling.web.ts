import type { View } from 'react-native';
import { isTextField } from './focus.web';
import { addPageStyles } from './parts/pageStyles.web';
import type { ScrollDragListener, Scroller } from './scrolling';

/** How far the mouse moves before a press becomes a drag. */
const DRAG_START = 5;
/** A mouse that is released within so many milliseconds of its last move flings, for `GLIDE` more at its speed. */
const STILL_MOVING = 50;
const GLIDE = 200;
/** What a flicked list loses of its speed in a millisecond, in pixels a millisecond: as where the browser rolls it. */
const SLOWDOWN = 0.0023;
const OWN_DRAG = 'input, textarea, [role="slider"]';

/** Of scroll views inside each other, the innermost that runs the way of the mouse gets the drag. */
let dragged: HTMLElement | undefined;

/** The click that ends a drag is no press of what lies under the mouse. */
function swallowNextClick() {
  const swallow = (event: Event) => event.stopPropagation();
  addEventListener('click', swallow, true);
  setTimeout(() => removeEventListener('click', swallow, true));
}

function dragByMouse(
  node: HTMLElement,
  down: PointerEvent,
  { horizontal, onGrab, onLetGo }: ScrollDragListener,
) {
  const offset = horizontal ? 'scrollLeft' : 'scrollTop';
  const start = node[offset];
  const press = new AbortController();
  const { signal } = press;
  let last = { along: 0, time: down.timeStamp, speed: 0 };

  const move = (event: PointerEvent) => {
    const [x, y] = [event.clientX - down.clientX, event.clientY - down.clientY];
    const [along, across] = horizontal ? [x, y] : [y, x];
    if (!dragged && Math.abs(along) > Math.max(DRAG_START, Math.abs(across))) {
      dragged = node;
      onGrab();
    }
    if (dragged !== node) return;
    node[offset] = start - along;
    const elapsed = event.timeStamp - last.time;
    if (elapsed > 0) last = { along, time: event.timeStamp, speed: (along - last.along) / elapsed };
  };
  const end = ({ timeStamp }: Event) => {
    press.abort();
    if (dragged !== node) return;
    dragged = undefined;
    swallowNextClick();
    if (timeStamp - last.time < STILL_MOVING) {
      node.scrollBy({ [horizontal ? 'left' : 'top']: -last.speed * GLIDE, behavior: 'smooth' });
    }
    onLetGo();
  };

  addEventListener('pointermove', move, { signal });
  for (const name of ['pointerup', 'pointercancel']) addEventListener(name, end, { signal });
  for (const name of ['selectstart', 'dragstart']) {
    addEventListener(name, (event) => event.preventDefault(), { signal });
  }
}

/** In a text field only few keys scroll what is around it. */
const isTyping = ({ target, key }: KeyboardEvent) => isTextField(target) && !/^(Tab|Page)/.test(key);

/**
 * Tells when a person takes hold of a scroll view and lets it go, of which the browser says nothing, and lets the
 * mouse drag it as a finger does. A turn of the wheel or a key takes hold and lets go at once.
 */
export function trackScrollDrag(
  scrollView: Scroller,
  listener: ScrollDragListener,
): (() => void) | undefined {
  const node: HTMLElement = scrollView.getScrollableNode();
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };

  const nudge = () => {
    listener.onGrab();
    listener.onLetGo();
  };
  const handlePointerDown = (event: PointerEvent) => {
    const isMouse = event.pointerType === 'mouse' && event.button === 0;
    const isLocked = getComputedStyle(node)[listener.horizontal ? 'overflowX' : 'overflowY'] === 'hidden';
    if (isMouse && !isLocked && !(event.target as Element).closest(OWN_DRAG))
      dragByMouse(node, event, listener);
  };

  node.style[listener.horizontal ? 'overscrollBehaviorX' : 'overscrollBehaviorY'] = 'none';
  if (listener.mouseDrags ?? true) node.addEventListener('pointerdown', handlePointerDown, options);
  node.addEventListener('touchmove', listener.onGrab, options);
  for (const name of ['touchend', 'touchcancel']) node.addEventListener(name, listener.onLetGo, options);
  node.addEventListener('wheel', nudge, options);
  node.addEventListener('keydown', (event) => isTyping(event) || nudge(), options);
  return () => listening.abort();
}

/** The page itself hears of touches. */
export const TELLS_TOUCHES: { onTouchStart?: () => void } = {};

/** Hears each touch and click outside the scroll view, before what lies there does. */
export function listenToTouches(scrollView: Scroller, listener: () => void) {
  const node: HTMLElement = scrollView.getScrollableNode();
  const hear = ({ target }: Event) => {
    if (!node.contains(target as Node)) listener();
  };
  addEventListener('pointerdown', hear, true);
  return () => removeEventListener('pointerdown', hear, true);
}

/** The `ref` of a row that scrolls sideways. It lets the mouse drag the row. */
export const letMouseDrag = (row: Scroller | null) =>
  row ? trackScrollDrag(row, { horizontal: true, onGrab() {}, onLetGo() {} }) : undefined;

/** Rolls on after a flick until a finger comes down. As elsewhere, that only stops it, and presses nothing. */
function roll(node: HTMLElement, speed: number) {
  const rolling = new AbortController();

  const step = (last: number, speed: number) =>
    requestAnimationFrame((time) => {
      if (rolling.signal.aborted) return;
      const elapsed = Math.max(0, time - last);
      node.scrollBy({ top: speed * elapsed });
      const left = Math.abs(speed) - SLOWDOWN * elapsed;
      const room = speed > 0 ? node.scrollHeight - node.clientHeight - node.scrollTop : node.scrollTop;
      if (left > 0 && room >= 1) step(time, Math.sign(speed) * left);
      else rolling.abort();
    });
  const stop = ({ target }: Event) => {
    rolling.abort();
    const press = (event: Event) => event.cancelable && event.preventDefault();
    target?.addEventListener('touchend', press, { once: true });
  };

  addEventListener('touchstart', stop, { signal: rolling.signal, capture: true });
  step(performance.now(), speed);
}

/** For a view that lies over a list: the mouse wheel, and a finger that goes up or down, scroll the list there too. */
export function passScrollingTo(view: View | null, scrollableNode: () => unknown) {
  if (!(view instanceof HTMLElement)) return undefined;
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };
  /** Until it shows which way the finger goes. */
  let start: Touch | undefined;
  let isUpOrDown = false;
  /** The last ones of a finger that goes up or down. */
  let moves: { y: number; time: number }[] = [];

  const scroll = (top: number) => {
    const node = scrollableNode();
    if (node instanceof HTMLElement) node.scrollBy({ top });
  };
  const turnWheel = ({ deltaX, deltaY, ctrlKey, shiftKey }: WheelEvent) => {
    if (!ctrlKey && !shiftKey && Math.abs(deltaY) > Math.abs(deltaX)) scroll(deltaY);
  };
  const begin = ({ touches }: TouchEvent) => {
    // On a page that somebody has zoomed, a finger moves the page.
    start = touches.length === 1 && visualViewport?.scale === 1 ? touches[0] : undefined;
    isUpOrDown = false;
    moves = [];
  };
  const move = (event: TouchEvent) => {
    const { clientX: x, clientY: y } = event.changedTouches[0] as Touch;
    if (start) {
      const [across, along] = [Math.abs(x - start.clientX), Math.abs(y - start.clientY)];
      if (Math.max(across, along) < DRAG_START) return;
      start = undefined;
      isUpOrDown = along > across;
    }
    if (!isUpOrDown) return;
    if (event.cancelable) event.preventDefault();
    scroll((moves.at(-1)?.y ?? y) - y);
    moves = [...moves.slice(-3), { y, time: event.timeStamp }];
  };
  const end = ({ timeStamp }: TouchEvent) => {
    const [first, last, node] = [moves[0], moves.at(-1), scrollableNode()];
    if (!first || !last || first === last || !(node instanceof HTMLElement)) return;
    if (timeStamp - last.time < STILL_MOVING) roll(node, (first.y - last.y) / (last.time - first.time));
  };

  view.addEventListener('wheel', turnWheel, options);
  view.addEventListener('touchstart', begin, options);
  view.addEventListener('touchmove', move, { ...options, passive: false });
  view.addEventListener('touchend', end, options);
  return () => listening.abort();
}

/** Whether the person points with something that cannot swipe. */
export const hasMouse = () => matchMedia('(any-hover: hover)').matches;

/** Properties for a view that makes the left and right arrow keys its own, except while a text in it is edited. */
export const stepByArrowKeys = (onStep: (step: -1 | 1) => void): object => ({
  onKeyDown: (event: KeyboardEvent) => {
    const target = event.target as HTMLElement;
    const isArrow = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const isShortcut = event.altKey || event.ctrlKey || event.metaKey || event.shiftKey;
    if (!isArrow || isShortcut || event.defaultPrevented) return;
    if (target.isContentEditable || target.closest(OWN_DRAG)) return;
    event.preventDefault();
    onStep(event.key === 'ArrowLeft' ? -1 : 1);
  },
});

const precedes = (first: Element, second: Element) =>
  first.compareDocumentPosition(second) & Node.DOCUMENT_POSITION_FOLLOWING;

/**
 * Has Tab and screen readers take the cells of a list by their indexes: a browser goes by their order in the document.
 * An element that is moved loses the focus, so they are sorted outwards from the one that has it.
 */
export function keepReadingOrder(cells: Map<View, number>) {
  const nodes = [...cells].sort(([, a], [, b]) => a - b).map(([cell]) => cell as unknown as Element);
  const focused = nodes.findIndex((node) => node.contains(document.activeElement));
  // New cells come at either end; from the middle, only those are moved.
  const fixed = focused >= 0 ? focused : Math.floor(nodes.length / 2);

  let last = nodes[fixed];
  for (const node of nodes.slice(fixed + 1)) {
    if (last && !precedes(last, node)) last.after(node);
    last = node;
  }
  let first = nodes[fixed];
  for (const node of nodes.slice(0, fixed).reverse()) {
    if (first && !precedes(node, first)) first.before(node);
    first = node;
  }
}

/** The style of a view that hides its overflow: a browser would scroll even that, to show what has the focus. */
export const NEVER_SCROLLED: object = { overflowX: 'clip', overflowY: 'clip' };

/**
 * Properties of a list beside whose content room is kept for the scroll bar. The content is as wide before it can be
 * scrolled as after, and nothing jumps.
 */
export const KEEPS_ROOM_FOR_BAR: object = { dataSet: { bar: 'beside' } };

/** Has the page draw its scroll bars thin. Views that do without one stay without. */
export function styleScrollBars(): () => void {
  // Chromium would keep the room even where its scroll bars are hidden, as in the stories.
  const room = getScrollBarWidth() > 0 ? '[data-bar="beside"] { scrollbar-gutter: stable; }' : '';
  return addPageStyles(`* { scrollbar-width: thin; } ${room}`);
}

let bar: { zoom: number; width: number } | undefined;

/** The width that the scroll bar of such a list takes from its content: none where it lies over it, as on a Mac. */
export function getScrollBarWidth() {
  if (bar?.zoom === devicePixelRatio) return bar.width;
  const probe = document.createElement('div');
  probe.style.cssText = 'position: absolute; width: 100px; overflow-y: scroll; scrollbar-width: thin';
  document.body.append(probe);
  bar = { zoom: devicePixelRatio, width: 100 - probe.clientWidth };
  probe.remove();
  return bar.width;
}

/** The `ref` of a view that unfolds. It scrolls to the view, as far as that lies below the edge. */
export function showUnfolded(view: View | null) {
  if (view instanceof HTMLElement) view.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
}

/** The style of a scroll view with a bar of this height over its top. What a browser scrolls to, it leaves below the bar. */
export const belowBar = (height: number): object => ({ scrollPaddingTop: height });
