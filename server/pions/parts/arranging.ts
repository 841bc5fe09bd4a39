/*
 * Deletes, moves, copies and reorders pions. Moves and copies first pass `chosenPions`, which
 * limits how much is taken at once and refuses the service's own types; deleting skips that check.
 * Copying has two halves: the files are prepared first, which takes time, and the rows are written
 * in the function handed to `commitFiles`. Changes are announced after the rows are written.
 */
import type { Context } from '../../context.ts';
import { allCreatedBefore } from '../../createdBefore.ts';
import { refuse, required } from '../../errors.ts';
import type { Copy } from '../../files/copies.ts';
import { refreshCovers } from '../../files/covers.ts';
import { commitFiles } from '../../files/storeFile.ts';
import type { Operations } from '../../operations.ts';
import { ids } from '../../related.ts';
import { announceAdded, refreshPion, refreshPions } from '../announce.ts';
import { fewEnough } from '../atOnce.ts';
import { filesIn } from '../contents.ts';
import { removePions } from '../pions.ts';
import { addPionCopy, type PionCopy, preparePionCopy } from './copying.ts';
import { requireInformation } from './kinds.ts';
import { inCard, moveAll } from './places.ts';

type Chosen = { card?: string | null; ids?: string[] | null };

/** What is gone already is no fault: a phone that missed the answer asks again, and must be able to let go. */
function deleteAll(context: Context, wanted: readonly string[]) {
  // `filesIn` finds files only by their pion, so they are looked up while the pions still stand.
  refreshCovers(context, ids(filesIn(context.db, wanted)));
  const removed = removePions(context, wanted);
  refreshPions(context, removed);
  return removed;
}

/**
 * One pion of the service's own refuses the whole request, before anything is changed.
 */
function chosenPions({ db }: Context, { ids: wanted }: Chosen) {
  const pions = fewEnough(db, wanted ?? []);
  for (const { type } of pions) requireInformation(type);
  return pions;
}

export const arranging: Operations = {
  'Mutation.deletePion': {
    access: { pion: 'id?' },
    // A missing id becomes an empty list, so there is nothing to refuse.
    resolve: ({ id }: { id?: string | null }, context) => deleteAll(context, id ? [id] : [])[0],
  },

  'Mutation.deletePions': {
    access: { pion: 'ids?' },
    resolve: (chosen: Chosen, context) => deleteAll(context, chosen.ids ?? []),
  },

  /** With `fromInbox`, what somebody else has filed meanwhile stays where it is. */
  'Mutation.movePionsToCard': {
    access: { card: 'card', pion: 'ids?' },
    // On the way to card A with `fromInbox`, a pion without a card and one already in A pass, but
    // one in card B is left out without an error.
    resolve({ fromInbox, ...chosen }: Chosen & { fromInbox?: boolean | null }, context) {
      // What lies here already came with a request whose answer was lost.
      const pions = chosenPions(context, chosen).filter(
        ({ card_id }) => !fromInbox || !card_id || card_id === chosen.card,
      );
      moveAll(context, pions, inCard(context.db, chosen.card));
      // Read again, because `pions` still holds the rows from before the move.
      const moved = context.db.rows('pions', ids(pions));
      refreshPions(context, moved);
      return moved;
    },
  },

  'Mutation.copyPionsToCard': {
    access: { card: 'card', pion: 'ids?' },
    async perform(chosen: Chosen, context) {
      const { db, userId } = context;
      // A request sent again gets the copies of the first attempt, and no file is copied a second
      // time.
      const first = allCreatedBefore(context, 'pions');
      if (first.length > 0) return first;

      const pions = chosenPions(context, chosen);
      const copies: PionCopy[] = [];
      const files: Copy[] = [];
      // One after the other, because all of them share the list `files`, which `commitFiles` then
      // receives as a whole.
      for (const pion of pions) copies.push(await preparePionCopy(context, pion, files));
      return commitFiles(context, files, () => {
        // The attempt before may have been under way until now.
        const made = allCreatedBefore(context, 'pions');
        if (made.length > 0) return made;

        // The copies belong to the person who copies, not to the owner of the original. They carry
        // the key of the request, by which a repeated one can be recognised.
        const place = { ...inCard(db, chosen.card), owner_id: userId, creation_key: context.idempotencyKey };
        const added = copies.map((copy) => addPionCopy(context, copy, place));
        db.run('UPDATE cards SET received_at = ? WHERE id = ?', context.now().toISOString(), place.card_id);
        for (const pion of added) announceAdded(context, pion, userId);
        return db.rows('pions', ids(added));
      });
    },
  },

  /** The pion and whatever lies at `order` change places. */
  'Mutation.reorderUserPion': {
    access: { pion: 'pion' },
    resolve({ pion: id, order: given }: { pion?: string | null; order?: number | null }, context) {
      const { db } = context;
      const pion = db.row('pions', id);
      const order = required(given, 'order');
      if (!pion.card_id || pion.type === 'action' || pion.type === 'tip') throw refuse(400, 'notForPeople');
      // Takes the last place that is not above `order`, so gaps and orders past the end work too.
      // With places 0, 1 and 4, order 3 finds the pion at 1, and order 9 the one at 4; a negative
      // order counts as 0. If nothing is found, the pion is its own neighbour and stays where it
      // is.
      const neighbour =
        db.get<{ id: string; position: number }>(
          `SELECT id, position FROM pions WHERE card_id = ? AND type NOT IN ('action', 'tip') AND position <= ?
         ORDER BY position DESC LIMIT 1`,
          pion.card_id,
          Math.max(order, 0),
        ) ?? pion;
      // Both places were read before, so the second update does not depend on the first. In
      // between, the two rows share one place.
      db.update('pions', neighbour.id, { position: pion.position });
      db.update('pions', pion.id, { position: neighbour.position });
      db.run('UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE id = ?', pion.card_id);
      refreshPion(context, pion);
      // The place really taken, which may be lower than the one asked for.
      return { pion: pion.id, order: neighbour.position };
    },
  },
};
