import { cardFields } from '../cards/objects.ts';
import type { CardRow } from '../db/rows.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { ids, related } from '../related.ts';

const cardCount = related<CardRow, number>(
  (cards, { db }) =>
    new Map(
      db
        .all<{ card_id: string; n: number }>(
          `SELECT card_id, count(*) AS n FROM pions
           WHERE card_id IN (SELECT value FROM json_each(?)) AND reference_id IS NOT NULL GROUP BY card_id`,
          ids(cards),
        )
        .map(({ card_id, n }) => [card_id, n]),
    ),
  0,
);

/** A suggestion is a folder of the home, or comes ready from the catalogue. */
const ofFolder = (
  name: string,
  otherwise: unknown = null,
  read = cardFields[name],
): [string, FieldResolver] => [
  name,
  (suggestion, args, context) =>
    suggestion.home_id ? read?.(suggestion, args, context) : (suggestion[name] ?? otherwise),
];

export const types: Types = {
  Suggestion: Object.fromEntries([
    ofFolder('image'),
    ofFolder('placeholderImage'),
    ofFolder('placeholderImageSvg'),
    ofFolder('backgroundColor'),
    ofFolder('tags', []),
    ofFolder('pions', []),
    ofFolder('cardCount', 0, cardCount),
  ]),
};
