/*
 * Resolves the fields of a suggestion, which is either a row with a `home_id` or a ready object.
 * The first goes through the resolvers of cards, the second answers from its own properties or a
 * default.
 */
import { cardFields } from '../cards/objects.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { valueFor } from '../related.ts';

/**
 * Counted in a subquery, so a card without such pions still gets a row, with 0.
 */
const cardCount = valueFor(
  `SELECT id, (SELECT count(*) FROM pions WHERE card_id = cards.id AND reference_id IS NOT NULL) AS value
   FROM cards WHERE id IN (SELECT value FROM json_each(?))`,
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
