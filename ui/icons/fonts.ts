import letterRanges from '@fontsource/inter/unicode.json';
import type { FontSource } from 'expo-font';
import type { FontParts, Fonts } from '@/platform/system/fonts';

/** By weight and style, as the small files below are called. */
const inter = {
  '400-normal': require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf') as FontSource,
  '500-normal': require('@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf') as FontSource,
  '600-normal': require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf') as FontSource,
  '700-normal': require('@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf') as FontSource,
  '800-normal': require('@expo-google-fonts/inter/800ExtraBold/Inter_800ExtraBold.ttf') as FontSource,
  '600-italic':
    require('@expo-google-fonts/inter/600SemiBold_Italic/Inter_600SemiBold_Italic.ttf') as FontSource,
  '700-italic': require('@expo-google-fonts/inter/700Bold_Italic/Inter_700Bold_Italic.ttf') as FontSource,
};

/** Every face that the text styles name, and the icon font. */
export const appFonts: Fonts = {
  Rarivoduz: require('@/src/fonts/Rarivoduz.ttf') as FontSource,

  'Inter-Regular': inter['400-normal'],
  'Inter-Medium': inter['500-normal'],
  'Inter-SemiBold': inter['600-normal'],
  'Inter-Bold': inter['700-normal'],

  'SF-UI-Text-Regular': inter['400-normal'],
  'SF-UI-Text-Medium': inter['500-normal'],
  'SF-UI-Display-Regular': inter['400-normal'],
  'SF-UI-Display-Semibold': inter['600-normal'],
  'SF-Pro-Text-Regular': inter['400-normal'],
  'SF-Pro-Text-Medium': inter['500-normal'],
  'SF-Pro-Text-Semibold': inter['600-normal'],
  'SF-Pro-Display-Medium': inter['500-normal'],
  'SF-Pro-Display-Semibold': inter['600-normal'],
  'SF-Pro-Display-Bold': inter['700-normal'],
  'SF-Pro-Display-Heavy': inter['800-normal'],
  'SF-Pro-Display-SemiboldItalic': inter['600-italic'],
  'SF-Pro-Display-BoldItalic': inter['700-italic'],

  'FilsonSoft-Medium':
    require('@expo-google-fonts/varela-round/400Regular/VarelaRound_400Regular.ttf') as FontSource,
  'Lunar-Regular': inter['400-normal'],
};

const smallFiles =
  process.env.EXPO_OS === 'web'
    ? require.context(
        '../../node_modules/@fontsource/inter/files',
        false,
        /-([4-8]00-normal|[67]00-italic)\.woff2$/,
      )
    : undefined;

/** For a browser, the same faces by their letters: Latin, Greek and so on. A phone has the whole ones at hand. */
export const fontParts: FontParts = new Map(
  smallFiles &&
    Object.entries(inter).map(([style, whole]) => [
      whole,
      Object.entries(letterRanges).map(([letters, range]) => ({
        file: smallFiles<FontSource>(`./inter-${letters}-${style}.woff2`),
        range,
      })),
    ]),
);

/** The faces that the first screen is drawn in. */
export const FIRST_FONTS = ['Rarivoduz', 'Inter-Regular', 'Inter-Medium', 'Inter-SemiBold', 'Inter-Bold'];
