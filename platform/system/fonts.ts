import { type FontSource, useFonts } from 'expo-font';

export type Fonts = Record<string, FontSource>;

/** Makes the faces known by their names. True once text can be drawn, in the system's face if that failed. */
export function useFontsReady(fonts: Fonts, _latin: Fonts, _first: string[]): boolean {
  const [loaded, failure] = useFonts(fonts);
  return loaded || Boolean(failure);
}

/** Only a browser can be asked before there is a first screen. */
export const askForFonts = (_fonts: Fonts, _latin: Fonts, _first: string[]): void => {};
