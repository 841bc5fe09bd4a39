import { enterAdd } from '@/capture/upload/adds';
import { showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { isAlreadyShown, isConflict, isGone } from '@/core/request/failure';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { fetchPion } from '@/data/pions/fetchPion';
import type { NoteRow } from '@/data/pions/kinds';
import { PionSaver } from '@/data/pions/PionSaver';
import { favorites } from '@/data/quickStart/actions';
import { homeOfFavorite } from '@/data/quickStart/selectors';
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

/** What each text may be on the server: what it was, and all that was sent since. The newest comes last. */
export type KnownTexts = { title: readonly string[]; content: readonly string[] };

const textsOf = ({ title, content }: Words): KnownTexts => ({
  title: [title ?? ''],
  content: [content ?? ''],
});
const NO_TEXTS: KnownTexts = { title: [], content: [] };
const withNewest = (texts: readonly string[], newest?: string) =>
  newest === undefined ? texts : [...texts.filter((text) => text !== newest), newest];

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
 * A save names only what was changed here, the title or the rows with their files, and what it may replace. The server
 * refuses it if somebody else has written there meanwhile, in the same step as it would save, so that nothing comes in
 * between on a slow line either. Then, as when the note was deleted, the text becomes a note of its own, and neither is lost.
 */
export class NoteSaving {
  /** What a closed screen has left for the next one. */
  left?: NoteText;
  private place: Place = {};
  private readonly author = userId(getState());
  private saver: PionSaver;
  /** What the server has, or is being sent. Without it everything is still to be saved. */
  private sent?: Shown;
  /** What was shown here when the server last had all of it. What differs was changed here. */
  private arrived?: Shown;
  private running?: Promise<Pion | undefined>;
  private knownTexts: KnownTexts;
  private keptAs?: string;
  /** The home among whose favourites it was opened. A note that takes its place is one too. */
  private readonly favoriteIn?: string;

  constructor(id?: string | null, creation?: string, knownTexts = NO_TEXTS) {
    this.saver = new PionSaver(id, creation);
    this.knownTexts = knownTexts;
    this.favoriteIn = id ? homeOfFavorite(getState(), id) : undefined;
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
    return new NoteSaving(id, undefined, stored && textsOf(stored));
  }

  static of(key: string, { id, creation, knownTexts, cardId, homeId, ...text }: KeptNote): NoteSaving {
    const saving = new NoteSaving(id, creation, knownTexts);
    saving.left = text;
    saving.place = { cardId, homeId };
    saving.keptAs = key;
    return saving;
  }

  get pionId() {
    return this.saver.pionId;
  }

  /** Whether the note says what it says here. Otherwise somebody else has written in it. */
  knows({ title, content }: Words) {
    return this.knownTexts.title.includes(title ?? '') && this.knownTexts.content.includes(content ?? '');
  }

  /** The editor has opened with this text. */
  begin(shown: Shown) {
    if (!this.left) this.sent = this.arrived = shown;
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

  /** For a screen that is left. An emptied note goes for good, unless somebody else has written in it. */
  async close(text: NoteText, place: Place, isQuiet?: boolean): Promise<void> {
    if (isEmpty(text) && !this.isSaved(text)) return this.remove(place, true);
    this.left = text;
    this.place = place;
    unfinished.add(this);
    askForUnfinished();
    await this.save(text, place, isQuiet);
    if (this.isSaved(text)) unfinished.delete(this);
    askForUnfinished();
  }

  /** Saves what was left. */
  async finish(): Promise<void> {
    if (!this.left || this.running || this.author !== userId(getState())) return;
    await this.close(this.left, this.place, true);
  }

  /** Waits for what is on its way, or a note that is just being made would stay. */
  async remove({ cardId }: Place, onlyIfKnown = false): Promise<void> {
    await this.saver.ended();
    this.forget();
    const { pionId: id } = this;
    if (!id) return;
    try {
      if (onlyIfKnown && !this.knows(await fetchPion(id))) return;
      deleteItem({ id, cardId, type: PionTypes.NOTE });
    } catch (error) {
      if (!isGone(error)) showNotSavedAlert(error);
    }
  }

  /** All of a note that is still to be made; else what was changed here, and what may or may not have arrived. */
  private changesIn({ title, content, richContent, files }: NoteText): Partial<NoteText> {
    const { arrived, knownTexts } = this;
    const isWhole = !this.pionId || !arrived;
    const hasTitle = isWhole || title !== arrived.title || knownTexts.title.length > 1;
    const hasRows = isWhole || richContent !== arrived.richContent || knownTexts.content.length > 1;
    return { ...(hasTitle && { title }), ...(hasRows && { content, richContent, files }) };
  }

  private async send(text: NoteText, { cardId, homeId }: Place, isQuiet: boolean): Promise<Pion | undefined> {
    const payload = this.changesIn(text);
    const { title, content } = this.knownTexts;
    const knownTexts = {
      title: withNewest(title, payload.title),
      content: withNewest(content, payload.content),
    };
    this.knownTexts = knownTexts;
    const item = { type: PionTypes.NOTE, ...(cardId && { cardId }), home: homeId, payload, knownTexts };
    try {
      const saving = this.saver.save(item);
      this.keep({ ...text, cardId, homeId });
      const saved = await enterAdd(cardId, saving);
      if (this.sent === text) this.arrive(text);
      return saved;
    } catch (error) {
      // A newer text takes this one with it, and then tells how that ended.
      if (this.sent !== text) return undefined;
      if (this.pionId && (isGone(error) || isConflict(error))) {
        this.saver = new PionSaver();
        this.knownTexts = NO_TEXTS;
        const made = await this.send(text, { cardId, homeId }, isQuiet);
        if (made && this.favoriteIn && isGone(error))
          dispatch(favorites.add({ item: made, homeId: this.favoriteIn }));
        return made;
      }
      // Without its folder it goes to the home.
      if (cardId && isGone(error)) return this.send(text, { homeId }, isQuiet);
      this.sent = undefined;
      if (!isQuiet && !isAlreadyShown(error))
        showPlainAlert({ title: 'Ooops', message: t('request.saveDataError') });
      return undefined;
    }
  }

  private arrive(text: NoteText) {
    const { title, content } = this.knownTexts;
    this.arrived = text;
    this.knownTexts = { title: title.slice(-1), content: content.slice(-1) };
    this.forget();
  }

  private keep(text: NoteText & Place) {
    const { pionId: id, creationId: creation } = this.saver;
    const key = id ?? creation;
    if (key !== this.keptAs) this.forget();
    if (key) keepNote(key, { ...text, id, creation, knownTexts: this.knownTexts });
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
