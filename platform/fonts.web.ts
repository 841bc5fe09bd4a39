import type { FontSource } from 'expo-font';
import { useInsertionEffect } from 'react';

/** By then the first screen stands, and the faces that it did not need are fetched for a time without a network. */
const AFTER_THE_START = 2000;

const load = (faces: FontFace[]) => void Promise.allSettled(faces.map((face) => face.load()));

/**
 * A browser loads a face when a text first needs it, and holds back only that text. So nothing waits here. The faces
 * named in `first` are asked for at once, or the first screen would be laid out twice: without them, and with them.
 */
export function useFontsReady(fonts: Record<string, FontSource>, first: string[]): boolean {
  useInsertionEffect(() => {
    // In the browser build a font file is its address.
    const faces = Object.entries(fonts).map(
      ([name, address]) => new FontFace(name, `url("${address}")`, { display: 'block' }),
    );
    for (const face of faces) document.fonts.add(face);
    load(faces.filter((face) => first.includes(face.family)));
    const timer = setTimeout(() => load(faces), AFTER_THE_START);
    return () => {
      clearTimeout(timer);
      for (const face of faces) document.fonts.delete(face);
    };
  }, [fonts, first]);
  return true;
}
