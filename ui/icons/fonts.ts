import type { FontSource } from 'expo-font';

const inter = {
  regular: require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf') as FontSource,
  medium: require('@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf') as FontSource,
  semibold: require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf') as FontSource,
  bold: require('@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf') as FontSource,
  heavy: require('@expo-google-fonts/inter/800ExtraBold/Inter_800ExtraBold.ttf') as FontSource,
  semiboldItalic:
    require('@expo-google-fonts/inter/600SemiBold_Italic/Inter_600SemiBold_Italic.ttf') as FontSource,
  boldItalic: require('@expo-google-fonts/inter/700Bold_Italic/Inter_700Bold_Italic.ttf') as FontSource,
};

/** Every face that the text styles name, and the icon font. Load them before the first screen. */
export const appFonts: Record<string, FontSource> = {
  Rarivoduz: require('@/src/fonts/Rarivoduz.ttf') as FontSource,

  'Inter-Regular': inter.regular,
  'Inter-Medium': inter.medium,
  'Inter-SemiBold': inter.semibold,
  'Inter-Bold': inter.bold,

  'SF-UI-Text-Regular': inter.regular,
  'SF-UI-Text-Medium': inter.medium,
  'SF-UI-Display-Regular': inter.regular,
  'SF-UI-Display-Semibold': inter.semibold,
  'SF-Pro-Text-Regular': inter.regular,
  'SF-Pro-Text-Medium': inter.medium,
  'SF-Pro-Text-Semibold': inter.semibold,
  'SF-Pro-Display-Medium': inter.medium,
  'SF-Pro-Display-Semibold': inter.semibold,
  'SF-Pro-Display-Bold': inter.bold,
  'SF-Pro-Display-Heavy': inter.heavy,
  'SF-Pro-Display-SemiboldItalic': inter.semiboldItalic,
  'SF-Pro-Display-BoldItalic': inter.boldItalic,

  'FilsonSoft-Medium':
    require('@expo-google-fonts/varela-round/400Regular/VarelaRound_400Regular.ttf') as FontSource,
  'Lunar-Regular': inter.regular,
};

/** The Latin letters of the faces that the first screen is drawn in, at a fourteenth of the size. A phone needs none. */
export const latinFonts: Record<string, FontSource> =
  process.env.EXPO_OS === 'web'
    ? {
        'Inter-Regular': require('@fontsource/inter/files/inter-latin-400-normal.woff2') as FontSource,
        'Inter-Medium': require('@fontsource/inter/files/inter-latin-500-normal.woff2') as FontSource,
        'Inter-SemiBold': require('@fontsource/inter/files/inter-latin-600-normal.woff2') as FontSource,
        'Inter-Bold': require('@fontsource/inter/files/inter-latin-700-normal.woff2') as FontSource,
      }
    : {};

/** What the first screen needs beside them. */
export const FIRST_FONTS = ['Rarivoduz'];
