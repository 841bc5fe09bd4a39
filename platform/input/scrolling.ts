import type { ScrollView, View } from 'react-native';

export type Scroller = Pick<ScrollView, 'getScrollableNode'>;

export type ScrollDragListener = {
  horizontal: boolean;
  /** False leaves the mouse to what lies in the view. */
  mouseDrags?: boolean;
  onGrab: () => void;
  onLetGo: () => void;
};

/** Tells when a person takes hold of a scroll view and lets it go. On a phone its own events do. */
export const trackScrollDrag = (
  _scrollView: Scroller,
  _listener: ScrollDragListener,
): (() => void) | undefined => undefined;

const touchListeners = new Set<() => void>();

/** Properties of the ground that everything lies on, which hears of each touch after all else. */
export const TELLS_TOUCHES: { onTouchStart?: () => void } = {
  onTouchStart() {
    for (const listener of touchListeners) listener();
  },
};

/** Hears each touch, also those within the scroll view: its own `onTouchStart` comes before. */
export function listenToTouches(_scrollView: Scroller, listener: () => void) {
  touchListeners.add(listener);
  return () => void touchListeners.delete(listener);
}

/** The `ref` of a row that scrolls sideways. It lets the mouse drag the row, which a phone does not need. */
export const letMouseDrag = (_row: Scroller | null): (() => void) | undefined => undefined;

/** For a view that lies over a list: the mouse wheel, and a finger that goes up or down, scroll the list there too. */
export const passScrollingTo = (
  _view: View | null,
  _scrollableNode: () => unknown,
): (() => void) | undefined => undefined;

/** Whether the person points with something that cannot swipe. */
export const hasMouse = () => false;

/** Properties for a view that makes the left and right arrow keys its own, except while a text in it is edited. */
export const stepByArrowKeys = (_onStep: (step: -1 | 1) => void): object => ({});

/** Has Tab and screen readers take the cells of a list by their indexes. A phone goes by their places on the screen. */
export function keepReadingOrder(_cells: Map<View, number>) {}

/** The style of a view that hides its overflow. A phone never scrolls such a view by itself. */
export const NEVER_SCROLLED: object = {};

/** Sets up the scroll bars of the page. On a phone they lie over the content. */
export const styleScrollBars = (): (() => void) | undefined => undefined;

/** Properties of a list beside whose content room is kept for the scroll bar. */
export const KEEPS_ROOM_FOR_BAR: object = {};

/** The width that the scroll bar of such a list takes from its content. */
export const getScrollBarWidth = () => 0;

/** The `ref` of a view that unfolds. On a phone the list stays where it is. */
export const showUnfolded = (_view: View | null) => {};

/** The style of a scroll view with a bar of this height over its top. A phone scrolls to nothing by itself. */
export const belowBar = (_height: number): object => ({});
