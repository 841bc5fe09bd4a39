import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { toPlain } from '@/core/immutable';
import type { PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import { makeAnew } from '@/data/pions/makeAnew';
import type { ImmutablePion, Payload, Pion } from '@/data/records';

/**
 * No more than what the person has changed. Without a `cardId` an item stays where it lies by now, and without a `type`
 * it stays what it is: others may have moved or converted it.
 */
type PionChanges = { type?: string; payload?: Payload; [variable: string]: unknown };

/**
 * Saves changes to an item. Every kind uses this. What fails is offered again, and the promise waits for the answer.
 * `activityTab` names the tab of the activity feed in which the edit was made. An address is all that a link holds: if
 * somebody has deleted the item meanwhile, it goes to another.
 */
export const savePion = (pion: ImmutablePion, changes: PionChanges, activityTab?: string) => {
  const texts = Object.entries(changes.payload ?? {}).filter(([, value]) => typeof value === 'string');
  const replaces = texts.length
    ? Object.fromEntries(texts.map(([name]) => [name, pion.get(name as keyof Pion) ?? null]))
    : undefined;
  const edit: PionEdit = { ...changes, replaces, id: pion.get('id') };
  // The first is what was typed; the others only go with it.
  const [field] = Object.keys(changes);
  const send = async (key: string) => {
    try {
      return await changePion(edit, activityTab, key);
    } catch (error) {
      const another = changes.url ? await makeAnew(toPlain(pion), error) : null;
      if (!another) throw error;
      return changePion({ ...edit, id: another.id }, null, key);
    }
  };
  return saveWithRetry(`${field} of ${edit.id}`, send);
};
