import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useLatest } from '@/ui/hooks/useLatest';

type Paging = { count: number; hasMore: boolean; isLoading: boolean; fetchMore?: () => void };

/**
 * A list asks for its next page whenever it comes to rest. One that does not fill its place cannot be scrolled, so it
 * asks by itself: once for each length, or a server that cannot be reached would be asked without end.
 */
export function usePagesOnDemand({ count, hasMore, isLoading, fetchMore }: Paging) {
  const heights = useRef({ view: 0, content: 0 }).current;
  const filledFrom = useRef(-1);

  const askAtRest = useLatest(() => {
    if (hasMore && !isLoading) fetchMore?.();
  });
  const fill = useLatest(() => {
    const isShort = heights.content > 0 && heights.content <= heights.view;
    if (!isShort || !hasMore || isLoading || filledFrom.current === count) return;
    filledFrom.current = count;
    fetchMore?.();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has come may still be too little
  useEffect(fill, [count, hasMore, isLoading]);

  return {
    askAtRest,
    measureView: ({ nativeEvent }: LayoutChangeEvent) => {
      heights.view = nativeEvent.layout.height;
      fill();
    },
    measureContent: (_width: number, height: number) => {
      heights.content = height;
      fill();
    },
  };
}
