import { enterAdd } from '@/capture/upload/adds';
import { showPlainAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { isAlreadyShown, isGone } from '@/core/request/failure';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { fetchPion } from '@/data/pions/fetchPion';
import type { NoteRow } from '@/data/pions/kinds';
import { PionSaver } from '@/data/pions/PionSaver';
import type { Pion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { forgetNote, type KeptNote, keepNote, keptNotes } from './parts/keptNotes';

export type NoteText = {
  title: string;
  content: string;
  richContent: readonly NoteRow[];
  files: readonly string[];
};

/** Where the note lies. Without a folder a new one goes to the home, or to the one in view. */
export type Place = { cardId?: string | null; homeId?: string | null };

type Shown = Pick<NoteText, 'title' | 'richContent'>;
type Words = { title?: string | null; content?: string | null };

const wordsOf = ({ title, content }: Words) => `${title ?? ''}\n${content ?? ''}`;

/** Notes that are still being saved though their screens have closed. */
const unfinished = new Set<NoteSaving>();

/** A browser asks before it closes the page, which would lose them. */
const askForUnfinished = () => askBeforeClosing(unfinished.size > 0, 'unfinished notes');

let isRestored = false;

/** Takes up what was not saved when the app was last ended. */
function restore() {
  if (isRestored) return;
  isRestored = true;
  for (const [key, kept] of keptNotes()) unfinished.add(NoteSaving.of(key, kept));
}

/** Tries to save what could not be saved before. A failure waits for the next time without a word. */
export function finishNotes() {
  restore();
  for (const saving of unfinished) void saving.finish();
}

/**
 * Brings what is typed in one note to the server, also after its screen has closed. Until the server has the last of
 * it, the text is kept, on the device too: a note that is opened again meanwhile goes on where it was left, and
 * `finishNotes` saves the others. A new note has no id for that yet, so the next new note in the same place gets its text.
 *
 * Somebody else may have changed or deleted the note meanwhile. Then the text becomes a note of its own, and neither is lost.
 */
export class NoteSaving {
  /** What a closed screen has left for the next one. */
  left?: NoteText;
  private place: Place = {};
  private readonly author = userId(getState());
  private saver: PionSaver;
  /** What the server has, or is being sent. Without it everything is still to be saved. */
  private sent?: Shown;
  private running?: Promise<Pion | undefined>;
  /** Every text that the note had here. Any other was written elsewhere. */
  private readonly known: Set<string>;
  private keptAs?: string;

  constructor(id?: string | null, creation?: string, known: string[] = []) {
    this.saver = new PionSaver(id, creation);
    this.known = new Set(known);
  }

  /** `stored` is the text of the note as it is opened. */
  static open(id: string | null | undefined, place: Place, stored?: Words): NoteSaving {
    restore();
    const found = [...unfinished].find((saving) => saving.isOf(id, place));
    if (found && (!stored || found.knows(stored))) {
      unfinished.delete(found);
      askForUnfinished();
      found.sent = undefined;
      return found;
    }
    if (found) void found.finish();
    return new NoteSaving(id, undefined, stored && [wordsOf(stored)]);
  }

  static of(key: string, { id, creation, known, cardId, homeId, ...text }: KeptNote): NoteSaving {
    const saving = new NoteSaving(id, creation, known);
    saving.left = text;
    saving.place = { cardId, homeId };
    saving.keptAs = key;
    return saving;
  }

  get pionId() {
    return this.saver.pionId;
  }

  /** Whether the note says what it has said here before. */
  knows(stored: Words) {
    return this.known.has(wordsOf(stored));
  }

  /** The editor has opened with this text. */
  begin(shown: Shown) {
    if (!this.left) this.sent = shown;
  }

  isSaved({ title, richContent }: Shown) {
    return title === this.sent?.title && richContent === this.sent.richContent;
  }

  /** Gives the note as it is stored then, or nothing if it was not saved. An emptied note is not. */
  async save(text: NoteText, place: Place, isQuiet = false): Promise<Pion | undefined> {
    if (this.isSaved(text)) return this.running;
    if (isEmpty(text)) {
      this.sent = { ...text, title: this.sent?.title ?? text.title };
      return undefined;
    }
    this.sent = text;
    const running = this.send(text, place, isQuiet);
    this.running = running;
    const saved = await running;
    if (this.running === running) this.running = undefined;
    return saved;
  }

  /** For a screen that is left. An emptied note goes for good. */
  async close(text: NoteText, place: Place, isQuiet?: boolean): Promise<void> {
    if (isEmpty(text) && !this.isSaved(text)) return this.remove(place);
    this.left = text;
    this.place = place;
    unfinished.add(this);
    askForUnfinished();
    await this.save(text, place, isQuiet);
    if (this.isSaved(text)) unfinished.delete(this);
    askForUnfinished();
  }

  /** Saves what was left, beside the note if that was changed or deleted elsewhere. */
  async finish(): Promise<void> {
    if (!this.left || this.running || this.author !== userId(getState())) return;
    const stored = this.pionId
      ? await fetchPion(this.pionId).catch((error) => isGone(error) || undefined)
      : null;
    if (stored === undefined) return;
    if (stored === true || (stored && !this.knows(stored))) this.saver = new PionSaver();
    // It may have been opened again by now.
    if (unfinished.has(this)) await this.close(this.left, this.place, true);
  }

  /** Waits for what is on its way, or a note that is just being made would stay. */
  async remove({ cardId }: Place): Promise<void> {
    await this.saver.ended();
    this.forget();
    const { pionId: id } = this;
    if (id) deleteItem({ id, cardId, type: PionTypes.NOTE });
  }

  private async send(text: NoteText, { cardId, homeId }: Place, isQuiet: boolean): Promise<Pion | undefined> {
    const item = { type: PionTypes.NOTE, ...(cardId && { cardId }), home: homeId, payload: { ...text } };
    this.known.add(wordsOf(text));
    try {
      const saving = this.saver.save(item);
      this.keep({ ...text, cardId, homeId });
      const saved = await enterAdd(cardId, saving);
      this.known.add(wordsOf(saved));
      if (this.sent === text) this.forget();
      return saved;
    } catch (error) {
      const isDeleted = isGone(error) && (await isNoteGone(this.pionId));
      // A newer text takes this one with it, and then tells how that ended.
      if (this.sent !== text) return undefined;
      if (isDeleted) {
        this.saver = new PionSaver();
        return this.send(text, { cardId, homeId }, isQuiet);
      }
      // Without its folder it goes to the home.
      if (cardId && isGone(error)) return this.send(text, { homeId }, isQuiet);
      this.sent = undefined;
      if (!isQuiet && !isAlreadyShown(error))
        showPlainAlert({ title: 'Ooops', message: t('request.saveDataError') });
      return undefined;
    }
  }

  private keep(text: NoteText & Place) {
    const { pionId: id, creationId: creation } = this.saver;
    const key = id ?? creation;
    if (key !== this.keptAs) this.forget();
    if (key) keepNote(key, { ...text, id, creation, known: [...this.known] });
    this.keptAs = key;
  }

  private forget() {
    if (this.keptAs) forgetNote(this.keptAs);
    this.keptAs = undefined;
  }

  private isOf(id: string | null | undefined, { cardId, homeId }: Place) {
    if (this.author !== userId(getState())) return false;
    if (id || this.pionId) return id === this.pionId;
    return !this.sent && (cardId ?? homeId) === (this.place.cardId ?? this.place.homeId);
  }
}

const isEmpty = ({ title, content }: NoteText) => !title && !content;

const isNoteGone = async (id: string | null) => id !== null && fetchPion(id).then(() => false, isGone);
