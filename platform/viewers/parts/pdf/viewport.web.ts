import { trackScrollDrag } from '../../../input/scrolling';
import type { Span } from './layout';

export const MAX_ZOOM = 5;
export const ZOOM_STEP = 1.5;
const DOUBLE_TAP_ZOOM = 2.5;
/** The pinch of a touchpad comes as many small turns of the wheel, a notch of a mouse as one large turn. */
const WHEEL = { rate: 0.01, largestTurn: 25 };
const ZOOM_KEYS: Record<string, number> = { '+': ZOOM_STEP, '=': ZOOM_STEP, '-': 1 / ZOOM_STEP, '0': 0 };

/** What is in view, in page widths, and how many points wide a page is. */
export type View = Span & { zoom: number; pageWidth: number };
export type Viewport = ReturnType<typeof createViewport>;

type Point = { clientX: number; clientY: number };

function pinchOf({ touches: [one, other] }: TouchEvent) {
  if (!one || !other) return undefined;
  return {
    clientX: (one.clientX + other.clientX) / 2,
    clientY: (one.clientY + other.clientY) / 2,
    spread: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY),
  };
}

/** The browser scrolls `scroller`. Zooming widens `content`, by pinch, double tap, Ctrl and wheel, or + - 0. */
export function createViewport(scroller: HTMLElement, content: HTMLElement, onChange: (view: View) => void) {
  let zoom = 1;
  let view: View | undefined;
  let pinch: { zoom: number; spread: number; held: { x: number; y: number } } | undefined;

  function report() {
    const pageWidth = content.offsetWidth;
    // Hidden under another screen: the last view holds.
    if (!pageWidth) return;
    view = {
      top: scroller.scrollTop / pageWidth,
      height: scroller.clientHeight / pageWidth,
      zoom,
      pageWidth,
    };
    onChange(view);
  }

  function scrollTo(top: number) {
    scroller.scrollTop = top * content.offsetWidth;
    report();
  }

  /** The place of the document, in page widths, that lies under a point of the window. */
  function placeAt({ clientX, clientY }: Point) {
    const { left, top, width } = content.getBoundingClientRect();
    return { x: (clientX - left) / width, y: (clientY - top) / width };
  }

  function zoomTo(wanted: number, point: Point, held = placeAt(point)) {
    zoom = Math.min(Math.max(wanted, 1), MAX_ZOOM);
    content.style.width = `${zoom * 100}%`;
    const { left, top, width } = content.getBoundingClientRect();
    scroller.scrollBy(left + held.x * width - point.clientX, top + held.y * width - point.clientY);
    report();
  }

  function zoomBy(factor: number) {
    const { left, top } = scroller.getBoundingClientRect();
    const middle = { clientX: left + scroller.clientWidth / 2, clientY: top + scroller.clientHeight / 2 };
    zoomTo(zoom * factor, middle);
  }

  const listening = new AbortController();
  const on = <Name extends keyof HTMLElementEventMap>(
    name: Name,
    listener: (event: HTMLElementEventMap[Name]) => void,
  ) => scroller.addEventListener(name, listener, { signal: listening.signal, passive: false });

  // A new size scrolls too, before the place has been restored.
  on('scroll', () => content.offsetWidth === view?.pageWidth && report());
  on('dblclick', (event) => zoomTo(zoom > 1 ? 1 : DOUBLE_TAP_ZOOM, event));
  on('wheel', (event) => {
    if (!event.ctrlKey && !event.metaKey) return;
    event.preventDefault();
    const turn = Math.min(Math.max(event.deltaY, -WHEEL.largestTurn), WHEEL.largestTurn);
    zoomTo(zoom * Math.exp(-turn * WHEEL.rate), event);
  });
  on('keydown', (event) => {
    const factor = ZOOM_KEYS[event.key];
    if (factor === undefined) return;
    event.preventDefault();
    zoomBy(factor);
  });
  on('touchstart', (event) => {
    const fingers = pinchOf(event);
    pinch = fingers && { zoom, spread: fingers.spread, held: placeAt(fingers) };
  });
  on('touchmove', (event) => {
    const fingers = pinchOf(event);
    if (!pinch || !fingers) return;
    if (event.cancelable) event.preventDefault();
    zoomTo((pinch.zoom * fingers.spread) / pinch.spread, fingers, pinch.held);
  });

  const resizing = new ResizeObserver(() => scrollTo(view?.top ?? 0));
  resizing.observe(scroller);
  const stopDrags = [true, false].map((horizontal) =>
    trackScrollDrag({ getScrollableNode: () => scroller }, { horizontal, onGrab() {}, onLetGo() {} }),
  );

  function stop() {
    listening.abort();
    resizing.disconnect();
    for (const stopDrag of stopDrags) stopDrag?.();
  }

  return { scrollTo, zoomBy, stop };
}
