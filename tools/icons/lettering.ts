import sharp, { type OverlayOptions } from 'sharp';

const FACES = {
  semibold: ['Inter SemiBold', '600SemiBold/Inter_600SemiBold.ttf'],
  bold: ['Inter Bold', '700Bold/Inter_700Bold.ttf'],
} as const;

const POINTS_PER_INCH = 72;

/**
 * Words as a picture, `size` in pixels, centred about a point. The face comes from the app's own font package, so the
 * words look alike on every machine.
 */
export const lettering = async (
  words: string,
  { size, x, y, colour = '#FFFFFF', face = 'semibold' }: LetteringOptions,
): Promise<OverlayOptions & { width: number }> => {
  const [font, file] = FACES[face];
  const { data, info } = await sharp({
    text: {
      text: `<span foreground="${colour}">${words.replaceAll('&', '&amp;')}</span>`,
      font: `${font} ${size}`,
      fontfile: require.resolve(`@expo-google-fonts/inter/${file}`),
      dpi: POINTS_PER_INCH,
      rgba: true,
      align: 'centre',
    },
  })
    .png()
    .toBuffer({ resolveWithObject: true });
  return {
    input: data,
    width: info.width,
    left: Math.round(x - info.width / 2),
    top: Math.round(y - info.height / 2),
  };
};

type LetteringOptions = {
  size: number;
  x: number;
  y: number;
  colour?: string;
  face?: keyof typeof FACES;
};
