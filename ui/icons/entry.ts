import type { ImageRequireSource } from 'react-native';

/** An image that ships with the app. */
export type AppImage = ImageRequireSource;

export type IconVariant =
  'squared' | 'free' | 'white' | 'round' | 'rich' | 'grey' | 'orange' | 'dark' | 'off' | 'active' | 'passive';

/** Any entry of the icon registry, for tables that keep whole entries and choose the variant later. */
export type AppIcon = Partial<Record<IconVariant, AppImage>> & {
  iconNames: Partial<Record<IconVariant, string>>;
};

/** File names are found again by data (an icon named by the server), so they follow this one rule. */
export const iconFileName = (baseName: string, variant: IconVariant) =>
  variant === 'squared' ? `${baseName}.png` : `${baseName}_${variant}.png`;

export function entry<V extends IconVariant>(baseName: string, images: Record<V, AppImage>) {
  const variants = Object.keys(images) as V[];
  const iconNames = Object.fromEntries(
    variants.map((variant) => [variant, iconFileName(baseName, variant)]),
  ) as Record<V, string>;
  return { ...images, iconNames };
}
