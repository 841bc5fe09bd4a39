/*
 * Turns React Native text styles into CSS, as an object for a style prop or as one string of
 * declarations built from that object.
 */
import type { TextStyle } from 'react-native';

function cssValueOf(property: string, value: unknown) {
  if (property === 'fontFamily') return `"${value}", sans-serif`;
  // Of the numbers only a font weight stays bare: fontSize 23 gives `23px`.
  return typeof value === 'number' && property !== 'fontWeight' ? `${value}px` : String(value);
}

export const cssOf = (style: TextStyle): Record<string, string> =>
  Object.fromEntries(
    Object.entries(style).flatMap(([property, value]) =>
      value == null ? [] : [[property, cssValueOf(property, value)]],
    ),
  );

export const cssTextOf = (style: TextStyle) =>
  Object.entries(cssOf(style))
    .map(([property, value]) => `${property.replace(/[A-Z]/g, '-$&').toLowerCase()}: ${value};`)
    .join(' ');
