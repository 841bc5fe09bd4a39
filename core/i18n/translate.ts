import { isKavloApp } from '@/core/config';
import { dayjs } from '@/core/dates/dayjs';
import { getDeviceLocale, setPageLanguage } from '@/platform/system/locale';
import { enTranslations } from './en';
import type { TextKey, TextListItem, TextListKey } from './keys';
import { svTranslations } from './sv';

const localesList = { en: 'en-GB', us: 'en-US', sv: 'sv-SE' } as const;

/** The locales that have texts of their own. */
export type AppLocale = 'en-GB' | 'sv-SE';
export type ShortenedLocale = 'en' | 'sv';

/** `name` ends the key of the language's own name ("settings.swedish"); `shortenedName` is what the server stores. */
export const languages: Record<AppLocale, { name: string; shortenedName: ShortenedLocale }> = {
  'en-GB': { name: 'english', shortenedName: 'en' },
  'sv-SE': { name: 'swedish', shortenedName: 'sv' },
};
export const languagesArray = [languages['en-GB'], languages['sv-SE']];

type TextNode = string | readonly unknown[] | TextTree;
type TextTree = { readonly [key: string]: TextNode };
export type TextParams = Record<string, string | number | null | undefined>;

/** Swedish falls back to English, never the other way. Functions, so that a language is loaded only when it is read. */
const TABLES: Record<AppLocale, (() => TextTree)[]> = {
  'en-GB': [() => enTranslations],
  'sv-SE': [() => svTranslations, () => enTranslations],
};

let currentLocale: string | null | undefined = isKavloApp ? localesList.en : getDeviceLocale();

const languagePart = (locale: string) => locale.split('-', 1)[0] ?? '';

/** The one place that reduces a language label or any device tag ("sv", "en-US", "de") to a locale with texts. */
export const toAppLocale = (language: string | null | undefined): AppLocale =>
  languagePart(language ?? '').toLowerCase() === 'sv' ? localesList.sv : localesList.en;

export const getCurrentLocale = () => toAppLocale(currentLocale);
export const getShortenedCurrentLocale = () => languages[getCurrentLocale()].shortenedName;
export const isEnglish = () => getCurrentLocale() === localesList.en;
export const isSwedish = () => getCurrentLocale() === localesList.sv;

/** Month and day names, as every date without a language of its own shows them. */
export const setDateLocale = () => {
  dayjs.locale(isEnglish() ? 'en-gb' : 'sv');
};

/** Dates follow each change, so that no English month ends up in a Swedish sentence. */
export const setCustomLocale = (language?: string | null) => {
  currentLocale = language;
  setDateLocale();
  setPageLanguage(getShortenedCurrentLocale());
};
export const setDeviceLocale = () => setCustomLocale(languagePart(getDeviceLocale()));

const isTree = (node: TextNode | undefined): node is TextTree =>
  typeof node === 'object' && !Array.isArray(node);

const find = (table: TextTree, path: string[]) =>
  path.reduce<TextNode | undefined>(
    (node, step) => (isTree(node) && Object.hasOwn(node, step) ? node[step] : undefined),
    table,
  );

const pluralEntry = (tree: TextTree, count: unknown) => {
  if (count === 0 && tree.zero !== undefined) return tree.zero;
  return count === 1 ? tree.one : tree.other;
};

const lookUp = (key: string, params?: TextParams): TextNode => {
  const path = key.split('.');
  for (const table of TABLES[getCurrentLocale()]) {
    const node = find(table(), path);
    if (node !== undefined) {
      return (isTree(node) && params?.count !== undefined ? pluralEntry(node, params.count) : node) ?? key;
    }
  }
  return key;
};

/**
 * The text of a dotted key in the current language, its {{placeholders}} filled from `params`; `params.count` also
 * chooses between `zero`, `one` and `other`. A key without a text gives itself, so that a gap shows but breaks nothing.
 */
export const t = (key: TextKey, params?: TextParams): string => {
  const text = lookUp(key, params);
  if (typeof text !== 'string') return key;
  return text.includes('{{') ? text.replace(/{{(\w+)}}/g, (_, name) => String(params?.[name] ?? '')) : text;
};
export const translate = t;

/** The few entries that are lists, such as the month names. */
export const tList = <Key extends TextListKey>(key: Key): readonly TextListItem<Key>[] => {
  const list = lookUp(key);
  return Array.isArray(list) ? list : [];
};
