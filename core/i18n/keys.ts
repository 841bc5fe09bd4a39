import type { enTranslations } from './en';

/** The shape of a language's table. The English one sets it. */
export type Translations = typeof enTranslations;

type Plural = { one: string; other: string };
type List = readonly unknown[];

/** The dotted paths from `Section` to each of its entries of the given kind. */
type Paths<Section, Entry> = {
  [Name in keyof Section & string]:
    | (Section[Name] extends Entry ? Name : never)
    | (Section[Name] extends string | List ? never : `${Name}.${Paths<Section[Name], Entry>}`);
}[keyof Section & string];

type At<Section, Path extends string> = Path extends `${infer Name}.${infer Rest}`
  ? At<Section[Name & keyof Section], Rest>
  : Section[Path & keyof Section];

/** The key of a text, such as "tabbar.home". The plural forms of a text are asked for by their common key. */
export type TextKey = Paths<Translations, string | Plural>;

/** What may follow a section's path, for a key that is put together: `TextKeyIn<'tabbar'>` holds "home". */
export type TextKeyIn<Section extends string> = Paths<At<Translations, Section>, string | Plural>;

/** The key of an entry that is a list, such as the month names. */
export type TextListKey = Paths<Translations, List>;
export type TextListItem<Key extends TextListKey> =
  At<Translations, Key> extends readonly (infer Item)[] ? Item : never;
