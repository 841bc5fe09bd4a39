// A tag is a folder, and the folder that carries it lies among its pions, as one of the type 'card'.
import type { Context } from '../../context.ts';
import type { CardRow, PionRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { addPion, removePions } from '../../pions/pions.ts';
import { ids } from '../../related.ts';
import { cardCalled, cleanTitle, ensureCard } from '../cards.ts';
import { refreshTips } from '../tiles.ts';

const MOST_TAGS = 100;

/** The marks of a folder's tags, in its own order. */
export const marksOf = ({ db }: Context, cardId: string) =>
  db.all<PionRow>('SELECT * FROM pions WHERE reference_id = ? ORDER BY reference_position', cardId);

export const tagIdsOf = (context: Context, cardId: string) =>
  marksOf(context, cardId).map((mark) => mark.card_id as string);

/** The folder of that title; one that is missing is made, with its tips. */
export function findOrMakeCard(context: Context, homeId: string, given: string | null | undefined) {
  const title = cleanTitle(given);
  const existing = cardCalled(context, homeId, title);
  if (existing) return { card: existing, made: false };
  const card = ensureCard(context, { homeId, title, userId: context.userId });
  refreshTips(context, card);
  return { card, made: true };
}

/**
 * The ids of the folders that a list of `{ id, title }` means. Without an id, or when that folder has left the home, it
 * is the folder of that title, made when missing. Those in `known` are only compared, so nothing is looked up or made
 * for them.
 */
export function readTags(
  context: Context,
  homeId: string,
  tags: unknown,
  known?: readonly string[] | null,
): string[] {
  const list = [tags ?? []].flat();
  if (list.length > MOST_TAGS) throw refuse(400, 'tooComplex');
  return list.flatMap((tag) => {
    const { id: given, title } = Object(tag) as Record<string, unknown>;
    const id = typeof given === 'string' ? given : null;
    if (id && known?.includes(id)) return id;
    const card = context.db.find('cards', id);
    if (card?.home_id === homeId) return card.id;
    if (typeof title === 'string' && cleanTitle(title)) return findOrMakeCard(context, homeId, title).card.id;
    if (card) throw refuse(403, 'notYours');
    return [];
  });
}

/** Gives a folder these tags and no others, each once. Answers the ids of the tags that came or went. */
export function setTags(context: Context, card: CardRow, tagIds: readonly string[]): string[] {
  const wanted = [...new Set(tagIds)].filter((id) => id !== card.id);
  const marks = new Map(marksOf(context, card.id).map((mark) => [mark.card_id as string, mark]));
  const dropped = [...marks].filter(([tagId]) => !wanted.includes(tagId));
  removePions(context, ids(dropped.map(([, mark]) => mark)));
  for (const [place, tagId] of wanted.entries()) {
    const mark = marks.get(tagId);
    if (mark) context.db.update('pions', mark.id, { reference_position: place });
    else
      addPion(context, {
        home_id: card.home_id,
        card_id: tagId,
        type: 'card',
        owner_id: context.userId,
        reference_id: card.id,
        reference_position: place,
      });
  }
  return [...dropped.map(([tagId]) => tagId), ...wanted.filter((id) => !marks.has(id))];
}
