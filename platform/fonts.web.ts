import type { FontSource } from 'expo-font';
import { useInsertionEffect } from 'react';

/** By then the first screen stands, and the faces that it did not need are fetched for a time without a network. */
const AFTER_THE_START = 2000;

/** A browser loads a face when a text first needs it, and holds back only that text. So nothing waits here. */
export function useFontsReady(fonts: Record<string, FontSource>): boolean {
  useInsertionEffect(() => {
    // In the browser build a font file is its address.
    const faces = Object.entries(fonts).map(
      ([name, address]) => new FontFace(name, `url("${address}")`, { display: 'block' }),
    );
    for (const face of faces) document.fonts.add(face);
    const timer = setTimeout(
      () => void Promise.allSettled(faces.map((face) => face.load())),
      AFTER_THE_START,
    );
    return () => {
      clearTimeout(timer);
      for (const face of faces) document.fonts.delete(face);
    };
  }, [fonts]);
  return true;
}
