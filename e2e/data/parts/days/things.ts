import type { Device } from './device';

export type Kind =
  | 'home'
  | 'folder'
  | 'note'
  | 'product'
  | 'event'
  | 'receipt'
  | 'link'
  | 'picture'
  | 'album'
  | 'list'
  | 'task';

/** Something that the people of the day know, and what it must say in the end. */
export type Thing = {
  /** The server's. Empty for what was made during the day, until a device shows it under its own. */
  id: string;
  kind: Kind;
  /** Its first title, by which the steps name it. */
  name: string;
  /** Where it has lain, the last place last: a home, a folder or a list. */
  places: Thing[];
  /** By field, as `sight.ts` names it: the last value, and whose it is. */
  wanted: Record<string, { value: unknown; by: Device }>;
  /** The words that were written in its texts, each by one person. */
  written: { field: string; word: string; by: Device }[];
  madeBy?: Device;
  isDeleted?: true;
};

export const isThing = (value: unknown): value is Thing =>
  typeof value === 'object' && value !== null && 'places' in value;

/** As the server names them. */
export const TYPES: Partial<Record<Kind, string>> = {
  product: 'brand',
  event: 'timeline',
  link: 'url',
  album: 'photo',
};

export const homeOf = (thing: Thing): Thing => {
  const place = thing.places.at(-1);
  return place ? homeOf(place) : thing;
};

/** One thing that a person can do. */
export type Deed = {
  name: string;
  to: readonly Kind[];
  /**
   * The field that it changes. One device alone changes it on each thing, so its last value is known. "tags:Red" is
   * whether the tags have it.
   */
  field?: string;
  /** The new value: the word itself, when left out. `other` is where something can go. */
  value?: (word: string, thing: Thing, other: (kind: Kind) => Thing | undefined) => unknown;
  /**
   * A text in which all of them write. Each adds a word to what the form shows, and saves it later. None may get lost, or
   * stand there twice.
   */
  writes?: string;
  makes?: Kind;
  deletes?: true;
  /** How often it is done, among the others. */
  weight?: number;
  /**
   * As the screen does it. False when the device does not show the thing, or it cannot be done there now. A function is
   * what happens when the screen is left, before the next step of this device. A place is named by its id.
   */
  act: (device: Device, id: string, value: never) => unknown;
};

/** On when it was off, and off when it was on. */
export const toggled = (field: string): Pick<Deed, 'field' | 'value'> => ({
  field,
  value: (_, { wanted }) => !wanted[field]?.value,
});
