import { useInsertionEffect } from 'react';
import type { Fonts } from './fonts';

/** By then the first screen stands, and the faces that it did not need are fetched for a time without a network. */
const AFTER_THE_START = 2000;

/** The letters and signs of western Europe. */
const LATIN = 'U+0000-00FF, U+0131, U+0152-0153, U+2000-206F, U+20AC, U+2122, U+2212';

/** In the browser build a font file is its address. */
const facesOf = (fonts: Fonts, more?: FontFaceDescriptors) =>
  Object.entries(fonts).map(
    ([name, address]) => new FontFace(name, `url("${address}")`, { display: 'block', ...more }),
  );

const load = (faces: FontFace[]) => void Promise.allSettled(faces.map((face) => face.load()));

/**
 * A browser loads a face when a text first needs it, and holds back only that text. So nothing waits here. The small
 * `latin` files and the faces named in `first` are asked for at once, or the first screen would be laid out twice:
 * without them, and with them.
 */
export function useFontsReady(fonts: Fonts, latin: Fonts, first: string[]): boolean {
  useInsertionEffect(() => {
    const whole = facesOf(fonts);
    const small = facesOf(latin, { unicodeRange: LATIN });
    // Of two faces with one name, the later is asked first for a letter.
    const faces = [...whole, ...small];
    for (const face of faces) document.fonts.add(face);
    load([...small, ...whole.filter((face) => first.includes(face.family))]);
    const timer = setTimeout(() => load(whole), AFTER_THE_START);
    return () => {
      clearTimeout(timer);
      for (const face of faces) document.fonts.delete(face);
    };
  }, [fonts, latin, first]);
  return true;
}
