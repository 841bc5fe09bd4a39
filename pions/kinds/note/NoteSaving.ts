import { enterAdd } from '@/capture/upload/adds';
import { reasonOr, showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { changedFields } from '@/core/changes';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { isLocalId, makeUID } from '@/core/localIds';
import { isAlreadyShown, isGone, isSessionOver, isUnanswered, wordsToShow } from '@/core/request/failure';
import { currentHomeId, userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { NewPion } from '@/data/pions/actions';
import { fetchPion } from '@/data/pions/fetchPion';
import { favorites } from '@/data/quickStart/actions';
import { homeOfFavorite } from '@/data/quickStart/selectors';
import type { ImmutablePion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { isUnmade, itemSender } from '@/pions/frame/itemEdits';
import type { savePion } from '@/pions/frame/savePion';
import { type Change, type Edits, editsOf } from '@/ui/forms/edits';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { areSameNotes, NOTHING_WRITTEN, type Note, noteOf, type Place, payloadOf } from './noteText';

/** Notes whose screens have closed, and of which the server may lack something. */
const unfinished = new Set<NoteSaving>();

/** Tries to save what could not be saved before. A failure waits for the next time without a word. */
export function finishNotes() {
  for (const saving of unfinished)
    if (saving.edits.isUnsaved) void saving.send(true);
    else unfinished.delete(saving);
}

/**
 * Brings what is typed in one note to the server, also after its screen has closed. A note that is opened again meanwhile
 * goes on where it was left, and `finishNotes` saves the others. A new note that the server has refused has no id for that,
 * so the next new note in the same place gets its text.
 */
export class NoteSaving {
  /** The note as the server has last answered here. */
  saved?: ImmutablePion;
  /** How often the note has been opened with this. */
  visits = 0;
  private note = NOTHING_WRITTEN;
  private place: Place = {};
  /** The home among whose favourites it was opened. A note that takes its place is one too. */
  private readonly favoriteIn?: string;

  constructor(readonly edits: Edits<Note>) {
    this.favoriteIn = homeOfFavorite(getState(), edits.id);
  }

  static open(id: string | null | undefined, place: Place): NoteSaving {
    const found = [...unfinished].find((saving) => saving.isOf(id, place));
    if (found) unfinished.delete(found);
    const saving = found ?? new NoteSaving(editsOf(id ?? makeUID()));
    saving.visits += 1;
    return saving;
  }

  /** `before` is what the editor held when it was last saved. Gives the note as it is stored then, if it was saved. */
  async save(note: Note, before: Note, place: Place, isQuiet = false): Promise<ImmutablePion | undefined> {
    this.note = note;
    this.place = place;
    // Its title may have been typed in a list since.
    this.edits.change(changedFields(before, note), before);
    return this.send(isQuiet);
  }

  /** For a screen that is left. */
  async close(note: Note, before: Note, place: Place): Promise<void> {
    const saving = this.save(note, before, place);
    if (this.edits.isUnsaved) unfinished.add(this);
    // No list has a new one yet.
    await (isUnmade(this.edits.id) ? showWhileMade(saving) : saving);
  }

  /** Saves what is unsaved. */
  async send(isQuiet = false): Promise<ImmutablePion | undefined> {
    const { edits, place } = this;
    if (!edits.isUnsaved) return this.saved;
    // A save that is under way takes this text with it, and tells how that ended.
    const isTold = edits.isBeingSaved;
    try {
      await enterAdd(place.cardId, edits.save(this.sendChange));
      return this.saved;
    } catch (error) {
      if (edits.isUnsaved && !isTold && !isQuiet) this.tell(error);
      return undefined;
    }
  }

  private tell(error: unknown) {
    const title = 'Ooops';
    const words = isAlreadyShown(error) ? '' : wordsToShow(error);
    // It arrives by itself, and would be there twice if somebody typed it again.
    if (unfinished.has(this) && isUnanswered(error) && !isSessionOver(error))
      showPlainAlert({ title, message: `${words}\n\n${t('request.waits')}`.trim() });
    else if (!isAlreadyShown(error))
      showPlainAlert({ title, message: reasonOr(error, 'request.saveDataError') });
  }

  /** With `known`, what was last shown of it, a note stays in which somebody else has written since. */
  async remove({ cardId }: Place, known?: Note): Promise<void> {
    const [sent] = this.edits.sent;
    this.edits.drop();
    // A note that is just being made would stay.
    await this.edits.save(this.sendChange).catch(() => {});
    const { id } = this.edits;
    if (isUnmade(id)) return;
    try {
      if (known) {
        const stored = noteOf(toImmutable(await fetchPion(id)));
        // The last save may have arrived or not.
        const texts = [known, { ...known, ...sent?.replaces }];
        if (!texts.some((text) => areSameNotes(text, stored))) return;
      }
      deleteItem({ id, cardId, type: PionTypes.NOTE });
    } catch (error) {
      if (!isGone(error)) showNotSavedAlert(error);
    }
  }

  private readonly sendChange = async (change: Change<Note>) => {
    const { edits, favoriteIn } = this;
    const { id } = edits;
    const saved = await itemSender({ edits, payloadOf, whole: this.whole })(change);
    this.saved = toImmutable(saved);
    if (favoriteIn && saved.id !== id) dispatch(favorites.add({ item: saved, homeId: favoriteIn }));
  };

  private readonly whole = (): NewPion => {
    const { cardId, homeId } = this.place;
    const home = homeId ?? currentHomeId(getState());
    return { type: PionTypes.NOTE, cardId, home, payload: payloadOf(this.note) };
  };

  private isOf(id: string | null | undefined, { cardId, homeId }: Place) {
    const { edits, place } = this;
    if (edits.person !== userId(getState()) || !edits.isUnsaved) return false;
    if (id || !isLocalId(edits.id)) return id === edits.id;
    return !edits.sent.length && (cardId ?? homeId) === (place.cardId ?? place.homeId);
  }
}

/** Saves a title that was typed in a list. It goes on from what was typed on the note's own screen, and that from it. */
export const saveNoteTitle: typeof savePion = async (pion, { title }) => {
  const place = { cardId: pion.get('card'), homeId: pion.get('home') };
  const saving = NoteSaving.open(pion.get('id'), place);
  const shown = { ...noteOf(pion), ...saving.edits.getShown() };
  await saving.close({ ...shown, title: title as string }, shown, place);
  return saving.edits.isUnsaved ? 'notSaved' : 'saved';
};
