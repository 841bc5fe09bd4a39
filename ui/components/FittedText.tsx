import { useLayoutEffect, useRef } from 'react';
import { Text, type TextProps } from 'react-native';
import { isWeb } from '@/core/config';

const SMALLEST_SCALE = 0.7;

/** Less than the smallest step of a browser's layout. */
const MEASURING_ERROR = 0.01;

/** In fractions of a pixel: `scrollWidth` is rounded, and the least bit too much costs letters to the ellipsis. */
function measure(text: HTMLElement) {
  const { width, paddingLeft, paddingRight } = getComputedStyle(text);
  const letters = document.createRange();
  letters.selectNodeContents(text);

  const available = Number.parseFloat(width);
  const padding = Number.parseFloat(paddingLeft) + Number.parseFloat(paddingRight);
  // Rectangles are measured on the screen, where an animation may be scaling them.
  const scale = text.getBoundingClientRect().width / available;
  return { available, needed: letters.getBoundingClientRect().width / scale + padding };
}

/** A browser cannot shrink a text by itself. */
function shrinkToFit(text: Text | null, smallestScale: number) {
  if (!isWeb || !(text instanceof HTMLElement)) return;
  text.style.zoom = '';
  const { available, needed } = measure(text);
  // Letters do not shrink quite evenly; a pixel to spare keeps the ellipsis away.
  if (needed > available + MEASURING_ERROR)
    text.style.zoom = `${Math.max(smallestScale, (available - 1) / needed)}`;
}

/** One line that shrinks to fit its place, and ends in an ellipsis when that is not enough. */
export function FittedText({ minimumFontScale = SMALLEST_SCALE, style, children, ...others }: TextProps) {
  const text = useRef<Text>(null);
  const fit = () => shrinkToFit(text.current, minimumFontScale);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text may need another size
  useLayoutEffect(fit, [children]);

  return (
    <Text
      ref={text}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={minimumFontScale}
      allowFontScaling={false}
      onLayout={isWeb ? fit : undefined}
      style={[{ flexShrink: 1 }, style]}
      {...others}
    >
      {children}
    </Text>
  );
}
