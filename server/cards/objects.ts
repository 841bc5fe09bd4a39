/*
 * Answers the fields of a folder and the texts of its to-dos and tips. Most fields that need other
 * rows go through `related`, `belonging` or `reference`, whose queries take a whole list of
 * folders at once, so a long list does not cost a query per folder. The counts, the read mark and
 * the latest unread thing all draw on `newsOf`, which works them out for the person who asks.
 */
import { SERVICE } from '../accounts/objects.ts';
import { type Drawing, drawingOf } from '../content/catalogue.ts';
import type { Context } from '../context.ts';
import type { CardRow, PionRow } from '../db/rows.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { belonging, json, keyBy, reference, related } from '../related.ts';

interface News {
  id: string;
  /**
   * 1 or 0, as SQLite has no booleans.
   */
  unread: number;
  /**
   * Counts every to-do in the folder, seen or not, whereas the next two count only what this
   * person has not seen.
   */
  todos: number;
  tips: number;
  from_service: number;
  /** The row of the last unseen thing. */
  latest: number | null;
}

/**
 * What waits in each folder for the person who asks. A folder counts as read once it was opened; one's own, and those
 * from before one joined, always do.
 */
const newsOf = related<CardRow, News>((cards, { db, userId }) =>
  keyBy(
    db.all<News>(
      `SELECT cards.id,
         cards.owner_id IS NOT ?1
           AND cards.created_at > (SELECT joined_at FROM home_members WHERE home_id = cards.home_id AND user_id = ?1)
           AND NOT EXISTS (SELECT 1 FROM card_visits WHERE user_id = ?1 AND card_id = cards.id) AS unread,
         (SELECT count(*) FROM pions WHERE card_id = cards.id AND type = 'action') AS todos,
         count(*) FILTER (WHERE type = 'tip') AS tips,
         count(*) FILTER (WHERE type NOT IN ('action', 'tip')
           AND (auto_created OR (SELECT role FROM users WHERE id = pions.owner_id) >= 3)) AS from_service,
         max(pions.row) FILTER (WHERE type NOT IN ('action', 'tip') AND confirmed) AS latest
       FROM cards LEFT JOIN pions ON card_id = cards.id
         AND (type < 'card' OR type > 'card') -- two stretches of the index, around a tag's thousands of folders
         AND EXISTS (SELECT 1 FROM unseen_pions WHERE user_id = ?1 AND pion_id = pions.id)
       WHERE cards.row IN (SELECT value FROM json_each(?2)) GROUP BY cards.row`,
      userId,
      cards.map(({ row }) => row),
    ),
    'id',
  ),
);

/**
 * Makes a field out of one count. A folder without a row in the news gives 0, not null.
 */
const count =
  (name: 'todos' | 'tips' | 'from_service'): FieldResolver =>
  (card, args, context) =>
    newsOf(card, args, context)?.[name] ?? 0;

const drawn =
  (part: keyof Drawing): FieldResolver =>
  (card: CardRow, _, context: Context) =>
    drawingOf(context, card.title)[part];

const owner = reference('users', 'owner_id');
const cover = reference('files', 'image_id');

/** Who made it; without an owner the service did. */
export const createdBy: FieldResolver = (row, args, context) =>
  owner(row, args, context) ?? (row.auto_created ? SERVICE : null);

export const cardFields: Types[string] = {
  home: (card) => card.home_id,
  owner: (card) => card.owner_id,
  createdBy,
  // A folder without news counts as read.
  read: (card, args, context) => !newsOf(card, args, context)?.unread,
  actionPionsCount: count('todos'),
  unreadTipPionsCount: count('tips'),
  unreadVorlaCreatedPionsCount: count('from_service'),
  tags: belonging(
    'tagged',
    `SELECT cards.*, reference_id AS tagged FROM pions JOIN cards ON cards.id = card_id
     WHERE reference_id IN (SELECT value FROM json_each(?)) ORDER BY reference_position`,
  ),
  image: cover,
  headerImage: cover,
  placeholderImage: drawn('placeholderImage'),
  placeholderImageSvg: drawn('placeholderImageSvg'),
  backgroundColor: drawn('backgroundColor'),
  latestUnreadPion: related<CardRow, PionRow>((cards, context) => {
    // Folders with nothing unseen have null here, and the empty list makes `flatMap` leave them
    // out.
    const latest = cards.flatMap((card) => newsOf(card, {}, context)?.latest ?? []);
    if (latest.length === 0) return new Map();
    const sql = 'SELECT * FROM pions WHERE row IN (SELECT value FROM json_each(?))';
    // `latest` holds at most one row per folder, so no key occurs twice.
    return keyBy(context.db.all<PionRow>(sql, latest), 'card_id');
  }),
  /** Content in its order; to-dos and tips are asked for by themselves. */
  pions: belonging(
    'card_id',
    `SELECT * FROM pions WHERE card_id IN (SELECT value FROM json_each(?)) AND type NOT IN ('action', 'tip')
     ORDER BY card_id, position, row`,
  ),
};

/** A to-do or tip is kept in English, with its `translations`; each member reads it in their own language. */
function tileFor(pion: PionRow, { language }: Context) {
  // Taken out first, so that the translations themselves are not sent along.
  const { translations, ...payload } = json(pion);
  // The translation is laid over the English text. If it has a title but no content, the title is
  // replaced and the English content stays; without one for this language nothing changes.
  return { ...payload, ...translations?.[language] };
}

export const tileFields: Types[string] = {
  payload: (pion, _, context) => tileFor(pion, context),
  title: (pion, _, context) => tileFor(pion, context).title,
  content: (pion, _, context) => tileFor(pion, context).content,
};

export const types: Types = { Card: cardFields };
