import { toPlain } from '@/core/immutable';
import { KEPT_FORM } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import { findPion } from '@/data/pions/findPion';
import type { Unsaved } from '@/ui/forms/edits';
import { NOTHING_WRITTEN, type Note, type NoteText, noteOf, type Place } from './noteText';

/** A note with what the server may lack of it. It stays on the device, since the app may be ended before that has arrived. */
export type KeptNote = Unsaved<Note> & {
  /** A local one for a note that is still to be made. */
  id: string;
  note: Note;
  place: Place;
};

/** As the app kept it when the server could not join texts: the newest text, and all that may stand on the server. */
type OlderKeptNote = NoteText &
  Place & {
    title: string;
    id?: string | null;
    creation?: string;
    knownTexts?: { title: readonly string[]; content: readonly string[] };
  };

const NAME = `${KEPT_FORM}note.`;

/** As text: a long note would take too long to become a record of the store. */
export const keepNote = (key: string, note: KeptNote) =>
  void dispatch(form.initialize(NAME + key, { kept: JSON.stringify(note) }));
export const forgetNote = (key: string) => void dispatch(form.destroy(NAME + key));

/**
 * What its rows said before was not kept. If the store still holds that, it is there; if not, somebody else has written in
 * the note, and all of both texts stays.
 */
function convert({ title, id, creation, knownTexts, cardId, homeId, ...text }: OlderKeptNote): KeptNote {
  const stored = noteOf(findPion(getState(), id, cardId)).text;
  const isKnown = knownTexts?.content.includes(stored.content);
  const replaces = { title: knownTexts?.title[0] ?? '', text: isKnown ? stored : NOTHING_WRITTEN.text };
  const note = { title, text };
  const typed = { values: note, replaces };
  const place = { cardId, homeId };
  if (id) return { id, note, place, typed };
  const key = creation as string;
  // An earlier attempt may have made it, with an older text.
  return { id: key, note, place, typed, sent: { ...typed, key } };
}

export const keptNotes = (): [key: string, KeptNote][] =>
  [...getState().get('form').keys()]
    .filter((name) => name.startsWith(NAME))
    .map((name) => {
      const { kept, ...older } = toPlain(getFormValues(getState(), name));
      return [name.slice(NAME.length), kept ? JSON.parse(kept as string) : convert(older as OlderKeptNote)];
    });
