/*
 * Keeps one handle whose methods look the list up at each call, so they do or give nothing until
 * it is mounted. `scrollToItem` differs: it stores a target in state, and an effect scrolls once
 * `onLoad` has come and the last `onLayout` had a width. An item's place in the content is its `y`
 * plus the offset of the first item.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useLatest } from '@/ui/hooks/useLatest';
import type { LongListHandle } from '../types';

/** In heights of the list. Further than this it jumps: a glide would only show cells that are not drawn yet. */
const LONGEST_GLIDE = 2;

type Target = { key: string; viewOffset: number; animated: boolean };

/**
 * In a list 800 high that stands at 1000, an offset of 2600 is still near, and 2700 is not.
 */
function isNear<Item>(list: FlashListRef<Item>, offset: number) {
  const distance = Math.abs(offset - list.getAbsoluteLastScrollOffset());
  return distance <= LONGEST_GLIDE * list.getWindowSize().height;
}

/** Fills a list's `ref`. The result is for the FlashList. */
export function useListHandle<Item>(ref: Ref<LongListHandle> | undefined, indexOf: (key: string) => number) {
  const list = useRef<FlashListRef<Item>>(null);
  const [target, setTarget] = useState<Target>();
  const [isLoaded, setLoaded] = useState(false);
  const [isHidden, setHidden] = useState(false);
  const latestIndexOf = useLatest(indexOf);

  // One object for life: the tab view takes another for a new list, which begins at its top.
  const [handle] = useState<LongListHandle>({
    scrollToItem: (key, { viewOffset = 0, animated = true } = {}) => setTarget({ key, viewOffset, animated }),
    scrollToOffset: ({ offset, animated = true }) =>
      list.current?.scrollToOffset({ offset, animated: animated && isNear(list.current, offset) }),
    scrollBy: (distance) =>
      list.current?.scrollToOffset({
        offset: Math.max(0, list.current.getAbsoluteLastScrollOffset() + distance),
        animated: false,
      }),
    getItemBox: (index) => {
      const layout = list.current?.getLayout(index);
      if (!list.current || !layout) return undefined;
      // With the first item at 100 and the list scrolled by 300, an item whose `y` is 500 has its
      // top at 300.
      const shift = list.current.getFirstItemOffset() - list.current.getAbsoluteLastScrollOffset();
      return { top: layout.y + shift, height: layout.height };
    },
    getItemOffset: (key) => {
      const layout = list.current?.getLayout(latestIndexOf(key));
      return layout && list.current ? list.current.getFirstItemOffset() + layout.y : undefined;
    },
    getScrollResponder: () => list.current?.getNativeScrollRef() ?? null,
    getScrollableNode: () => list.current?.getScrollableNode(),
  });
  useImperativeHandle(ref, () => handle, [handle]);

  // Without dependencies it runs after each render, so a waiting target is tried again when the
  // list loads or comes into sight.
  useEffect(() => {
    if (!target || !list.current) return;
    const index = indexOf(target.key);
    // An unknown key, at -1, does not wait: its target is dropped, or it would scroll later, when
    // such an item came.
    if (index >= 0 && (!isLoaded || isHidden)) return;
    setTarget(undefined);
    const layout = list.current.getLayout(index);
    if (!layout) return;
    const animated = target.animated && isNear(list.current, list.current.getFirstItemOffset() + layout.y);
    void list.current.scrollToIndex({ index, animated, viewOffset: -target.viewOffset });
  });

  return {
    ref: list,
    onLoad: () => setLoaded(true),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHidden(!nativeEvent.layout.width),
  };
}
