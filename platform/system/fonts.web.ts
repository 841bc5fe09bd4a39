import { useEffect } from 'react';
import type { FontParts, Fonts } from './fonts';

/** By then a slow line has brought all of the first screen. The other faces are fetched for a time without a network. */
const AFTER_THE_START = 10_000;

/** No face draws emoji, and one that is asked for them would be fetched for nothing. */
const ALL_BUT_EMOJI = 'U+0000-25FF, U+27C0-FDFF, U+FE10-FFFF';

/** Accents, arrows, fractions and the like, of which the parts of a face have only the common ones. */
const SIGNS = 'U+02CD-036F, U+2000-2319, U+2320-23CF, U+2400-25FC, U+27C0-2AFF';

/** In the browser build a font file is its address. */
function addFaces(fonts: Fonts, parts: FontParts) {
  for (const [name, file] of Object.entries(fonts)) {
    const small = parts.get(file) ?? [];
    for (const face of [{ file, range: small.length ? SIGNS : ALL_BUT_EMOJI }, ...small])
      document.fonts.add(
        new FontFace(name, `url("${face.file}")`, { display: 'block', unicodeRange: face.range }),
      );
  }
}

/** Of a face in parts, only the one with the Latin letters. */
const load = (names: string[]) =>
  void Promise.allSettled(names.map((name) => document.fonts.load(`1em "${name}"`)));

/**
 * A browser loads a face when a text first needs it, and holds back only that text. So nothing waits here. Those named
 * in `first` are asked for at once, or the first screen would be laid out twice: without them, and with them.
 */
export function askForFonts(fonts: Fonts, parts: FontParts, first: string[]) {
  addFaces(fonts, parts);
  load(first);
}

export function useFontsReady(fonts: Fonts): boolean {
  useEffect(() => {
    const timer = setTimeout(() => load(Object.keys(fonts)), AFTER_THE_START);
    return () => clearTimeout(timer);
  }, [fonts]);
  return true;
}
