import { enTranslations } from '@/core/i18n/en';
import { svTranslations } from '@/core/i18n/sv';
import suggested from '../../server/content/folders.json';
import todos from '../../server/content/todos.json';
import type { Language } from './fillHome';
import { texts } from './household';

/**
 * The tour names each control by its English text. What it is called in Swedish is read from the app's own texts, and
 * from what stands in the home.
 */

const swedish = new Map<string, Set<string>>();

/** Of "Open {{title}}" the word before the value is kept. */
const beforeValue = (text: string) => text.replace(/(?<=^\S+ ){{\w+}}$/, '');

function add(en: unknown, sv: unknown) {
  if (typeof en === 'string' && typeof sv === 'string') {
    const name = beforeValue(en);
    swedish.set(name, (swedish.get(name) ?? new Set()).add(beforeValue(sv)));
  } else if (en && sv && typeof en === 'object') {
    for (const [key, value] of Object.entries(en)) add(value, (sv as Record<string, unknown>)[key]);
  }
}
add(enTranslations, svTranslations);
for (const { titles } of suggested) for (const { en, sv } of titles) add(en, sv);
for (const { en, sv } of todos) add(en, sv);
for (const text of texts) if (typeof text !== 'string') add(...text);

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

function formsOf(text: string, language: Language): string {
  if (language === 'en' || /^\d+$/.test(text)) return escaped(text);
  const found = swedish.get(text);
  if (found) return `(?:${[...found].map(escaped).join('|')})`;
  const [first = ''] = text.match(/^\S+ /) ?? [];
  if (swedish.has(first)) return formsOf(first, language) + formsOf(text.slice(first.length), language);
  const parts = text.split(/(: |, )/);
  if (parts.length === 1) throw new Error(`There is no Swedish text for "${text}".`);
  return parts.map((part, place) => (place % 2 ? part : formsOf(part, language))).join('');
}

/** Matches the names that are this text, or begin with it and go on with a value: "Inbox 3", "Date, None". */
export const named = (text: string, language: Language) =>
  new RegExp(`^${formsOf(text, language)}(?=$|[,:]| \\d)`, 'i');
