import { PionTypes } from '@/core/constants/pions';
import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import type { Place } from '@/data/pions/attempts';
import { changePion } from '@/data/pions/changePion';
import { isDeletedHere } from '@/data/pions/makeAnew';
import { makeAnywhere } from '@/data/pions/makePion';
import type { Change, Edits } from '@/ui/forms/edits';
import { asSaved, type ReceiptValues } from './receiptFields';

/**
 * Saves what was edited in a receipt. While its pages are still being sent it may not be there yet, or not any more. Its words
 * then make it, `asNew`, and its pages find it by the same key.
 */
export const receiptSender =
  (edits: Edits<ReceiptValues>, asNew?: { place: Place; key: string }) =>
  async (change: Change<ReceiptValues>): Promise<void> => {
    const saved = asSaved(change);
    if (!saved) return;
    const { id } = edits;
    const { values: payload, replaces } = saved;
    const all = asSaved({ values: edits.getShown(), replaces: {} })?.values;
    const item = asNew && { type: PionTypes.RECEIPT, ...asNew.place, payload: all };
    // Once it has an id, the next start would make it by another key.
    const unmade = isLocalId(id) ? item : undefined;
    await changePion({ id, payload, replaces }, null, change.key, unmade).catch(async (error) => {
      if (!item || !isGone(error) || isDeletedHere(id) || !edits.makesAnew(change)) throw error;
      const made = await makeAnywhere(item, asNew.key);
      if (!unmade) edits.becomes(made.id);
    });
  };
