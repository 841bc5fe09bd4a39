import { toPlain } from '@/core/immutable';
import { KEPT_FORM } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { form } from '@/data/form/actions';
import { getFormValues } from '@/data/form/selectors';
import type { KnownTexts, NoteText, Place } from '../NoteSaving';

/** A text that the server does not have. It stays on the device, since the app may be ended before it has arrived. */
export type KeptNote = NoteText &
  Place & {
    /** Left out for a note that is still to be made. */
    id?: string | null;
    /** Names a new note on every attempt to make it. */
    creation?: string;
    /** Older versions have not kept them. */
    knownTexts?: KnownTexts;
  };

const NAME = `${KEPT_FORM}note.`;

export const keepNote = (key: string, note: KeptNote) => void dispatch(form.initialize(NAME + key, note));
export const forgetNote = (key: string) => void dispatch(form.destroy(NAME + key));

export const keptNotes = (): [key: string, KeptNote][] =>
  [...getState().get('form').keys()]
    .filter((name) => name.startsWith(NAME))
    .map((name) => [name.slice(NAME.length), toPlain(getFormValues(getState(), name)) as KeptNote]);
