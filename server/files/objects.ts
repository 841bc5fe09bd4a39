import type { Context } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { groupBy, ids, json, reference, related } from '../related.ts';

export const FILE_TYPES: Record<FileRow['kind'], string> = {
  image: 'ImageFile',
  pdf: 'PDFFile',
  video: 'VideoFile',
  scene: 'ARSceneFile',
};

export type SizeName = 'tiny' | 'small' | 'medium' | 'large';
export type Sizes = { [size in SizeName]?: { name: string; width: number; height: number } };

const pages = related<FileRow, FileRow[]>(
  (files, { db }) =>
    groupBy(
      db.all<FileRow>(
        'SELECT * FROM files WHERE parent_id IN (SELECT value FROM json_each(?)) ORDER BY parent_id, page',
        ids(files),
      ),
      'parent_id',
    ),
  [],
);

/** The pictures of the pages: of an image itself, of a document those made from it. */
export const pageImages = (file: FileRow, context: Context): FileRow[] =>
  file.kind === 'image' ? [file] : file.kind === 'pdf' ? pages(file, {}, context) : [];

/** The recognised words of an image. */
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
  [],
);

/** `address` marks a picture of the content, which has one size and no row. */
type Picture = FileRow & { address?: string };

export const urlOf = (file: Picture, { files }: Pick<Context, 'files'>) =>
  file.address ?? files.url(file.key, file.original);

/** The address of a size; a picture too small for it, or without sizes yet, shows its original. */
const size =
  (name: SizeName): FieldResolver =>
  (file: Picture, _, context: Context) => {
    if (file.address) return file.address;
    const made = (json(file, 'sizes') as Sizes)[name];
    return made
      ? context.files.url(file.key, made.name)
      : file.kind === 'image'
        ? urlOf(file, context)
        : null;
  };

const cardOf = related<FileRow, object>(
  (files, { db }) =>
    new Map(
      db
        .all<{ file_id: string }>(
          `SELECT cards.*, files.id AS file_id FROM files JOIN pions ON pions.id = pion_id JOIN cards ON cards.id = card_id
         WHERE files.id IN (SELECT value FROM json_each(?))`,
          ids(files),
        )
        .map((card) => [card.file_id, card]),
    ),
);

const common: Types[string] = {
  home: (file) => file.home_id,
  url: (file, _, context) => urlOf(file, context),
  tinyUrl: size('tiny'),
  smallUrl: size('small'),
  mediumUrl: size('medium'),
  largeUrl: size('large'),
  remoteKey: (file) => file.id,
  pion: reference('pions', 'pion_id'),
  card: cardOf,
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
  notes: (file) => json(file, 'notes') ?? [],
  annotations: (file) => json(file, 'annotations') ?? [],
};

export const types: Types = {
  ...Object.fromEntries(Object.values(FILE_TYPES).map((name) => [name, common])),
  ARSceneNote: {
    image: (note, _, { db }: Context) =>
      typeof note.image === 'string' ? db.get('SELECT * FROM files WHERE id = ?', note.image) : null,
  },
};
