import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { isWeb } from '@/core/config';
import { listenToTouches, trackScrollDrag } from '@/platform/input/scrolling';

/** So long without a movement counts as rest; a browser has no event for it that can be relied on. */
const QUIET = 100;

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A browser repeats its last scroll event a moment later. If the view is hidden by then, it wrongly says "at the top". */
export const isFromHiddenView = (event: NativeScrollEvent) => event.layoutMeasurement?.width === 0;

type Options = {
  horizontal?: boolean;
  /** False leaves the mouse to what lies in the view. */
  mouseDrags?: boolean;
  /** A rest also follows what no hand on the view has moved: the scroll bar, a screen reader, `scrollTo`. */
  restsAfterAnyMove?: boolean;
  /** Whoever touches something else means what stands here by then. So it rests at once, and `onRest` keeps it there. */
  restsAtTouchElsewhere?: boolean;
  /** The person began to move it. */
  onStart?: () => void;
  /** Every movement, whoever causes it. */
  onMove?: (offset: number) => void;
  /** The person let go. `stopsAt` is where the fling will end, if the platform knows; otherwise the offset. */
  onRelease?: (offset: number, stopsAt: number) => void;
  /** What the person moved has stopped. */
  onRest?: (offset: number) => void;
};

/**
 * Follows what a person does to a scroll view by finger, mouse, wheel or keys; `scrollTo` causes no release, and a
 * rest only if asked for. Spread the result over the view, which must be mounted together with the caller; its `ref` is
 * the view.
 */
export function useScrollRest(options: Options = {}) {
  const {
    horizontal = false,
    mouseDrags,
    restsAfterAnyMove = false,
    restsAtTouchElsewhere = false,
  } = options;
  const ref = useRef<ScrollView>(null);
  const latest = useRef(options);
  latest.current = options;

  const gesture = useRef({ offset: 0, held: false, active: false, moved: false, touched: false }).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const along = ({ x, y }: { x: number; y: number }) => (horizontal ? x : y);

  const rest = () => {
    const { moved, offset } = gesture;
    Object.assign(gesture, { active: false, moved: false });
    if (moved) latest.current.onRest?.(offset);
  };
  const awaitRest = () => {
    clearTimeout(timer.current);
    if (gesture.active && !gesture.held) timer.current = setTimeout(rest, QUIET);
  };
  const onTouch = () => {
    if (gesture.active && !gesture.held && !gesture.touched) {
      clearTimeout(timer.current);
      rest();
    }
    gesture.touched = false;
  };
  const onGrab = () => {
    Object.assign(gesture, { held: true, active: true });
    awaitRest();
  };
  const onLetGo = (stopsAt = gesture.offset) => {
    gesture.held = false;
    awaitRest();
    if (gesture.moved) latest.current.onRelease?.(gesture.offset, stopsAt);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the handlers read nothing but refs
  useEffect(() => {
    const stop =
      ref.current &&
      trackScrollDrag(ref.current, { horizontal, mouseDrags, onGrab, onLetGo: () => onLetGo() });
    return () => {
      stop?.();
      clearTimeout(timer.current);
    };
  }, [horizontal, mouseDrags]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: likewise
  useEffect(
    () => (restsAtTouchElsewhere && ref.current ? listenToTouches(ref.current, onTouch) : undefined),
    [restsAtTouchElsewhere],
  );

  return {
    ref,
    horizontal,
    scrollEventThrottle: 16,
    ...(restsAtTouchElsewhere &&
      !isWeb && {
        onTouchStart: () => {
          gesture.touched = true;
        },
      }),
    onScroll: ({ nativeEvent }: ScrollEvent) => {
      const offset = along(nativeEvent.contentOffset);
      // The browser repeats its last event a moment later.
      if (offset === gesture.offset || isFromHiddenView(nativeEvent)) return;
      if (gesture.active && !gesture.moved) latest.current.onStart?.();
      gesture.active ||= restsAfterAnyMove;
      Object.assign(gesture, { offset, moved: gesture.active });
      awaitRest();
      latest.current.onMove?.(offset);
    },
    onScrollBeginDrag: onGrab,
    onScrollEndDrag: ({ nativeEvent: { contentOffset, targetContentOffset } }: ScrollEvent) => {
      Object.assign(gesture, { offset: along(contentOffset), active: true, moved: true });
      onLetGo(along(targetContentOffset ?? contentOffset));
    },
  };
}
