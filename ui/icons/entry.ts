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

/** Makes an entry when it is first asked for. */
export const entry =
  <V extends IconVariant>(baseName: string, load: () => Record<V, AppImage>) =>
  () => {
    const images = load();
    const variants = Object.keys(images) as V[];
    const iconNames = Object.fromEntries(
      variants.map((variant) => [variant, iconFileName(baseName, variant)]),
    ) as Record<V, string>;
    return { ...images, iconNames };
  };

/** Each image is a module to load, and the first screen shows ten of some five hundred. */
export function lazyProperties<Makers extends Record<string, () => object>>(makers: Makers) {
  const table = {};
  for (const [key, make] of Object.entries(makers)) {
    let made: object | undefined;
    Object.defineProperty(table, key, { enumerable: true, get: () => (made ??= make()) });
  }
  return table as { readonly [Key in keyof Makers]: ReturnType<Makers[Key]> };
}

const has = (value: unknown, ...names: string[]) =>
  typeof value === 'object' && value !== null && names.every((name) => name in value);

/** A whole entry of the registry, whose variant is still to be chosen. */
export const isIconEntry = (source: unknown): source is AppIcon => has(source, 'iconNames');

/**
 * An image of the app, as opposed to a remote `{ uri }`. A phone numbers its images; the browser gives them an address
 * and their measures, tests the path of their file.
 */
export const isPackagedImage = (source: unknown): source is AppImage =>
  typeof source === 'number' || has(source, 'testUri') || has(source, 'uri', 'width', 'height');
