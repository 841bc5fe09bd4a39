/*
 * Joins the scroll tracking of `useScrollRest` with the handlers that the list passes in. Three
 * events are needed by both, so they are written out after the spreads and call the tracker first,
 * then the list's own handler. For another prop of the same name, the list's replaces the
 * tracker's.
 */
import { type Ref, useImperativeHandle } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { KEEPS_ROOM_FOR_BAR } from '@/platform/input/scrolling';
import { isFromHiddenView, useScrollRest } from '@/ui/hooks/useScrollRest';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import type { ListProps } from '../types';

type Props = ScrollViewProps &
  Pick<ListProps<unknown>, 'keyboardGap' | 'onScrollStart' | 'onScrollRest'> & { ref?: Ref<ScrollView> };

/** The scroll view of a long list. */
export function Scroller({ keyboardGap, onScrollStart, onScrollRest, ref, ...props }: Props) {
  const scroll = useScrollRest({
    mouseDrags: false,
    restsAfterAnyMove: true,
    onStart: onScrollStart,
    onRest: () => onScrollRest?.(),
  });
  useImperativeHandle(ref, () => scroll.ref.current as ScrollView, [scroll.ref]);

  return (
    <KeyboardAwareScrollView
      {...scroll}
      {...props}
      {...KEEPS_ROOM_FOR_BAR}
      gap={keyboardGap}
      onScroll={(event) => {
        // Dropped before either hears of it, so the offset of a hidden view reaches neither the
        // tracker nor the list.
        if (isFromHiddenView(event.nativeEvent)) return;
        scroll.onScroll(event);
        props.onScroll?.(event);
      }}
      onScrollBeginDrag={(event) => {
        scroll.onScrollBeginDrag();
        props.onScrollBeginDrag?.(event);
      }}
      onScrollEndDrag={(event) => {
        scroll.onScrollEndDrag(event);
        props.onScrollEndDrag?.(event);
      }}
    />
  );
}
