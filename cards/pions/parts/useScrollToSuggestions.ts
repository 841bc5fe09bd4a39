import { type RefObject, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useFrame } from '@/ui/layers/useFrame';
import { edgeKey } from '@/ui/lists/SectionedList';
import type { LongListHandle } from '@/ui/lists/types';
import { hasNotch } from '@/ui/tokens';
import { SCROLL_DELAY } from './useScrollToPion';

const BELOW_SUGGESTIONS = hasNotch ? 76 : 48;

/** Keeps the titles for new folders in sight: the folder that is made of one pushes the others down. */
export function useScrollToSuggestions(list: RefObject<LongListHandle | null>) {
  const { height } = useFrame();
  const suggestionsHeight = useRef(0);
  const isDue = useRef(false);

  return {
    onSuggestionsLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      suggestionsHeight.current = nativeEvent.layout.height;
    },
    /** Once the list has changed its size. */
    scrollSoon: () => {
      isDue.current = true;
    },
    scrollIfDue: () => {
      if (!isDue.current) return;
      isDue.current = false;
      const viewOffset = height - BELOW_SUGGESTIONS - suggestionsHeight.current;
      setTimeout(
        () => list.current?.scrollToItem(edgeKey('footer', 'suggestions'), { viewOffset }),
        SCROLL_DELAY,
      );
    },
  };
}
