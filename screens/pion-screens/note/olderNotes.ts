import { toPlain } from '@/core/immutable';
import { isLocalId, makeUID } from '@/core/localIds';
import { KEPT_FORM } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import { createPion, updatePion } from '@/data/pions/actions';
import { findPion } from '@/data/pions/findPion';
import {
  NOTHING_WRITTEN,
  type Note,
  type NoteText,
  noteOf,
  type Place,
  payloadOf,
} from '@/pions/kinds/note/noteText';

type Edit = { key?: string; values: Partial<Note>; replaces: Partial<Note> };

/** A note as earlier versions kept it in the store: what the server may lack of it. */
type KeptNote = { id: string; note: Note; place: Place; sent?: Edit; typed: Edit };

/** The same before the server could join texts: the newest text, and all that may stand on the server. */
type OlderKeptNote = NoteText &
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
function convert({ title, id, creation = '', knownTexts, cardId, homeId, ...text }: OlderKeptNote): KeptNote {
  const stored = noteOf(findPion(getState(), id, cardId)).text;
  const isKnown = knownTexts?.content.includes(stored.content);
  const replaces = { title: knownTexts?.title[0] ?? '', text: isKnown ? stored : NOTHING_WRITTEN.text };
  const note = { title, text };
  return { id: id ?? creation, note, place: { cardId, homeId }, typed: { values: note, replaces } };
}

/** Sends what earlier versions have kept. From then on it stands on the device like everything that is written. */
export function sendOlderNotes() {
  for (const name of getState().get('form').keys()) {
    if (!name.startsWith(NAME)) continue;
    const { kept, ...older } = toPlain(getFormValues(getState(), name));
    const { id, note, place, sent, typed }: KeptNote = kept
      ? JSON.parse(kept as string)
      : convert(older as OlderKeptNote);
    const whole = { type: 'note', cardId: place.cardId, home: place.homeId, payload: payloadOf(note) };
    const key = sent?.key ?? id;
    const isNew = isLocalId(id);
    if (isNew)
      dispatch(createPion.fetch({ ...whole, payload: payloadOf({ ...note, ...sent?.values }) }, key));
    for (const edit of isNew ? [sent && typed] : [sent, typed]) {
      if (!edit || !Object.keys(edit.values).length) continue;
      const [payload, replaces] = [payloadOf(edit.values), payloadOf(edit.replaces)];
      dispatch(
        updatePion.fetch({ id: isNew ? key : id, payload, replaces }, null, edit.key ?? makeUID(), whole),
      );
    }
    dispatch(form.destroy(name));
  }
}
