import type { BlurEvent, View } from 'react-native';
import { addPageStyles } from './parts/pageStyles.web';

/** What the ring of the focus needs around a control. */
const RING_ROOM = 6;

/** Kept across views that follow each other, so that the last gives the focus back to what opened the first. */
let opener: HTMLElement | undefined;

const focused = () => (document.activeElement === document.body ? null : document.activeElement);

/** A view is no control: it gets the focus without a ring, and Tab passes it over. */
function focusView(view: HTMLElement) {
  if (view.tabIndex < 0) {
    view.tabIndex = -1;
    view.style.outline = 'none';
  }
  view.focus({ preventScroll: true });
}

/** Turns the keys to a view that has just covered the screen. The result gives them back, once the view is gone. */
export function takeFocus(view: View | null): (() => void) | undefined {
  if (!(view instanceof HTMLElement)) return undefined;
  const before = focused();
  if (!view.contains(before)) {
    if (before instanceof HTMLElement) opener = before;
    focusView(view);
  }

  // A view that opens over this one has an opener of its own.
  const ownOpener = opener;
  return () => {
    if (!focused()) ownOpener?.focus({ preventScroll: true });
    if (focused()) opener = undefined;
  };
}

/** Keeps the keys from a covered view until the result is called. It turns inert, which is slow, only when it must. */
export function keepFocusOut(view: View | null): (() => void) | undefined {
  if (!(view instanceof HTMLElement)) return undefined;
  const covering = new AbortController();
  const options = { signal: covering.signal, capture: true };
  /** A new screen may ask for the focus while what opened it is still closing. It gets it then. */
  let wanted: EventTarget | null = null;

  const shut = () => {
    view.inert = true;
  };
  const turnAway = ({ target, relatedTarget }: FocusEvent) => {
    wanted = target;
    shut();
    if (relatedTarget instanceof HTMLElement) relatedTarget.focus({ preventScroll: true });
  };

  addEventListener('keydown', ({ key }) => key === 'Tab' && shut(), options);
  view.addEventListener('focusin', turnAway, options);
  // What covers it may yet take the focus.
  const check = setTimeout(() => view.contains(focused()) && shut());

  return () => {
    covering.abort();
    clearTimeout(check);
    view.inert = false;
    if (wanted instanceof HTMLElement) wanted.focus({ preventScroll: true });
  };
}

/** A dialog that has no name is called by its first heading. */
export function nameByHeading(dialog: View | null, id: string) {
  if (!(dialog instanceof HTMLElement)) return;
  const heading = dialog.querySelector('[role="heading"]');
  if (!heading) return;
  heading.id ||= id;
  dialog.setAttribute('aria-labelledby', heading.id);
}

type EscapeListener = { view: HTMLElement; onEscape: () => void };
let escapeListeners: EscapeListener[] = [];

function hearsEscape({ view }: EscapeListener) {
  const dialog = view.closest('[role="dialog"]') ?? view;
  return !view.closest('[aria-hidden="true"]') && (!focused() || dialog.contains(focused()));
}

/** A sheet inside a page comes before the page. */
function innermostListener() {
  const hearing = escapeListeners.filter(hearsEscape);
  return hearing.find(({ view }) =>
    hearing.every((other) => other.view === view || !view.contains(other.view)),
  );
}

function handleEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  const innermost = innermostListener();
  if (!innermost) return;
  event.preventDefault();
  innermost.onEscape();
}

/** Hears Escape while nothing lies over the view, also after a field in it has let go of the focus. */
export function listenToEscape(view: View | null, onEscape: () => void): (() => void) | undefined {
  if (!(view instanceof HTMLElement)) return undefined;
  const listener = { view, onEscape };
  escapeListeners.push(listener);
  // Caught on the way down: a text field keeps its keys to itself.
  addEventListener('keydown', handleEscape, true);
  return () => {
    escapeListeners = escapeListeners.filter((other) => other !== listener);
  };
}

export const isTextField = (element: unknown) =>
  element instanceof HTMLElement &&
  (element.isContentEditable || element.matches('input:not([type="checkbox"]), textarea'));

/** `takeFocus` for a view beside which typing goes on: a text field keeps the focus. */
export const offerFocus = (view: View | null) => (isTextField(focused()) ? undefined : takeFocus(view));

/** Has a view that other screens may cover get back, each time it is seen again, the focus that it had before. */
export function rememberFocus(view: View | null): { recall: () => void; forget: () => void } | undefined {
  if (!(view instanceof HTMLElement)) return undefined;
  const listening = new AbortController();
  let last: EventTarget | null = null;
  const remember = ({ target }: FocusEvent) => {
    last = target;
  };
  view.addEventListener('focusin', remember, { signal: listening.signal });
  return {
    // A text field would begin an edit that nobody asked for.
    recall: () =>
      !focused() && last instanceof HTMLElement && !isTextField(last) && last.focus({ preventScroll: true }),
    forget: () => listening.abort(),
  };
}

/** Has the scroll views around an element leave room for its ring when they scroll to it. Those with pages stop at each. */
function leaveRingRoom({ parentElement }: Element) {
  if (!parentElement) return;
  const { style } = parentElement;
  const { overflowX, overflowY, scrollSnapType } = getComputedStyle(parentElement);
  const roomIf = (overflow: string) => (/auto|scroll/.test(overflow) ? `${RING_ROOM}px` : '');
  if (scrollSnapType === 'none') {
    style.scrollPaddingInline = roomIf(overflowX);
    style.scrollPaddingBlockEnd = roomIf(overflowY);
    // Below a bar there is more room already.
    style.scrollPaddingBlockStart = style.scrollPaddingTop || roomIf(overflowY);
  }
  leaveRingRoom(parentElement);
}

