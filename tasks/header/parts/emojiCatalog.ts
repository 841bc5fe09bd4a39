import { useEffect, useState } from 'react';
import { isSwedish } from '@/core/i18n/translate';
import { readEntry, writeEntry } from '@/platform/persistence/storage';
import { loadEmoji } from './loadEmoji';

/** The tabs of the board, each with the sign that stands for it. */
export const CATEGORY_SIGNS = {
  history: '🕘',
  emotion: '😀',
  people: '🧑',
  nature: '🦄',
  food: '🍔',
  activities: '⚾️',
  places: '✈️',
  objects: '💡',
  symbols: '🔣',
  flags: '🏳️',
};
export type Category = keyof typeof CATEGORY_SIGNS;

export type Emoji = [sign: string, english: string, swedish: string];
export type Catalog = Record<Exclude<Category, 'history'>, Emoji[]>;

const HISTORY_KEY = 'recentEmoji';
const HISTORY_LENGTH = 36;

export const nameOf = ([, english, swedish]: Emoji) => (isSwedish() ? swedish : english);

/** Those in whose name every typed word occurs, in either language. */
export function searchEmoji(catalog: Catalog, text: string) {
  const words = text.toLowerCase().split(/\s+/);
  return Object.values(catalog)
    .flat()
    .filter(([, ...names]) => names.some((name) => words.every((word) => name.toLowerCase().includes(word))));
}

/** The data is large, so it is loaded only when the board is first opened. `npm run emoji` writes it. */
async function load() {
  const [catalog, stored] = await Promise.all([
    loadEmoji() as Promise<Catalog>,
    readEntry(HISTORY_KEY).catch(() => null),
  ]);
  const all = Object.values(catalog).flat();
  const history = (stored ?? '').split(' ').flatMap((sign) => all.filter((emoji) => emoji[0] === sign));
  return { catalog, history };
}

/** Every emoji, and those that were last used on this device. */
export function useEmojiCatalog() {
  const [data, setData] = useState<{ catalog: Catalog; history: Emoji[] }>();
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => {
    if (!hasFailed) load().then(setData, () => setFailed(true));
  }, [hasFailed]);

  const remember = (used: Emoji) => {
    if (!data) return;
    const history = [used, ...data.history.filter((emoji) => emoji !== used)].slice(0, HISTORY_LENGTH);
    setData({ ...data, history });
    // A history that cannot be stored is no loss to speak of.
    writeEntry(HISTORY_KEY, history.map(([sign]) => sign).join(' ')).catch(() => {});
  };

  return { data, hasFailed, retry: () => setFailed(false), remember };
}
