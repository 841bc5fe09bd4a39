/*
 * Sends changed names to the server, with retries. Edits whose saving ended as `discarded` are
 * dropped, and without unsaved edits nothing is sent.
 */
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { updateUserNameRequest } from '@/data/account/requests';
import type { Edits } from '@/ui/forms/edits';

export type Names = { firstName: string; lastName: string };

export async function saveNames(edits: Edits<Names>) {
  if (!edits.isUnsaved) return;
  const save = () => edits.save(({ key, values }) => updateUserNameRequest({ id: edits.id, ...values }, key));
  if ((await saveWithRetry(`name of ${edits.id}`, save)) === 'discarded') edits.drop();
}
