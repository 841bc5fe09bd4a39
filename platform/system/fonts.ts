import { type FontSource, useFonts } from 'expo-font';

export type Fonts = Record<string, FontSource>;

/** By the file of a whole face, smaller ones with the letters of a range each. For a letter, the last is asked first. */
export type FontParts = Map<FontSource, { file: FontSource; range: string }[]>;

/** Makes the faces known by their names. True once text can be drawn, in the system's face if that failed. */
export function useFontsReady(fonts: Fonts): boolean {
  const [loaded, failure] = useFonts(fonts);
  return loaded || Boolean(failure);
}

/** Only a browser can be asked before there is a first screen, and whatever draws one there has to ask. */
export const askForFonts = (_fonts: Fonts, _parts: FontParts, _first: string[]): void => {};
