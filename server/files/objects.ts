import type { Context } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import type { Types } from '../operations.ts';
import { belonging, ids, json, keyBy, related } from '../related.ts';
import type { SceneNote } from './parts/notes.ts';
import type { SizeName, Sizes } from './parts/pictures.ts';

export const FILE_TYPES: Record<FileRow['kind'], string> = {
  image: 'ImageFile',
  pdf: 'PDFFile',
  video: 'VideoFile',
  scene: 'ARSceneFile',
};

const pages = belonging<FileRow>(
  'parent_id',
  'SELECT * FROM files WHERE parent_id IN (SELECT value FROM json_each(?)) ORDER BY parent_id, page',
);

/** The pictures of the pages: of an image itself, of a document those made from it. */
export const pageImages = (file: FileRow, context: Context): FileRow[] =>
  file.kind === 'image' ? [file] : file.kind === 'pdf' ? pages(file, {}, context) : [];

/** The recognised words of an image; null while it has not been read. */
export const wordsOf = related<FileRow, unknown[]>(
  (files, { db }) =>
    new Map(
      db
        .all<{ file_id: string; words: string }>(
          'SELECT file_id, words FROM file_words WHERE file_id IN (SELECT value FROM json_each(?))',
          ids(files),
        )
        .map(({ file_id, words }) => [file_id, JSON.parse(words)]),
    ),
);

/** `address` marks a picture of the content, which has one size and no row. */
type Picture = FileRow & { address?: string };
type Reader = Pick<Context, 'files' | 'origin'>;

export const urlOf = (file: Picture, { files, origin }: Reader) =>
  file.address ?? files.url(origin, file.key, file.original);

/** The address of a size; a picture too small for it, or without sizes yet, shows its original. */
const size = (name: SizeName) => (file: Picture, _: unknown, context: Reader) => {
  if (file.address) return file.address;
  const made = (json(file, 'sizes') as Sizes)[name];
  return made
    ? context.files.url(context.origin, file.key, made.name)
    : file.kind === 'image'
      ? urlOf(file, context)
      : null;
};

export const largeUrlOf = (file: Picture, context: Reader) => size('large')(file, {}, context);

export const mediumUrl = size('medium');

/** The pion or folder that a file lies in. A profile picture is seen beyond its home, but where it lies is not. */
const holder = (table: 'pions' | 'cards') =>
  related<FileRow, object>((files, { db, userId }) =>
    keyBy(
      db.all<{ file_id: string }>(
        `SELECT ${table}.*, files.id AS file_id FROM files
             LEFT JOIN files document ON document.id = files.parent_id
             JOIN pions ON pions.id = coalesce(files.pion_id, document.pion_id)
             JOIN home_members member ON member.home_id = pions.home_id AND member.user_id = ?
             ${table === 'cards' ? 'JOIN cards ON cards.id = card_id' : ''}
             WHERE files.id IN (SELECT value FROM json_each(?))`,
        userId,
        ids(files),
      ),
      'file_id',
    ),
  );

/**
 * The notes of a scene with their pictures. Deleting its picture is how the app deletes a note.
 * A picture can have moved, or the reader have left its home, since the note named it: then it is not shown.
 */
const notes = related<FileRow, object[]>((scenes, { db, access, userId }) => {
  const homes = access.homes();
  const shown = (image: FileRow | undefined) =>
    image && (image.home_id ? homes.includes(image.home_id) : image.owner_id === userId) ? image : null;
  const notesOf = (scene: FileRow): SceneNote[] => json(scene, 'notes') ?? [];
  const named = scenes.flatMap(notesOf).map((note) => note.file);
  const images = keyBy(db.rows('files', named), 'id');
  return new Map(
    scenes.map((scene) => [
      scene.id,
      notesOf(scene)
        .filter(({ file }) => !file || images.has(file))
        .map((note) => ({ ...note, image: note.file && shown(images.get(note.file)) })),
    ]),
  );
}, []);

const pionOf = holder('pions');

const common: Types[string] = {
  home: (file) => file.home_id,
  url: (file, _, context) => urlOf(file, context),
  tinyUrl: size('tiny'),
  smallUrl: size('small'),
  mediumUrl,
  largeUrl: size('large'),
  remoteKey: (file) => file.id,
  pion: (file, args, context) => file.pion ?? pionOf(file, args, context), // a search brings it along
  card: holder('cards'),
  /** Screens take the shape of a tile from the first of the thumbnails and show the second. */
  payload: (file: Picture, args, context) => {
    if (file.address) return {};
    const sizes = json(file, 'sizes') as Sizes;
    const thumbnails = (['small', 'medium', 'large'] as const).flatMap((name) => {
      const made = sizes[name];
      return made
        ? [{ s3_url: size(name)(file, args, context), width: made.width, height: made.height }]
        : [];
    });
    const own = { s3_url: urlOf(file, context), width: file.width, height: file.height };
    return { ...json(file), thumbnails: [...thumbnails, own, own].slice(0, Math.max(2, thumbnails.length)) };
  },
  notes,
  annotations: (file) => json(file, 'annotations') ?? [],
};

export const types: Types = Object.fromEntries(Object.values(FILE_TYPES).map((name) => [name, common]));
