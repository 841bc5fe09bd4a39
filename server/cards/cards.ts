import { namesOf } from '../content/catalogue.ts';
import type { Services } from '../context.ts';
import { titled, titleKey } from '../db/ids.ts';
import type { CardRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import { keyBy } from '../related.ts';

// No two folders of a home have the same title, whatever its case and spacing. Any number can have none.

const LONGEST_TITLE = 300;

/** A title as it is kept; null for none. */
export function cleanTitle(title: string | null | undefined): string | null {
  const clean =
    title
      ?.replace(/[\s\p{Cc}]+/gu, ' ')
      .trim()
      .normalize('NFC') || null;
  if (clean && clean.length > LONGEST_TITLE)
    throw refuse(400, 'titleTooLong', undefined, { most: String(LONGEST_TITLE) });
  return clean;
}

export function cardByTitle({ db }: Services, homeId: string, title: string | null | undefined) {
  const key = titleKey(title);
  return key
    ? db.get<CardRow>('SELECT * FROM cards WHERE home_id = ? AND title_key = ?', homeId, key)
    : undefined;
}

export interface WantedCard {
  homeId: string;
  title: string | null | undefined;
  /** Who makes it; nobody when the service does. */
  userId?: string | null;
}

/** The folder of that title, made when missing. Without a title it is always a new one. */
export function ensureCard(services: Services, wanted: WantedCard): CardRow {
  const title = cleanTitle(wanted.title);
  const { db, now } = services;
  const card = { home_id: wanted.homeId, ...titled(title), owner_id: wanted.userId };
  return cardByTitle(services, wanted.homeId, title) ?? db.add('cards', now(), card);
}

/** The folders that go by these titles, or by what they are called in the other language: "Sak" for "Item". */
export function cardsByAnyName({ db }: Services, homeId: string | null, titles: readonly string[]) {
  const keys = new Map(titles.map((title) => [title, [title, ...namesOf(title)].map(titleKey)]));
  const cards = db.all<CardRow>(
    'SELECT * FROM cards WHERE home_id = ? AND title_key IN (SELECT value FROM json_each(?))',
    homeId,
    [...keys.values()].flat(),
  );
  const byKey = keyBy(cards, 'title_key');
  return new Map(
    [...keys].map(([title, names]) => [title, names.map((key) => byKey.get(key)).find(Boolean)]),
  );
}

/** What the app calls the two tabs that every home begins with, and their folders: each means the folder of the tab. */
const TAB_NAMES = new Set(['Room', 'Rooms', 'Rum', 'Item', 'Items', 'Sak', 'Saker'].map(titleKey));

/** The folder that somebody means who types this title. */
export const cardCalled = (services: Services, homeId: string, title: string | null | undefined) =>
  title && TAB_NAMES.has(titleKey(title))
    ? cardsByAnyName(services, homeId, [title]).get(title)
    : cardByTitle(services, homeId, title);
