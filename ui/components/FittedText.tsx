import { useLayoutEffect, useRef } from 'react';
import { Text, type TextProps } from 'react-native';
import { isWeb } from '@/core/config';

const SMALLEST_SCALE = 0.7;

/** A browser cannot shrink a text by itself. */
function shrinkToFit(text: Text | null) {
  if (!isWeb || !(text instanceof HTMLElement)) return;
  text.style.zoom = '';
  const { clientWidth, scrollWidth } = text;
  // Both are rounded to whole pixels; one to spare keeps the ellipsis away.
  if (scrollWidth > clientWidth)
    text.style.zoom = `${Math.max(SMALLEST_SCALE, (clientWidth - 1) / scrollWidth)}`;
}

/** One line that shrinks to fit its place, and ends in an ellipsis when that is not enough. */
export function FittedText({ style, children, ...others }: TextProps) {
  const text = useRef<Text>(null);
  const fit = () => shrinkToFit(text.current);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text may need another size
  useLayoutEffect(fit, [children]);

  return (
    <Text
      ref={text}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={SMALLEST_SCALE}
      allowFontScaling={false}
      onLayout={isWeb ? fit : undefined}
      style={[{ flexShrink: 1 }, style]}
      {...others}
    >
      {children}
    </Text>
  );
}
