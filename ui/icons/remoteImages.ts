import { Image, PixelRatio } from 'react-native';
import { BUCKET_URL } from '@/core/config';

const density = PixelRatio.get();
const densitySuffix = density >= 3 ? '@3x' : density >= 2 ? '@2x' : '';

export const getHintURL = (picture: string, locale: string) =>
  `${BUCKET_URL}/hints/${picture}_${locale}${densitySuffix}.png`;

/** For icons that were added on the server after this app was built. */
export const getAppIconURL = (icon: string) => `${BUCKET_URL}/icons_app/${icon}.png`;

type TutorialOptions = { locale?: string; index?: number | string; ext?: string };

/** "search2_sv.webp" is the second slide in Swedish, "searchMain.webp" the picture in the list. */
export const getTutorialMediaURL = (
  name?: string | null,
  { locale, index, ext = 'webp' }: TutorialOptions = {},
) =>
  name
    ? `${BUCKET_URL}/howVorlaWorks/${name}/${name}${index || ''}${locale ? `_${locale}` : 'Main'}.${ext}`
    : null;

export const getImageSize = (uri: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });

/** Whether the address answers, whatever it holds. */
export const checkSVGExist = (address: string) =>
  fetch(address).then(
    ({ ok }) => ok,
    () => false,
  );
