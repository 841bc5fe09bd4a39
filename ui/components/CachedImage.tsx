import { Image, type ImageProps } from 'expo-image';

/**
 * A picture that is kept on the device once it is fetched. Without an `alt` it is decoration, and a screen reader
 * passes it by. Take this and not the package's own, which loses `alt` on its way to the browser's page.
 */
export const CachedImage = ({ alt = '', ...others }: ImageProps) => (
  <Image accessibilityLabel={alt} {...others} />
);
