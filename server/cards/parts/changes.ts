import type { Context } from '../../context.ts';
import { titled } from '../../db/ids.ts';
import type { CardRow } from '../../db/rows.ts';
import { isDoneAgain } from '../../doneBefore.ts';
import { refuse } from '../../errors.ts';
import { attachToHome } from '../../files/attach.ts';
import { stillDue } from '../../lateChanges.ts';
import { merged } from '../../order.ts';
import { cardByTitle, cleanTitle } from '../cards.ts';
import { refreshTips, refreshTodos } from '../tiles.ts';
import { findOrMakeCard, readTags, setTags, tagIdsOf } from './tags.ts';
import { tellOfCard, tellOfEvents } from './tell.ts';

export interface CardChanges {
  title?: string | null;
  /** What a new title or cover may replace. Another one was given by somebody else meanwhile. */
  known?: unknown;
  tags?: unknown;
  /** Of a change: the ids of the tags that the device knew. */
  knownTags?: string[] | null;
  /** The cover: the id of a picture or a document. */
  image?: string | null;
}

/**
 * A title that is taken gives the folder that has it, with the tags added: asking twice makes one folder. `made` tells
 * the two apart, so that whoever gives a new folder up does not delete one that was there.
 */
export function createCard(
  context: Context,
  homeId: string,
  { title, tags }: CardChanges,
): CardRow & { made: boolean } {
  const { card, made } = findOrMakeCard(context, homeId, title);
  if (made) context.db.update('cards', card.id, { creation_key: context.idempotencyKey });
  const changed = setTags(context, card, [...tagIdsOf(context, card.id), ...readTags(context, homeId, tags)]);
  // Among the recent folders at once, though not yet viewed.
  if (made) noteVisit(context, card, 0);
  if (made || changed.length > 0) tellOfCard(context, homeId, card.id, changed);
  if (changed.length > 0) refreshTodos(context, card);
  return Object.assign(context.db.row('cards', card.id), { made });
}

function rename(context: Context, card: CardRow, given: string | null, known: unknown) {
  const title = cleanTitle(given);
  if (!('title' in stillDue(card, { title }, known))) throw refuse(409, 'changedMeanwhile');
  const other = cardByTitle(context, card.home_id, title);
  if (other && other.id !== card.id) throw refuse(409, 'titleTaken', { existingCardId: other.id });
  context.db.update('cards', card.id, titled(title));
}

function changeTags(context: Context, card: CardRow, tags: unknown, known: CardChanges['knownTags']) {
  const wanted = readTags(context, card.home_id, tags, known);
  return setTags(context, card, merged(tagIdsOf(context, card.id), wanted, known));
}

/** Changes what is given; null clears. */
export function updateCard(
  context: Context,
  card: CardRow,
  { title, known, tags, knownTags, image: cover }: CardChanges,
): CardRow {
  const { db, notify, now } = context;
  const { id, home_id: homeId } = card;
  if (isDoneAgain(context, id, true)) return card;
  if (title !== undefined) rename(context, card, title, known);
  const { image } = cover === undefined ? {} : stillDue({ image: card.image_id }, { image: cover }, known);
  if (image) attachToHome(context, image, homeId, ['image', 'pdf']);
  const changedTags = tags === undefined ? [] : changeTags(context, card, tags, knownTags);
  db.update('cards', id, { image_id: image === '' ? null : image, updated_at: now().toISOString() });

  const updated = context.db.row('cards', id);
  tellOfCard(context, homeId, id, changedTags);
  if (changedTags.length > 0) refreshTodos(context, updated);
  if (updated.title !== card.title) {
    refreshTips(context, updated, card.title);
    tellOfEvents(context, homeId, id);
    if (db.get('SELECT 1 FROM shortcuts WHERE card_id = ?', id))
      notify.home(homeId, 'prefetchHome', { homeId });
  }
  return updated;
}

export function noteVisit({ db, now, userId }: Context, card: CardRow, visits = 1) {
  db.run(
    `INSERT INTO card_visits (user_id, card_id, home_id, visits, visited_at) VALUES (?, ?, ?, ?, ?)
     ON CONFLICT DO UPDATE SET visits = visits + excluded.visits, visited_at = excluded.visited_at`,
    userId,
    card.id,
    card.home_id,
    visits,
    now().toISOString(),
  );
}
