import { enterAdd } from '@/capture/upload/adds';
import { showPlainAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { isAlreadyShown } from '@/core/request/failure';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import type { NoteRow } from '@/data/pions/kinds';
import { PionSaver } from '@/data/pions/PionSaver';
import type { Pion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { askBeforeClosing } from '@/platform/closing';

export type NoteText = {
  title: string;
  content: string;
  richContent: readonly NoteRow[];
  files: readonly string[];
};

/** Where the note lies. Without a folder a new one goes to the home, or to the one in view. */
export type Place = { cardId?: string | null; homeId?: string | null };

type Shown = Pick<NoteText, 'title' | 'richContent'>;

/** Of screens that have closed. */
const unfinished = new Set<NoteSaving>();

/** What is only here would go with a browser's page. */
const askForUnfinished = () => askBeforeClosing(unfinished.size > 0, 'unfinished notes');

/**
 * Brings what is typed in one note to the server, also after its screen has closed. Until the server has the last of
 * it, the text is kept: a note that is opened again meanwhile, or that could not be saved, goes on where it was left.
 * A new note has no id for that yet, so the next new note in the same place gets its text.
 */
export class NoteSaving {
  /** What a closed screen has left for the next one. */
  left?: NoteText;
  private place?: Place;
  private readonly author = userId(getState());
  private readonly saver: PionSaver;
  /** What the server has, or is being sent. Without it everything is still to be saved. */
  private sent?: Shown;
  private running?: Promise<Pion | undefined>;

  constructor(id?: string | null) {
    this.saver = new PionSaver(id);
  }

  static open(id: string | null | undefined, place: Place): NoteSaving {
    const found = [...unfinished].find((saving) => saving.isOf(id, place));
    if (!found) return new NoteSaving(id);
    unfinished.delete(found);
    askForUnfinished();
    found.sent = undefined;
    return found;
  }

  get pionId() {
    return this.saver.pionId;
  }

  /** The editor has opened with this text. */
  begin(shown: Shown) {
    if (!this.left) this.sent = shown;
  }

  isSaved({ title, richContent }: Shown) {
    return title === this.sent?.title && richContent === this.sent.richContent;
  }

  /** Gives the note as it is stored then, or nothing if it was not saved. An emptied note is not. */
  async save(text: NoteText, place: Place): Promise<Pion | undefined> {
    if (this.isSaved(text)) return this.running;
    if (isEmpty(text)) {
      this.sent = { ...text, title: this.sent?.title ?? text.title };
      return undefined;
    }
    this.sent = text;
    const running = this.send(text, place);
    this.running = running;
    const saved = await running;
    if (this.running === running) this.running = undefined;
    return saved;
  }

  /** For a screen that is left. An emptied note goes for good. */
  async close(text: NoteText, place: Place): Promise<void> {
    if (isEmpty(text) && !this.isSaved(text)) return this.remove(place);
    this.left = text;
    this.place = place;
    unfinished.add(this);
    askForUnfinished();
    await this.save(text, place);
    if (this.isSaved(text)) unfinished.delete(this);
    askForUnfinished();
  }

  /** Waits for what is on its way, or a note that is just being made would stay. */
  async remove({ cardId }: Place): Promise<void> {
    await this.saver.ended();
    const { pionId: id } = this;
    if (id) deleteItem({ id, cardId, type: PionTypes.NOTE });
  }

  private async send(text: NoteText, { cardId, homeId }: Place) {
    const item = { type: PionTypes.NOTE, ...(cardId && { cardId }), home: homeId, payload: { ...text } };
    try {
      return await enterAdd(cardId, this.saver.save(item));
    } catch (error) {
      // A newer text takes this one with it, and then tells how that ended.
      if (this.sent === text) {
        this.sent = undefined;
        if (!isAlreadyShown(error)) showPlainAlert({ title: 'Ooops', message: t('request.saveDataError') });
      }
      return undefined;
    }
  }

  private isOf(id: string | null | undefined, { cardId, homeId }: Place) {
    if (this.author !== userId(getState())) return false;
    if (id || this.pionId) return id === this.pionId;
    return !this.sent && (cardId ?? homeId) === (this.place?.cardId ?? this.place?.homeId);
  }
}

const isEmpty = ({ title, content }: NoteText) => !title && !content;
