import type { Context } from '../../context.ts';
import { refuse } from '../../errors.ts';
import { joinFields } from '../../joining/fields.ts';
import { Effort } from '../../joining/lists.ts';

/** A note pinned in a room; `file` is the id of its picture. */
export type SceneNote = { file?: string } & Record<string, unknown>;

/** A list of records from outside, with only these keys and only plain values in them. */
function records(given: unknown, keys: string[]): Record<string, unknown>[] {
  if (!Array.isArray(given)) throw refuse(400, 'badRequest');
  const isPlain = (value: unknown) => value === null || !['object', 'undefined'].includes(typeof value);
  return given
    .filter((one) => typeof one === 'object' && one !== null)
    .map((one) => Object.fromEntries(keys.filter((key) => isPlain(one[key])).map((key) => [key, one[key]])));
}

const NOTE_KEYS = [
  'pointerAnchorId',
  'noteAnchorId',
  'caption',
  'description',
  'pointerAnchorColor',
  'order',
  'file',
];

/** Refuses pictures of other people. One that is gone stays named, since that is how a deleted note is known. */
export function sceneNotes({ access }: Context, given: unknown): SceneNote[] {
  const notes = records(given, NOTE_KEYS);
  access.existing(
    'file',
    notes.flatMap(({ file }) => (file ? String(file) : [])),
  );
  return notes;
}

/** Of two with the same picture the first counts. */
const byPicture = (notes: readonly SceneNote[]) =>
  new Map(
    notes
      .filter(({ file }) => file)
      .map((note) => [note.file, note] as const)
      .reverse(),
  );

/**
 * What a note leaves out stays as it is, so that two people can rewrite two notes at once. Where they write in the same
 * one, its texts are joined, if the change says which of them it `replaces`.
 */
export const mergeNotes = (
  stored: readonly SceneNote[],
  given: readonly SceneNote[],
  replaces: unknown,
): SceneNote[] => {
  const before = byPicture(stored);
  const replaced = byPicture(
    records((replaces as { notes?: unknown } | null | undefined)?.notes ?? [], NOTE_KEYS),
  );
  const effort = new Effort();
  return given.map((note) => {
    const theirs = before.get(note.file);
    return { ...theirs, ...joinFields(theirs ?? {}, note, replaced.get(note.file), { effort }) };
  });
};

export const pageAnnotations = (given: unknown) =>
  records(given, ['page', 'caption', 'description', 'bookmarked']);
