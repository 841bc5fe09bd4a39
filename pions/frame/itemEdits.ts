import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import type { NewPion, PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import { makePion } from '@/data/pions/makePion';
import { orWithoutFolder } from '@/data/pions/orWithoutFolder';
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

/**
 * How the edits of an item are saved. It is made first if it is new, and made anew if somebody has deleted it meanwhile, so
 * that nothing written is lost. A new one whose folder is gone goes to the home.
 */
export const itemSender =
  <Values extends object>({ edits, payloadOf, placeOf, whole }: Options<Values>) =>
  async (change: Change<Values>): Promise<Pion> => {
    const { key, values, replaces } = change;
    const make = async () => {
      const made = await makePion(whole(), key);
      edits.becomes(made.id);
      return made;
    };

    if (isLocalId(edits.id)) return make();
    const place = placeOf?.(values);
    const edit: PionEdit = {
      id: edits.id,
      ...place,
      payload: payloadOf(values),
      replaces: payloadOf(replaces),
    };
    try {
      return await orWithoutFolder(edit, (item) => changePion(item, null, key));
    } catch (error) {
      if (isGone(error) && edits.isWanted(change)) return make();
      throw error;
    }
  };
