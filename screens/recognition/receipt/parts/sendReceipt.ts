import { changePion } from '@/data/pions/changePion';
import type { Change, Edits } from '@/ui/forms/edits';
import { asSaved, type ReceiptValues } from './receiptFields';

/** Saves what was edited in a receipt that the server has. */
export const receiptSender =
  (edits: Edits<ReceiptValues>) =>
  async ({ key, ...edit }: Change<ReceiptValues>): Promise<void> => {
    const saved = asSaved(edit);
    if (saved) await changePion({ id: edits.id, payload: saved.values, replaces: saved.replaces }, null, key);
  };
