import type { View, ViewProps } from 'react-native';

// What gestures need of a browser, where a mouse and keys take part. A phone needs little of it.

type Stop = (() => void) | undefined;

/** By what a press began. Typing counts as `text`, as does a click or touch in a text field. */
export type PressSource = 'touch' | 'mouse' | 'key' | 'text';

/** `factor` is above 1 for closer; the point is measured from the view's corner. */
export type WheelZoom = (factor: number, point: { x: number; y: number }) => void;

/** A touch or click as it begins. `time` is when it was made, which may be long before the app can answer it. */
export type Tap = { target: { contains(other: unknown): boolean }; x: number; y: number; time: number };

export type TapFilter = {
  isStray: (tap: Tap) => boolean;
  /** How far from the first a stray tap may be. */
  reach: number;
  /** One that is not stray. */
  onTap: (tap: Tap) => void;
  /** What began as a tap scrolls. */
  onScroll: () => void;
};

/** Gives properties for the ground that everything lies on. A stray tap then reaches nothing that lies there. */
export const useTapFilter = ({ isStray, onTap, onScroll }: TapFilter): ViewProps => ({
  onStartShouldSetResponderCapture({ target, nativeEvent: { pageX, pageY, timestamp } }) {
    const tap = { target, x: pageX, y: pageY, time: timestamp };
    const isTaken = isStray(tap);
    if (!isTaken) onTap(tap);
    return isTaken;
  },
  onTouchCancel: onScroll,
});

/** As a view's `ref`: a drag within the view does not also press what it began on, nor pull a picture out. */
export const separateDragFromClick = (_view: View | null): Stop => undefined;

/** Leaves long presses to the app, where a browser would answer them too. */
export const keepLongPresses = (): Stop => undefined;

/** Keeps a finger from scrolling the view while `isHeld` says so. A phone is told that by `scrollEnabled`. */
export const holdTouchScrolling = (_view: View | null, _isHeld: () => boolean): Stop => undefined;

/** Hears that the mouse was let go, wherever that happens. */
export const listenToMouseUp = (_listener: () => void): Stop => undefined;

/** Tells of each press within the view before any gesture hears of it. */
export const listenToPresses = (_view: View | null, _listener: (source: PressSource) => void): Stop =>
  undefined;

/** Hears a pinch on a touchpad, and the wheel unless it has something to scroll. */
export const listenToWheelZoom = (_view: View | null, _listener: WheelZoom): Stop => undefined;