/** Asked of the middle of what shows: a long text reaches far below the page. */
function isCovered(element: Element) {
  const { x, top, bottom, width } = element.getBoundingClientRect();
  const onTop = document.elementFromPoint(
    x + width / 2,
    (Math.max(top, 0) + Math.min(bottom, innerHeight)) / 2,
  );
  return !onTop || !(element.contains(onTop) || onTop.contains(element));
}

/**
 * Properties for a control that its surroundings would cut the ring of, or that its pictures would cover: the ring is
 * drawn within it, over all that it holds.
 */
export const RING_INSIDE: object = { dataSet: { ring: 'inside' } };
/** The same for a row whose texts begin at its edge, in a list that leaves room at its sides. */
export const RING_OF_ROW: object = { dataSet: { ring: 'row' } };
const RING_CSS = `
  [data-ring]:focus-visible { outline: none; }
  [data-ring]:focus-visible::after {
    content: ""; position: absolute; inset: 3px; z-index: 1; border-radius: inherit; pointer-events: none;
    outline: auto -webkit-focus-ring-color;
  }
  [data-ring="row"]:focus-visible::after { inset: 3px -7px; }`;

function showWhatTabReached({ key }: KeyboardEvent) {
  const element = key === 'Tab' && focused();
  if (!element) return;
  leaveRingRoom(element);
  element.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  // Bars and round buttons float over the ends of a list.
  if (isCovered(element)) element.scrollIntoView({ block: 'center', inline: 'nearest' });
}

const SCROLL_KEY = /^((Page|Arrow)(Up|Down)|Home|End)$/;

/** The view that scrolls up and down by itself, of those around the element. A pixel may be lost in rounding. */
export function findScroller(element: Element | null): Element | null {
  if (!element) return null;
  const scrolls =
    element.scrollHeight > element.clientHeight + 1 &&
    /auto|scroll/.test(getComputedStyle(element).overflowY);
  return scrolls ? element : findScroller(element.parentElement);
}

/** A browser scrolls what the focus lies in. While that is nothing, its keys get to the list in the middle of the page. */
function turnToList({ key, defaultPrevented }: KeyboardEvent) {
  const before = focused();
  if (!SCROLL_KEY.test(key) || defaultPrevented || isTextField(before) || findScroller(before)) return;
  const list = findScroller(document.elementFromPoint(innerWidth / 2, innerHeight / 2));
  const isBehindSheet = before && !innermostListener()?.view.contains(list);
  if (list instanceof HTMLElement && !isBehindSheet) focusView(list);
}

/**
 * Scrolls to what Tab reaches, since a browser stays where it is when a part shows or a bar lies over it, has the page
 * scrolled by its keys, and draws the rings of `RING_INSIDE`.
 */
export function showFocus(): () => void {
  const removeStyles = addPageStyles(RING_CSS);
  addEventListener('keyup', showWhatTabReached);
  addEventListener('keydown', turnToList);
  return () => {
    removeEventListener('keyup', showWhatTabReached);
    removeEventListener('keydown', turnToList);
    removeStyles();
  };
}

/** Properties for a view that moves by itself, and comes into sight when Tab reaches something in it. */
export const whenTabReaches = (show: () => void): object => ({
  onKeyUp: ({ key }: KeyboardEvent) => key === 'Tab' && show(),
});

/** Scrolls the view into sight if the focus is within it. */
export function revealFocus(view: View | null) {
  if (view instanceof HTMLElement && view.contains(focused())) view.scrollIntoView({ block: 'nearest' });
}

/**
 * Gives an empty field that has just opened in a list room below it: a browser is content when it stands at the very edge.
 * What somebody is pressing stays where it is.
 */
export function showNewField(list: unknown, room: number) {
  const field = focused();
  if (!(list instanceof HTMLElement && list.contains(field))) return;
  if (!field?.matches(':placeholder-shown:not(:active)')) return;
  const [place, view] = [field.getBoundingClientRect(), list.getBoundingClientRect()];
  list.scrollTop += Math.max(0, Math.min(place.bottom + room - view.bottom, place.top - view.top));
}

/** Properties for a view that a mouse can press without taking the focus from a text field. */
export const KEEPS_TYPING: object = {
  onMouseDown: (event: MouseEvent) => {
    if (isTextField(focused()) && !isTextField(event.target)) event.preventDefault();
  },
};

const keepWordUnselected = (event: MouseEvent) => {
  if (event.detail > 1 && !isTextField(event.target)) event.preventDefault();
};

/** For a control. The second press of a double click may land on what the first has opened, and would select a word. */
export const SELECTS_NOTHING: object = {
  onMouseUp: () => addEventListener('mousedown', keepWordUnselected, { once: true, capture: true }),
};

/**
 * Asked of the event by which a field loses the focus: whether the person has done with the field. Stepping to a button is
 * not that: it can be followed by more typing.
 */
export function isLeavingField({ nativeEvent }: BlurEvent): boolean {
  const { relatedTarget } = nativeEvent as unknown as FocusEvent;
  return !relatedTarget || isTextField(relatedTarget);
}
