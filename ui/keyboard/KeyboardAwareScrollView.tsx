import { type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { isKeyboardUp, revealFocusedField } from '@/platform/input/keyboard';
import { Padding } from '@/ui/tokens';

type Props = ScrollViewProps & {
  /** The room to keep free below the focused field, as far as the content reaches. */
  gap?: number;
  ref?: Ref<ScrollView>;
};

/**
 * A scroll view that keeps its focused field above the keyboard, and stays where it is when the keyboard goes. It
 * adds no room of its own: the `Frame` shrinks it as the keyboard comes, and that new layout is what it answers to.
 */
export function KeyboardAwareScrollView({
  gap = 3 * Padding.SMALL,
  onLayout,
  onFocus,
  ref,
  ...others
}: Props) {
  const scrollView = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scrollView.current as ScrollView, []);

  const reveal = () => {
    if (scrollView.current && isKeyboardUp()) revealFocusedField(scrollView.current, gap);
  };

  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      {...others}
      onLayout={(event) => {
        onLayout?.(event);
        reveal();
      }}
      onFocus={(event) => {
        onFocus?.(event);
        reveal();
      }}
    />
  );
}
