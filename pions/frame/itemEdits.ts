import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import { isLeftToMake, keyMadeAnew } from '@/core/request/outbox';
import type { NewPion, PionEdit } from '@/data/pions/actions';
import { attemptsToChange, tryInTurn } from '@/data/pions/attempts';
import { changePion } from '@/data/pions/changePion';
import { isDeletedHere } from '@/data/pions/makeAnew';
import { makeAnywhere } from '@/data/pions/makePion';
import type { Payload, Pion } from '@/data/records';
import type { Change, Edits } from '@/ui/forms/edits';

type Place = Pick<PionEdit, 'cardId'>;

type Options<Values extends object> = {
  edits: Edits<Values>;
  /** These fields of the form as the server keeps them. */
  payloadOf: (values: Partial<Values>) => Payload;
  /** Where they put the item, for a form in which it can be put into another folder. */
  placeOf?: (values: Partial<Values>) => Place;
  /** All that the form shows, and where the item belongs. */
  whole: () => NewPion;
};

/** Whether the server knows no item by this id. What an ended run has left has the key by which it is made. */
export const isUnmade = (id: string) => isLocalId(id) && !isLeftToMake(id);

/** What the server knows the item by: one that is still being made by the key of that. */
export const sentId = ({ id, madeBy }: Pick<Edits<object>, 'id' | 'madeBy'>) => (isUnmade(id) ? madeBy : id);

/** The item with each change, as it was when that was first sent. */
const asSent = new WeakMap<object, NewPion>();

/**
 * How the edits of an item are saved. It is made first if it is new, and made anew if somebody else has deleted it meanwhile,
 * so that nothing written is lost. A new one whose folder is gone goes to the home, and to the one in view if that is gone
 * too. What is edited while a new one is still being made names it by the key of that.
 */
export const itemSender =
  <Values extends object>({ edits, payloadOf, placeOf, whole }: Options<Values>) =>
  async (change: Change<Values>): Promise<Pion> => {
    const { key, values, replaces } = change;
    // However often it is sent, it is what it was at first: what was typed since follows.
    const item = asSent.get(change) ?? whole();
    asSent.set(change, item);
    const make = async () => {
      // Of somebody who has left their only home. What they wrote waits for the next one.
      if (!item.cardId && !item.home) throw new Error('There is no home for the item');
      edits.madeBy = key;
      const made = await makeAnywhere(item, key);
      edits.becomes(made.id);
      return made;
    };

    const id = sentId(edits);
    if (!id || id === key) return make();
    const place = placeOf?.(values);
    const edit: PionEdit = { id, ...place, payload: payloadOf(values), replaces: payloadOf(replaces) };
    const send = (named: PionEdit) =>
      tryInTurn(attemptsToChange(named), (placed) => changePion(placed, null, key, item));
    try {
      const changed = await send(edit).catch((error) => {
        // What an ended run had written in it may have been made anew already.
        const anew = keyMadeAnew(id);
        if (!anew || !isGone(error)) throw error;
        return send({ ...edit, id: anew });
      });
      if (isLeftToMake(edits.id) || keyMadeAnew(edits.id)) edits.becomes(changed.id);
      return changed;
    } catch (error) {
      if (!isGone(error)) throw error;
      if (isDeletedHere(edits.id)) edits.drop();
      else if (edits.makesAnew(change)) return make();
      throw error;
    }
  };
