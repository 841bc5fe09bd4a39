import { Color } from './colors';

/** The words that rows are described with. Style names are built from them, so each key equals its value. */
const words = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, key])) as { readonly [Key in K]: Key };

export const rowType = words(
  'freeTitle',
  'freeDescription',
  'richList',
  'value',
  'toggle',
  'richDate',
  'address',
  'header',
  'ellipsisMenu',
  'homePicker',
  'informationPicker',
  'tags',
  'tagsList',
  'accordion',
  'slider',
  'combined',
  'category',
);
export type RowType = keyof typeof rowType;

export const layoutType = words('list', 'picker', 'menu');
export const iconType = words('squared', 'free', 'freeWhite', 'number', 'thumb');

export const iconSize = words('big', 'large', 'normal', 'small');
export type IconSize = keyof typeof iconSize;

export const tableHeaderSize = words('big', 'small');
export type TableHeaderSize = keyof typeof tableHeaderSize;

/** How far the texts of a row grow with the text size set on the device. */
export const maxFontSizeMultiplier = 1.4;

export const ROW_MINHEIGHT = 52;
export const CATEGORY_ROW_MINHEIGHT = 48;
export const UNDERLINE_HEIGHT = 0.4;
/** The line between rows. It is a border: a view as thin as this is rounded down to nothing in Firefox. */
export const ROW_LINE = { borderBottomWidth: UNDERLINE_HEIGHT, borderBottomColor: Color.LIGHT_GREY } as const;
export const ELLIPSIS_CONTAINER_HEIGHT = 35;

// The square slot of an icon, the space to its right and the radius of its corners.
export const ICON_BIG_SIZE = 40;
export const ICON_BIG_MARGIN = 12;
export const ICON_BIG_RADIUS = 6;
export const ICON_LARGE_SIZE = 36;
export const ICON_LARGE_MARGIN = 12;
export const ICON_LARGE_RADIUS = 6;
export const ICON_NORMAL_SIZE = 28;
export const ICON_NORMAL_MARGIN = 12;
export const ICON_NORMAL_RADIUS = 6;
export const ICON_SMALL_SIZE = 20;
export const ICON_SMALL_MARGIN = 8;
export const ICON_SMALL_RADIUS = 4;
