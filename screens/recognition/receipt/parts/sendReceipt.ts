import { PionTypes } from '@/core/constants/pions';
import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import type { Place } from '@/data/pions/attempts';
import { changePion } from '@/data/pions/changePion';
import { makeAnywhere } from '@/data/pions/makePion';
import type { Change, Edits } from '@/ui/forms/edits';
import { asSaved, type ReceiptValues } from './receiptFields';

/**
 * Saves what was edited in a receipt. One that is still being made has the key of that for its id. Its words may be there
 * first, and then make it: its pages find it by the same key.
 */
export const receiptSender =
  (edits: Edits<ReceiptValues>, place?: Place) =>
  async (change: Change<ReceiptValues>): Promise<void> => {
    const saved = asSaved(change);
    if (!saved) return;
    const { id } = edits;
    const { values: payload, replaces } = saved;
    const all = asSaved({ values: edits.getShown(), replaces: {} })?.values;
    const item = isLocalId(id) ? { type: PionTypes.RECEIPT, ...place, payload: all } : undefined;
    await changePion({ id, payload, replaces }, null, change.key, item).catch((error) => {
      if (!item || !isGone(error) || !edits.makesAnew(change)) throw error;
      return makeAnywhere(item, id);
    });
  };
