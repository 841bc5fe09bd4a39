import { type RefObject, useRef } from 'react';
import type { GestureResponderEvent, ScrollView } from 'react-native';
import { isKeyboardUp, revealFocusedField } from '@/platform/input/keyboard';
import { Padding } from '@/ui/tokens';

/**
 * Properties for a scroll view that keeps its focused field above the keyboard, with `gap` below it, and stays where it is
 * when the keyboard goes. It gets no more room: the `Frame` shrinks it as the keyboard comes, and that new layout is what
 * this answers to.
 */
export function useFieldInSight(scrollView: RefObject<ScrollView | null>, gap = 3 * Padding.SMALL) {
  const lastTap = useRef<GestureResponderEvent>(undefined);
  const reveal = () => {
    if (scrollView.current && isKeyboardUp()) revealFocusedField(scrollView.current, gap, lastTap.current);
  };
  return {
    onLayout: reveal,
    onFocus: reveal,
    onTouchEnd: (event: GestureResponderEvent) => {
      lastTap.current = event;
    },
  };
}
