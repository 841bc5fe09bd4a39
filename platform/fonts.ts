import { type FontSource, useFonts } from 'expo-font';

/** Makes the faces known by their names. True once text can be drawn, in the system's face if that failed. */
export function useFontsReady(fonts: Record<string, FontSource>, _first: string[]): boolean {
  const [loaded, failure] = useFonts(fonts);
  return loaded || Boolean(failure);
}
