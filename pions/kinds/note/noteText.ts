import type { NoteRow } from '@/data/pions/kinds';
import { getNotePionRichContent } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { areSameRows, convertToPlainText, getEntityTemplate, readNoteRows } from '@/pions/richText/noteRows';
import { richEditorInputStyles } from '@/pions/richText/styles';
import { createTextBlock } from '@/platform/richTextInput/format';

/** The rows go with the plain text that is made from them, and with the files of their pictures. */
export type NoteText = {
  content: string;
  richContent: readonly NoteRow[];
  files: readonly string[];
};

/** What somebody writes in a note, and what is saved by itself. */
export type Note = { title: string; text: NoteText };

/** Where a note lies. Without a folder a new one goes to the home, or to the one in view. */
export type Place = { cardId?: string | null; homeId?: string | null };

export const NOTHING_WRITTEN: Note = { title: '', text: { content: '', richContent: [], files: [] } };

type StoredPicture = { id: string; url: string; width: number; height: number };

/** For a picture whose own place is gone. */
export const pictureRow = ({ id: imageId, url, width, height }: StoredPicture): NoteRow =>
  getEntityTemplate({
    value: [
      { component: 'image', url, imageId, size: { width, height } },
      createTextBlock(richEditorInputStyles),
    ],
  });

/** Only this picture. Its place has the size of none until it is stored. */
export function textWith(id: string): NoteText {
  const row = pictureRow({ id, url: '', width: 0, height: 0 });
  return { content: convertToPlainText([row]), richContent: [row], files: [id] };
}

export const noteOf = (pion?: ImmutablePion): Note => ({
  title: pion?.get('title') ?? '',
  text: {
    content: pion?.get('content') ?? '',
    richContent: getNotePionRichContent(pion) ?? [],
    files: (pion?.get('files')?.toArray() ?? []).map((file) => file.get('id')),
  },
});

/** These fields as the server keeps them. */
export const payloadOf = ({ text, ...title }: Partial<Note>) => ({ ...title, ...text });

export const isEmptyNote = ({ title, text }: Note) => !title && !text.content;

/** Whether both would look the same in the editor. */
export const areSameNotes = (one: Note, other: Note) =>
  one.title === other.title &&
  (one.text === other.text || areSameRows(readNoteRows(one.text), readNoteRows(other.text)));
