import { SERVICE } from '../accounts/objects.ts';
import { type Drawing, drawingOf } from '../content/catalogue.ts';
import type { Context } from '../context.ts';
import type { CardRow, PionRow } from '../db/rows.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { groupBy, ids, reference, related } from '../related.ts';

/** How many pions of each folder meet a condition. `unseen` is the pion's unseen mark of the person who asks. */
const count = (condition: string) =>
  related<CardRow, number>(
    (cards, { db, userId }) =>
      new Map(
        db
          .all<{ card_id: string; n: number }>(
            `SELECT card_id, count(*) AS n FROM pions
             LEFT JOIN unseen_pions unseen ON unseen.pion_id = pions.id AND unseen.user_id = ?
             LEFT JOIN users ON users.id = pions.owner_id
             WHERE card_id IN (SELECT value FROM json_each(?)) AND ${condition} GROUP BY card_id`,
            userId,
            ids(cards),
          )
          .map(({ card_id, n }) => [card_id, n]),
      ),
    0,
  );

const drawn =
  (part: keyof Drawing): FieldResolver =>
  (card: CardRow, _, context: Context) =>
    drawingOf(context, card.title)[part];

const owner = reference('users', 'owner_id');

/** Who made it; without an owner the service did. */
export const createdBy: FieldResolver = (row, args, context) =>
  owner(row, args, context) ?? (row.auto_created ? SERVICE : null);

export const types: Types = {
  Card: {
    home: (card) => card.home_id,
    owner: (card) => card.owner_id,
    createdBy,
    /** Seen once it was opened; one's own folders, and those from before one joined, count as seen. */
    read: related<CardRow, boolean>((cards, { db, userId }) => {
      const unread = new Set(
        db.list(
          `SELECT cards.id FROM cards JOIN home_members member ON member.home_id = cards.home_id AND member.user_id = ?1
           WHERE cards.id IN (SELECT value FROM json_each(?2)) AND owner_id IS NOT ?1 AND created_at > joined_at
             AND NOT EXISTS (SELECT 1 FROM card_visits WHERE user_id = ?1 AND card_id = cards.id)`,
          userId,
          ids(cards),
        ),
      );
      return new Map(cards.map(({ id }) => [id, !unread.has(id)]));
    }),
    actionPionsCount: count(`type = 'action'`),
    unreadTipPionsCount: count(`type = 'tip' AND unseen.pion_id IS NOT NULL`),
    unreadVorlaCreatedPionsCount: count(
      `type NOT IN ('action', 'tip') AND unseen.pion_id IS NOT NULL AND (auto_created = 1 OR users.role >= 3)`,
    ),
    tags: related<CardRow, object[]>(
      (cards, { db }) =>
        groupBy(
          db.all<{ tagged: string }>(
            `SELECT cards.*, reference_id AS tagged FROM pions JOIN cards ON cards.id = card_id
             WHERE reference_id IN (SELECT value FROM json_each(?)) ORDER BY reference_position`,
            ids(cards),
          ),
          'tagged',
        ),
      [],
    ),
    image: reference('files', 'image_id'),
    headerImage: reference('files', 'image_id'),
    placeholderImage: drawn('placeholderImage'),
    placeholderImageSvg: drawn('placeholderImageSvg'),
    backgroundColor: drawn('backgroundColor'),
    /** The last thing of another member that this person has not seen. */
    latestUnreadPion: related<CardRow, PionRow>(
      (cards, { db, userId }) =>
        new Map(
          db
            .all<PionRow>(
              `SELECT pions.*, max(created_at) FROM pions JOIN unseen_pions unseen ON unseen.pion_id = pions.id AND user_id = ?
               WHERE card_id IN (SELECT value FROM json_each(?)) AND confirmed = 1 AND type NOT IN ('action', 'tip')
               GROUP BY card_id`,
              userId,
              ids(cards),
            )
            .map((pion) => [pion.card_id as string, pion]),
        ),
    ),
    /** Content in its order; to-dos and tips are asked for by themselves. */
    pions: related<CardRow, PionRow[]>(
      (cards, { db }) =>
        groupBy(
          db.all<PionRow>(
            `SELECT * FROM pions WHERE card_id IN (SELECT value FROM json_each(?)) AND type NOT IN ('action', 'tip')
             ORDER BY card_id, position, row`,
            ids(cards),
          ),
          'card_id',
        ),
      [],
    ),
  },
};
