import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import type { NewPion } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import { makePion } from '@/data/pions/makePion';
import type { Payload, Pion } from '@/data/records';
import type { Change, Edits } from '@/ui/forms/edits';

type Options<Values extends object> = {
  edits: Edits<Values>;
  /** These fields of the form as the server keeps them. */
  payloadOf: (values: Partial<Values>) => Payload;
  /** All that the form shows, and where the item belongs. */
  whole: () => NewPion;
};

/**
 * How the edits of an item are saved. It is made first if it is new, and made anew if somebody has deleted it meanwhile, so
 * that nothing written is lost. Without its folder it goes to the home.
 */
export const itemSender =
  <Values extends object>({ edits, payloadOf, whole }: Options<Values>) =>
  async (change: Change<Values>): Promise<Pion> => {
    const { key, values, replaces } = change;
    const make = async (item: NewPion): Promise<Pion> => {
      try {
        const made = await makePion(item, key);
        edits.becomes(made.id);
        return made;
      } catch (error) {
        if (!item.cardId || !isGone(error)) throw error;
        return make({ ...item, cardId: undefined });
      }
    };

    if (isLocalId(edits.id)) return make(whole());
    const edit = { id: edits.id, payload: payloadOf(values), replaces: payloadOf(replaces) };
    try {
      return await changePion(edit, null, key);
    } catch (error) {
      if (isGone(error) && edits.isWanted(change)) return make(whole());
      throw error;
    }
  };
