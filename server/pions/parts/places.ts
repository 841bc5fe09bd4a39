import type { Context } from '../../context.ts';
import type { Database } from '../../db/database.ts';
import type { PionRow } from '../../db/rows.ts';
import { required } from '../../errors.ts';
import { refreshCovers } from '../../files/covers.ts';
import { ids } from '../../related.ts';
import { indexMovedLater } from '../../search/moved.ts';
import { refreshPions } from '../announce.ts';
import { filesIn } from '../contents.ts';
import { movePions, type Place } from '../pions.ts';

export function inCard(db: Database, cardId: string | null | undefined): Place {
  const card = db.row('cards', required(cardId, 'card'));
  return { home_id: card.home_id, card_id: card.id };
}

/** The folder, else the inbox of the home, else that of the person's only home. */
export function placeFor(
  { db, access }: Context,
  { card, home }: { card?: string | null; home?: string | null },
): Place {
  if (card) return inCard(db, card);
  return { home_id: access.homeFor(home), card_id: null };
}

/** Moves pions and tells of the places that they have left. */
export function moveAll(context: Context, pions: readonly PionRow[], to: Place) {
  const moving = pions.filter((pion) => pion.card_id !== to.card_id);
  const leavingHome = moving.filter((pion) => pion.home_id !== to.home_id);
  refreshCovers(context, ids(filesIn(context.db, ids(leavingHome))));
  movePions(context, moving, to);
  indexMovedLater(context);
  refreshPions(context, moving);
}
