import { showNotSavedAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { toPlain } from '@/core/immutable';
import { changePion } from '@/data/pions/changePion';
import { makeAnew } from '@/data/pions/makeAnew';
import type { ImmutablePion, Payload, Pion } from '@/data/records';
import { type Change, editsOf } from '@/ui/forms/edits';
import { useEdits } from '@/ui/forms/useEdits';

const nameOf = (text: string, pion: ImmutablePion) => `${text} of ${pion.get('id')}`;

const NONE: Payload = {};

/** The item as it is typed: with this text also while that is being saved. */
export function useTyped(pion: ImmutablePion, text: 'documentName' | 'urlTitle'): ImmutablePion {
  const { values } = useEdits(nameOf(text, pion), NONE);
  return text in values ? pion.set(text, values[text] as string) : pion;
}

/**
 * Saves texts of an item, and no more than what the person has changed: others may have moved or converted it. Every kind
 * uses this. What fails is offered again, and the promise waits for the answer. `activityTab` names the tab of the activity
 * feed in which the edit was made. An address is all that a link holds: if somebody has deleted the item meanwhile, it goes
 * to another.
 */
export async function savePion(pion: ImmutablePion, texts: Payload, activityTab?: string) {
  const id = pion.get('id');
  const names = Object.keys(texts);
  // The first is what was typed; the others only go with it.
  const edits = editsOf<Payload>(nameOf(names[0] as string, pion));
  edits.change(texts, Object.fromEntries(names.map((name) => [name, pion.get(name as keyof Pion)])));

  const send = async ({ key, values: payload, replaces }: Change<Payload>) => {
    const { type, card: cardId, home } = toPlain(pion);
    const anew = payload.url ? { type, cardId, home, payload } : undefined;
    try {
      return await changePion({ id, payload, replaces }, activityTab, key, anew);
    } catch (error) {
      const another = anew && (await makeAnew(toPlain(pion), error));
      if (!another) throw error;
      return changePion({ id: another.id, payload, replaces }, null, key);
    }
  };
  const refuse = (error: unknown) => {
    edits.drop();
    showNotSavedAlert(error);
  };
  const save = async () => {
    const outcome = await saveWithRetry(edits.id, () => edits.save(send), refuse);
    if (outcome === 'discarded') edits.drop();
    return outcome;
  };
  edits.finish = save;
  return save();
}
