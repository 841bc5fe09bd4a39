import { type RefObject, useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent, View, ViewProps } from 'react-native';
import { holdTouchScrolling, listenToMouseUp, separateDragFromClick } from '@/platform/input/pointer';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useLatest } from '@/ui/hooks/useLatest';
import type { LongListHandle } from '../types';

/** A row that is dragged this near to an end of the list scrolls it, by at most so many points a frame. */
const EDGE = 60;
const FASTEST_SCROLL = 16;

type Options = {
  list: RefObject<LongListHandle | null>;
  /** Of the rows that can be moved, in their own order. */
  keys: readonly string[];
  onDrop: (key: string, to: number) => void;
};

/** From -1 at the upper end of the list to 1 at the lower, and 0 away from both. */
function edgePull(top: number, bottom: number, listHeight: number) {
  const into = (distance: number) => Math.min(1, Math.max(0, 1 - distance / EDGE));
  return into(listHeight - bottom) - into(top);
}

/**
 * Follows the finger or the mouse that has lifted a row. The row changes places with each neighbour whose middle it
 * passes, so it stays near sight and mounted: a touch is lost with the view that it began on.
 */
export function useRowDrag({ list, keys, onDrop }: Options) {
  const [lifted, setLifted] = useState<{ key: string; index: number }>();
  const top = useAnimatedValue(0);
  const view = useRef<View>(null);
  const listHeight = useRef(0);
  const pointerY = useRef(0);
  /** Not state, since the next event may come before the next drawing. */
  const grip = useRef<{ top: number; pointerY: number }>(undefined);

  const lift = useLatest((key: string) => {
    const index = keys.indexOf(key);
    const box = list.current?.getItemBox(index);
    if (!box) return;
    grip.current = { top: box.top, pointerY: pointerY.current };
    top.setValue(box.top);
    setLifted({ key, index });
  });

  const drop = useLatest(() => {
    if (!grip.current) return;
    grip.current = undefined;
    setLifted(undefined);
    if (lifted) onDrop(lifted.key, lifted.index);
  });

  const follow = useLatest(() => {
    const own = lifted && list.current?.getItemBox(lifted.index);
    if (!lifted || !own || !grip.current) return;
    const travel = pointerY.current - grip.current.pointerY;
    const rowTop = Math.max(0, Math.min(grip.current.top + travel, listHeight.current - own.height));
    top.setValue(rowTop);

    const middleOf = (index: number) => {
      const box = index in keys ? list.current?.getItemBox(index) : undefined;
      return box ? box.top + box.height / 2 : Number.NaN;
    };
    let { index } = lifted;
    while (rowTop + own.height > middleOf(index + 1)) index += 1;
    if (index === lifted.index) while (rowTop < middleOf(index - 1)) index -= 1;
    if (index !== lifted.index) setLifted({ ...lifted, index });

    const pull = edgePull(rowTop, rowTop + own.height, listHeight.current);
    // Rows that cannot be moved may follow, and the last place must stay in sight.
    const isAtEnd = index === keys.length - 1 && own.top + own.height < listHeight.current - EDGE;
    if (pull * travel > 0 && !(pull > 0 && isAtEnd)) list.current?.scrollBy(pull * FASTEST_SCROLL);
  });

  const isDragging = Boolean(lifted);
  useEffect(() => {
    if (!isDragging) return;
    let frame = requestAnimationFrame(function step() {
      follow();
      frame = requestAnimationFrame(step);
    });
    const stopListening = listenToMouseUp(drop);
    return () => {
      cancelAnimationFrame(frame);
      stopListening?.();
    };
  }, [isDragging, follow, drop]);

  useEffect(() => holdTouchScrolling(view.current, () => Boolean(grip.current)), []);
  useEffect(() => separateDragFromClick(view.current), []);

  const track = ({ nativeEvent }: GestureResponderEvent) => {
    pointerY.current = nativeEvent.pageY;
    return Boolean(grip.current);
  };
  const handlers: ViewProps = {
    onLayout: ({ nativeEvent }) => {
      listHeight.current = nativeEvent.layout.height;
    },
    onStartShouldSetResponderCapture: track,
    onMoveShouldSetResponderCapture: track,
    // True keeps Android's scroll view from taking the touch.
    onResponderGrant: () => true,
    onResponderMove: track,
    onResponderTerminationRequest: () => false,
    onResponderTerminate: drop,
    onTouchEnd: drop,
    onTouchCancel: drop,
  };

  return { lifted, top, lift, viewProps: { ref: view, ...handlers } };
}
