import type { ScrollView } from 'react-native';

export type HandOnScroller = {
  horizontal: boolean;
  onGrab: () => void;
  onLetGo: () => void;
};

/** Tells when a person takes hold of a scroll view and lets it go. On a phone its own events do. */
export const followHand = (_scrollView: ScrollView, _hand: HandOnScroller): (() => void) | undefined =>
  undefined;
