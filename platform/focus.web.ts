import type { BlurEvent, View } from 'react-native';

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

type EscapeListener = { view: HTMLElement; onEscape: () => void };
let escapeListeners: EscapeListener[] = [];

function hearsEscape({ view }: EscapeListener) {
  const dialog = view.closest('[role="dialog"]') ?? view;
  return !view.closest('[aria-hidden="true"]') && (!focused() || dialog.contains(focused()));
}

function handleEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  const hearing = escapeListeners.filter(hearsEscape);
  // A sheet inside a page is closed before the page is.
  const innermost = hearing.find(({ view }) =>
    hearing.every((other) => other.view === view || !view.contains(other.view)),
  );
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

/** Scrolls the view into sight if the focus is within it. */
export function revealFocus(view: View | null) {
  if (view instanceof HTMLElement && view.contains(focused())) view.scrollIntoView({ block: 'nearest' });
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
 * Asked of the event by which a field loses the focus: whether the person has done with the field. Turning to another
 * window is not that, nor is stepping to a button: either can be followed by more typing.
 */
export function isLeavingField({ nativeEvent }: BlurEvent): boolean {
  const { relatedTarget } = nativeEvent as unknown as FocusEvent;
  return !isTextField(document.activeElement) && (!relatedTarget || isTextField(relatedTarget));
}
