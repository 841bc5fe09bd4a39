import { cardCalled } from '../../cards/cards.ts';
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

export interface Wanted {
  home?: string | null;
  card?: string | null;
  /** Without `card`, the title of the folder. What the app takes for a new one can be there already. */
  cardTitle?: string | null;
}

/** The folder, else the inbox of the home, else that of the person's only home. */
export function placeFor(context: Context, { home, card, cardTitle }: Wanted): Place {
  if (card) return inCard(context.db, card);
  const home_id = context.access.homeFor(home);
  return { home_id, card_id: cardCalled(context, home_id, cardTitle)?.id ?? null };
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
