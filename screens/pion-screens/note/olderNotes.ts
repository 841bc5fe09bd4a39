import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { KEPT_FORM } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import { createPion, updatePion } from '@/data/pions/actions';
import { findPion } from '@/data/pions/findPion';
import { NOTHING_WRITTEN, type Note, type NoteText, noteOf, type Place, payloadOf } from './parts/noteText';

/** A note as earlier versions kept it in the store: the newest text, and all that may stand on the server. */
type KeptNote = NoteText &
  Place & {
    title: string;
    id?: string | null;
    creation?: string;
    knownTexts?: { title: readonly string[]; content: readonly string[] };
  };

const NAME = `${KEPT_FORM}note.`;

/**
 * What its rows said before was not kept. If the store still holds that, it is there; if not, somebody else has written in
 * the note, and all of both texts stays.
 */
function textBefore({ id, cardId, knownTexts }: KeptNote): Note {
  const stored = noteOf(findPion(getState(), id, cardId)).text;
  const isKnown = knownTexts?.content.includes(stored.content);
  return { title: knownTexts?.title[0] ?? '', text: isKnown ? stored : NOTHING_WRITTEN.text };
}

/** Sends what earlier versions have kept. From then on it stands on the device like everything that is written. */
export function sendOlderNotes() {
  for (const name of getState().get('form').keys()) {
    if (!name.startsWith(NAME)) continue;
    const kept = toPlain(getFormValues(getState(), name)) as KeptNote;
    const { id, creation, cardId, homeId, title, content, richContent, files } = kept;
    const payload = { title, content, richContent, files };
    const whole = { type: 'note', cardId, home: homeId, payload };
    const replaces = payloadOf(textBefore(kept));
    dispatch(
      id
        ? updatePion.fetch({ id, payload, replaces }, null, makeUID(), whole)
        : createPion.fetch(whole, creation),
    );
    dispatch(form.destroy(name));
  }
}
