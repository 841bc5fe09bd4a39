import type { ScrollView } from 'react-native';

export type Scroller = Pick<ScrollView, 'getScrollableNode'>;

export type ScrollDragListener = {
  horizontal: boolean;
  onGrab: () => void;
  onLetGo: () => void;
};

/** Tells when a person takes hold of a scroll view and lets it go. On a phone its own events do. */
export const trackScrollDrag = (
  _scrollView: Scroller,
  _listener: ScrollDragListener,
): (() => void) | undefined => undefined;

/** Properties for a view that lies over a list, so that the mouse wheel still scrolls the list. */
export const passWheelTo = (_scrollableNode: () => unknown): object => ({});
