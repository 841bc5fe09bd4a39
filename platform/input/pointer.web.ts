import { useEffect } from 'react';
import type { View, ViewProps } from 'react-native';
import { findScroller, isTextField } from './focus.web';
import { addPageStyles } from './parts/pageStyles.web';
import type { PressSource, Tap, TapFilter, WheelZoom } from './pointer';

/** How far a pointer moves before a press becomes a drag. */
const DRAG_START = 8;
/** So many pixels of the wheel double the scale. A touchpad's pinch comes in far smaller steps. */
const WHEEL_TO_DOUBLE = 300;
const PINCH_TO_DOUBLE = 70;
const LARGEST_STEP = 0.5;

function listen(view: View | null, add: (node: HTMLElement, options: AddEventListenerOptions) => void) {
  if (!(view instanceof HTMLElement)) return undefined;
  const listening = new AbortController();
  add(view, { signal: listening.signal, capture: true, passive: false });
  return () => listening.abort();
}

/**
 * Has a stray tap reach nothing on the page. Keys and screen readers press without one. Whatever looks first where it will
 * click, as scripts do, finds a shield there and waits.
 */
export function useTapFilter({ isStray, reach, onTap, onScroll }: TapFilter): ViewProps {
  useEffect(() => {
    const listening = new AbortController();
    const options = { signal: listening.signal, capture: true };
    const shield = document.createElement('div');
    shield.dataset.testid = 'DoubleTapShield';
    shield.style.cssText = `position: fixed; z-index: 9999; padding: ${reach}px; translate: -50% -50%`;
    /** What the tap may press; nothing if it is stray. */
    let met: Element | undefined = document.documentElement;
    let frame = 0;

    /** Follows, frame by frame, what comes under the finger, until no tap there is stray any more. */
    const guard = (tap: Tap) => {
      const { x, y } = tap;
      const isStrayOn = (target: Element | null) =>
        isStray({ target: target ?? shield, x, y, time: performance.now() });
      if (!isStrayOn(shield)) return shield.remove();
      if (!shield.isConnected && isStrayOn(document.elementFromPoint(x, y))) {
        Object.assign(shield.style, { left: `${x}px`, top: `${y}px` });
        document.body.append(shield);
      }
      frame = requestAnimationFrame(() => guard(tap));
    };
    const begin = (event: PointerEvent) => {
      const { clientX: x, clientY: y, timeStamp: time } = event;
      const touched = event.target as Element;
      // The whole control, for it may shrink under the finger, which then lies on another part of it.
      const tap = { target: touched.closest('button, a, [tabindex="0"]') ?? touched, x, y, time };
      met = isStray(tap) ? undefined : tap.target;
      if (!met) return event.stopPropagation();
      shield.remove();
      cancelAnimationFrame(frame);
      onTap(tap);
      // A finger would neither press nor scroll what lies below the shield.
      if (event.pointerType === 'mouse') guard(tap);
    };
    const drop = (event: MouseEvent) => {
      const target = event.target as Element;
      // What a finger has closed as it left is gone, and the browser has its click press what lay behind.
      const isMeant = met && (met.contains(target) || target.contains(met));
      if (isMeant || !event.detail) return;
      event.preventDefault();
      event.stopPropagation();
    };

    addEventListener('pointerdown', begin, options);
    addEventListener('pointercancel', onScroll, options);
    for (const name of ['mousedown', 'click'] as const) addEventListener(name, drop, options);
    return () => listening.abort();
  }, [isStray, reach, onTap, onScroll]);
  return {};
}

/** As a view's `ref`: a drag within the view does not also press what it began on, nor pull a picture out. */
export const separateDragFromClick = (view: View | null) =>
  listen(view, (node, options) => {
    let down: PointerEvent | undefined;
    let hasDragged = false;

    const begin = (event: PointerEvent) => {
      down = event;
      hasDragged = false;
    };
    const move = ({ buttons, clientX, clientY }: PointerEvent) => {
      if (down && buttons)
        hasDragged ||= Math.hypot(clientX - down.clientX, clientY - down.clientY) > DRAG_START;
    };
    const click = (event: MouseEvent) => {
      // A click without `detail` was made by a key or a screen reader.
      if (!hasDragged || !event.detail) return;
      event.preventDefault();
      event.stopPropagation();
    };

    node.addEventListener('pointerdown', begin, options);
    node.addEventListener('pointermove', move, options);
    node.addEventListener('click', click, options);
    node.addEventListener('dragstart', (event) => event.preventDefault(), options);
  });

const LONG_PRESS_CSS = `
  html { -webkit-touch-callout: none; }
  a[role="link"] { -webkit-touch-callout: default; }
  @media not all and (any-hover: hover) {
    button, [role="tab"] { -webkit-user-select: none; user-select: none; }
    img, [role="tab"] { -webkit-user-drag: none; }
  }`;

/**
 * An iPhone's browser answers a long press on a picture or a tab with a menu, and on a control selects its name: over
 * what the app does then. Texts can still be selected, and the links in them keep their menu.
 */
export const keepLongPresses = () => addPageStyles(LONG_PRESS_CSS);

/** Keeps a finger from scrolling the view while `isHeld` says so. It must listen before the touch begins. */
export const holdTouchScrolling = (view: View | null, isHeld: () => boolean) =>
  listen(view, (node, options) =>
    node.addEventListener(
      'touchmove',
      (event) => isHeld() && event.cancelable && event.preventDefault(),
      options,
    ),
  );

/** Hears that the mouse was let go, wherever that happens. */
export function listenToMouseUp(listener: () => void) {
  addEventListener('mouseup', listener);
  return () => removeEventListener('mouseup', listener);
}

/** Tells of each press within the view before any gesture hears of it. */
export const listenToPresses = (view: View | null, listener: (source: PressSource) => void) =>
  listen(view, (node, options) => {
    const tell = (event: Event, source: PressSource) => listener(isTextField(event.target) ? 'text' : source);
    node.addEventListener('keydown', (event) => tell(event, 'key'), options);
    node.addEventListener(
      'pointerdown',
      (event) => tell(event, event.pointerType === 'mouse' ? 'mouse' : 'touch'),
      options,
    );
  });

/** Hears a pinch on a touchpad, and the wheel unless it has something to scroll. */
export const listenToWheelZoom = (view: View | null, listener: WheelZoom) =>
  listen(view, (node, options) => {
    const zoom = (event: WheelEvent) => {
      // A pinch comes as the wheel with Control held.
      const { ctrlKey, deltaX, deltaY, clientX, clientY } = event;
      if (Math.abs(deltaX) >= Math.abs(deltaY) || (!ctrlKey && findScroller(event.target as Element))) return;
      event.preventDefault();
      const step = Math.min(LARGEST_STEP, Math.abs(deltaY) / (ctrlKey ? PINCH_TO_DOUBLE : WHEEL_TO_DOUBLE));
      const { left, top } = node.getBoundingClientRect();
      listener(2 ** (-Math.sign(deltaY) * step), { x: clientX - left, y: clientY - top });
    };
    node.addEventListener('wheel', zoom, options);
  });
