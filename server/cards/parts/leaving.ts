// A folder leaves its home, for good or for another one. What lies in it goes along; what only points at it stays.

import type { Context } from '../../context.ts';
import type { CardRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { refreshCovers } from '../../files/covers.ts';
import { removePions } from '../../pions/pions.ts';
import { ids } from '../../related.ts';
import { indexMovedLater } from '../../search/moved.ts';
import { cardByTitle, cardsByAnyName } from '../cards.ts';
import { refreshTodos } from '../tiles.ts';
import { marksOf, setTags } from './tags.ts';
import { tellOfCard, tellOfEvents } from './tell.ts';

/** Takes a folder out of its tags and everybody's shortcuts, and tells the home. */
function leaveHome(context: Context, { id, home_id: homeId }: CardRow) {
  const { db, notify } = context;
  // Other folders, and the home itself, may show a picture that leaves with this one.
  refreshCovers(
    context,
    db.list('SELECT files.id FROM pions JOIN files ON pion_id = pions.id WHERE card_id = ?', id),
  );
  const marks = removePions(context, ids(marksOf(context, id)));
  db.run(
    `UPDATE shortcuts SET position = shortcuts.position - 1 FROM (SELECT * FROM shortcuts WHERE card_id = ?) AS leaving
     WHERE shortcuts.home_id = leaving.home_id AND shortcuts.user_id = leaving.user_id
       AND shortcuts.position > leaving.position`,
    id,
  );
  db.run('DELETE FROM shortcuts WHERE card_id = ?', id);
  tellOfCard(
    context,
    homeId,
    id,
    marks.map((mark) => mark.card_id as string),
  );
  tellOfEvents(context, homeId, id);
  notify.home(homeId, 'prefetchHome', { homeId });
}

export function deleteCard(context: Context, card: CardRow) {
  leaveHome(context, card);
  context.db.run('DELETE FROM cards WHERE id = ?', card.id);
}

/** Unties what stays behind: the folders, tasks and assets that are tagged with it. */
function untie(context: Context, { id }: CardRow) {
  const { db } = context;
  removePions(context, db.list('SELECT id FROM pions WHERE card_id = ? AND reference_id IS NOT NULL', id));
  db.run('DELETE FROM task_cards WHERE card_id = ?', id);
  db.run('DELETE FROM asset_cards WHERE card_id = ?', id);
  db.run('UPDATE assets SET space_id = NULL WHERE space_id = ?', id);
  db.run('UPDATE assets SET product_card_id = NULL WHERE product_card_id = ?', id);
}

/** A cover that was uploaded for this folder alone goes along; one borrowed from what stays is given back. */
function settleCover({ db }: Context, { id, image_id: cover }: CardRow, homeId: string) {
  if (!cover) return;
  db.run(
    `UPDATE files SET home_id = ?1 WHERE id = ?2 AND pion_id IS NULL AND parent_id IS NULL
       AND NOT EXISTS (SELECT 1 FROM cards WHERE image_id = ?2 AND home_id <> ?1)
       AND NOT EXISTS (SELECT 1 FROM homes WHERE image_id = ?2)
       AND NOT EXISTS (SELECT 1 FROM home_images WHERE file_id = ?2)`,
    homeId,
    cover,
  );
  db.run(
    'UPDATE cards SET image_id = (SELECT id FROM files WHERE id = ? AND home_id = ?) WHERE id = ?',
    cover,
    homeId,
    id,
  );
}

/** Moves folders to another home. Each keeps the tags that the new home has too, or that move with it. */
export function moveCards(context: Context, cards: CardRow[], homeId: string) {
  const { db, now } = context;
  const moving = cards
    .filter((card) => card.home_id !== homeId)
    .map((card) => ({
      card,
      tags: marksOf(context, card.id).flatMap((mark) => context.db.row('cards', mark.card_id).title ?? []),
    }));

  for (const { card } of moving) {
    if (cardByTitle(context, homeId, card.title))
      throw refuse(400, 'titleTakenThere', undefined, { title: card.title ?? '' });
    leaveHome(context, card);
    untie(context, card);
    db.update('cards', card.id, { home_id: homeId, updated_at: now().toISOString() });
  }

  for (const { card, tags } of moving) {
    const moved = { ...card, home_id: homeId };
    const kept = [...cardsByAnyName(context, homeId, tags).values()].flatMap((tag) => tag?.id ?? []);
    settleCover(context, card, homeId);
    tellOfCard(context, homeId, card.id, setTags(context, moved, kept));
    tellOfEvents(context, homeId, card.id);
    refreshTodos(context, moved);
  }
  indexMovedLater(context);
}
