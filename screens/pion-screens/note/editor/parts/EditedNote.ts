import type { NoteRow } from '@/data/pions/kinds';
import { convertToPlainText } from '@/pions/richText/noteRows';
import type { RichTextBlock } from '@/platform/richTextInput/format';
import type { RichTextInputHandle } from '@/platform/richTextInput/types';
import { addNextRow, addRow, type Note, removeEmptyRow, tick, write } from './editing';

/** Of the text at the cursor, as the row's input tells it. */
export type Look = { tag: string; styles: readonly string[] };

const NO_CURSOR = { focusInputIndex: -1, cursorPosition: 0 };

/**
 * The note of one open editor. It is kept outside React: a typed letter draws one row again and not the list, and what
 * was typed can still be read when the screen has closed.
 */
export class EditedNote {
  /** Called after every change of the rows. */
  onDetectChanges?: () => void;
  private note: Note;
  private rowsById = new Map<string, NoteRow>();
  private order: readonly string[] = [];
  private files: readonly string[];
  private look: Look = { tag: 'body', styles: [] };
  private awaited?: { id?: string; atStart: boolean };
  private readonly inputs = new Map<string, RichTextInputHandle>();
  private readonly listeners = new Set<() => void>();

  constructor(rows: readonly NoteRow[], files: readonly string[]) {
    this.note = { rows };
    this.files = files;
    this.arrange();
  }

  // To read

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
  /** The ids of the rows. The same list as long as their order is. */
  readonly getOrder = () => this.order;
  readonly getLook = () => this.look;
  readonly getRow = (id: string) => this.rowsById.get(id);
  /** The text of a row without the sign before it: its name for a screen reader. */
  readonly getName = (id: string) => {
    const row = this.getRow(id);
    return row ? convertToPlainText([{ ...row, withCheckBox: false, withBullet: false }]) : '';
  };
  readonly getCurrentId = () => this.note.currentId;
  readonly getCurrentInput = () => this.inputs.get(this.note.currentId ?? '');

  readonly exportEditorData = (withPlainText = false) => ({
    data: this.note.rows,
    plainText: withPlainText ? convertToPlainText(this.note.rows) : undefined,
    files: this.files,
  });

  // To edit. The functions never change, as a row keeps those that it was drawn with.

  readonly write = (value: RichTextBlock[]) => this.change(write(this.note, value));
  readonly addRow = (type: NoteRow['type']) => this.change(addRow(this.note, type, this.cursor()));
  readonly addNextRow = () => this.change(addNextRow(this.note, this.cursor()), true);
  readonly pressKey = (key: string) => {
    if (key === 'Backspace') this.change(removeEmptyRow(this.note));
  };
  /** At the end if that row is gone. */
  readonly addBelow = (id: string | undefined, row: NoteRow) => {
    const { rows } = this.note;
    const index = rows.findIndex((other) => other.id === id) + 1 || rows.length;
    this.change({ ...this.note, rows: [...rows.slice(0, index), row, ...rows.slice(index)] });
  };
  readonly tick = (id: string, isDone: boolean) => this.change(tick(this.note, id, isDone));
  /** Rows that are not named follow. */
  readonly sort = (order: readonly string[]) => {
    const ids = new Set([...order, ...this.order]);
    this.change({ ...this.note, rows: [...ids].flatMap((id) => this.getRow(id) ?? []) });
  };

  readonly addFile = (id: string) => {
    this.files = [...this.files, id];
  };
  readonly removeFile = ({ id }: { id: string | null }) => {
    this.files = this.files.filter((file) => file !== id);
  };

  // The focus

  readonly connectInput = (input: RichTextInputHandle | null, id: string) => {
    if (!input) return void this.inputs.delete(id);
    this.inputs.set(id, input);
    if (id === this.awaited?.id) this.focus(id, this.awaited.atStart);
  };

  readonly setCurrent = (id: string) => {
    if (id === this.note.currentId) return;
    this.note = { ...this.note, currentId: id };
    this.tell();
  };

  /** A row that is not drawn yet gets the focus as soon as it is. */
  readonly focus = (id: string | undefined, atStart = false) => {
    const input = this.inputs.get(id ?? '');
    this.awaited = input ? undefined : { id, atStart };
    input?.focus(atStart);
  };

  readonly focusLast = () => this.focus(this.order.at(-1));

  readonly setTag = (tag: string) => this.setLook({ ...this.look, tag });
  readonly setStyles = (styles: string[]) => this.setLook({ ...this.look, styles });

  private cursor() {
    return this.getCurrentInput() ?? NO_CURSOR;
  }

  private setLook(look: Look) {
    this.look = look;
    this.tell();
  }

  private change(next: Note, atStart?: boolean) {
    const before = this.note;
    if (next === before) return;
    this.note = next;
    this.arrange();
    this.tell();
    if (next.currentId !== before.currentId) this.focus(next.currentId, atStart);
    if (next.rows !== before.rows) this.onDetectChanges?.();
  }

  private arrange() {
    const { rows } = this.note;
    this.rowsById = new Map(rows.map((row) => [row.id, row]));
    if (rows.length !== this.order.length || rows.some(({ id }, index) => id !== this.order[index]))
      this.order = rows.map(({ id }) => id);
  }

  private tell() {
    for (const listener of this.listeners) listener();
  }
}
