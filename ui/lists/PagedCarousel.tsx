import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { RING_INSIDE } from '@/platform/input/focus';
import { hasMouse, stepByArrowKeys } from '@/platform/input/scrolling';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { PageButton } from './parts/PageButton';
import { usePaging } from './parts/usePaging';

export type CarouselHandle = {
  /** Makes it the current page at once. `onPageChange` is not called. */
  scrollToPage: (index: number, animated?: boolean) => void;
};

type Props<Item> = Pick<ViewProps, 'testID' | 'onLayout'> & {
  data: readonly Item[];
  keyExtractor: (item: Item, index: number) => string;
  renderItem: (page: { item: Item; index: number }) => ReactNode;
  /** Of the carousel and of each page. The current page stays in sight when it changes. */
  width: number;
  /** Read once. A page that does not exist means the first. */
  initialPage?: number;
  /** A swipe came to rest on another page, a key or a button turned to one, or the current one was taken away. */
  onPageChange?: (index: number) => void;
  /** False holds the page, against keys and buttons too. */
  scrollEnabled?: boolean;
  /** So many pages on either side of the current one are mounted. `Infinity` mounts all. */
  drawAhead?: number;
  /** False leaves out the arrow keys and buttons, where something else turns the pages for mouse and keyboard. */
  controls?: boolean;
  /** From the top to the middle of the buttons, where something lies over the pages. */
  buttonsTop?: number;
  /** The arrow keys work at once, without a click or Tab first: for a carousel that fills its screen. */
  autoFocus?: boolean;
  /** The pages fill the height that this gives. Without one it is as high as the highest mounted page. */
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
};

/** Pages side by side, one in sight at a time. Only the current one can be reached by keyboard and screen reader. */
export function PagedCarousel<Item>({
  data,
  keyExtractor,
  renderItem,
  width,
  initialPage = 0,
  onPageChange,
  scrollEnabled = true,
  drawAhead = 2,
  controls = true,
  buttonsTop,
  autoFocus = false,
  style,
  testID,
  onLayout,
  ref,
}: Props<Item>) {
  const count = data.length;
  const frame = useRef<View>(null);
  const { page, inSight, scrollToPage, turn, scrollProps } = usePaging({
    count,
    width,
    initialPage,
    onPageChange,
  });
  const hasControls = isWeb && controls && count > 1;

  useImperativeHandle(ref, () => ({ scrollToPage }), [scrollToPage]);
  useEffect(() => {
    // A carousel that lies further down must not scroll its page.
    if (autoFocus && hasControls) (frame.current as HTMLElement | null)?.focus({ preventScroll: true });
  }, [autoFocus, hasControls]);

  const step = (by: number) => {
    if (!scrollEnabled) return;
    // The page that is left, and the button at the end, cannot keep the focus.
    frame.current?.focus();
    turn(by);
  };
  const isMounted = (index: number) =>
    Math.min(Math.abs(index - page), Math.abs(index - inSight)) <= drawAhead;

  return (
    <View
      ref={frame}
      // Around a whole screen a ring would say nothing.
      style={[{ width }, autoFocus && NO_FOCUS_RING, style]}
      onLayout={onLayout}
      {...(hasControls && {
        role: 'group',
        'aria-label': t('controls.page', { current: page + 1, amount: count }),
        tabIndex: 0,
        ...(!autoFocus && RING_INSIDE),
        ...stepByArrowKeys(step),
      })}
    >
      <ScrollView
        {...scrollProps}
        testID={testID}
        pagingEnabled
        nestedScrollEnabled
        // Switched off in a browser, it would also keep the finger from scrolling a list that it lies in.
        scrollEnabled={isWeb || scrollEnabled}
        style={isWeb && !scrollEnabled && styles.held}
        tabIndex={isWeb ? -1 : undefined}
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        keyboardShouldPersistTaps="handled"
      >
        {data.map((item, index) => (
          <View
            key={keyExtractor(item, index)}
            collapsable={false}
            style={[{ width }, isWeb && styles.stretched]}
            {...(index !== page && OUT_OF_REACH)}
          >
            {isMounted(index) && renderItem({ item, index })}
          </View>
        ))}
      </ScrollView>
      {hasControls && scrollEnabled && hasMouse() && (
        <>
          <PageButton step={-1} atEnd={page === 0} top={buttonsTop} onPress={step} />
          <PageButton step={1} atEnd={page === count - 1} top={buttonsTop} onPress={step} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Only a browser knows this property; `overflow` would lose against the scroll view's own.
  held: { overflowX: 'hidden' } as ViewStyle,
  // A browser puts each page into a box of its own, which it does not fill by itself.
  stretched: { flexGrow: 1, flexShrink: 1 },
});
