import { type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useFieldInSight } from './useFieldInSight';

type Props = ScrollViewProps & {
  /** The room to keep free below the focused field, as far as the content reaches. */
  gap?: number;
  ref?: Ref<ScrollView>;
};

/** A scroll view that keeps its focused field above the keyboard. */
export function KeyboardAwareScrollView({ gap, onLayout, onFocus, onTouchEnd, ref, ...others }: Props) {
  const scrollView = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scrollView.current as ScrollView, []);
  const inSight = useFieldInSight(scrollView, gap);

  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      {...others}
      onLayout={(event) => {
        onLayout?.(event);
        inSight.onLayout();
      }}
      onFocus={(event) => {
        onFocus?.(event);
        inSight.onFocus();
      }}
      onTouchEnd={(event) => {
        onTouchEnd?.(event);
        inSight.onTouchEnd(event);
      }}
    />
  );
}
