import { createdBy } from '../cards/objects.ts';
import type { Context } from '../context.ts';
import type { FileRow, PionRow } from '../db/rows.ts';
import { pageImages, wordsOf } from '../files/objects.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { groupBy, ids, json, reference, related } from '../related.ts';

export const PION_TYPES: Record<PionRow['type'], string> = {
  card: 'CardPion',
  brand: 'BrandPion',
  pending: 'PendingPion',
  pdf: 'PDFPion',
  receipt: 'ReceiptPion',
  note: 'NotePion',
  photo: 'PhotoPion',
  url: 'UrlPion',
  youtube: 'YouTubePion',
  typePlate: 'TypePlatePion',
  action: 'ActionPion',
  tip: 'TipPion',
  timeline: 'TimelinePion',
  arNote: 'ARNotePion',
};

/** The files that lie in a pion, in their order. */
export const filesOf = related<PionRow, FileRow[]>(
  (pions, { db }) =>
    groupBy(
      db.all<FileRow>(
        'SELECT * FROM files WHERE pion_id IN (SELECT value FROM json_each(?)) ORDER BY position, row',
        ids(pions),
      ),
      'pion_id',
    ),
  [],
);

const file =
  (...kinds: FileRow['kind'][]): FieldResolver =>
  (pion, args, context) =>
    filesOf(pion, args, context).find(({ kind }) => kinds.includes(kind)) ?? null;

/** The picture of a to-do or tip: content, named by its address. */
const picture: FieldResolver = (pion) => {
  const { image } = json(pion);
  return typeof image === 'string' ? { id: image, kind: 'image', address: image } : null;
};

const common: Types[string] = {
  card: (pion) => pion.card_id,
  home: (pion) => pion.home_id,
  owner: (pion) => pion.owner_id,
  order: (pion) => pion.position,
  payload: (pion) => json(pion),
  createdBy,
  cardInfo: reference('cards', 'card_id'),
  read: related<PionRow, boolean>((pions, { db, userId }) => {
    const unseen = new Set(
      db.list(
        'SELECT pion_id FROM unseen_pions WHERE user_id = ? AND pion_id IN (SELECT value FROM json_each(?))',
        userId,
        ids(pions),
      ),
    );
    return new Map(pions.map(({ id }) => [id, !unseen.has(id)]));
  }),
};

/** The fields of a kind; those not named here are the key of that name in the payload. */
const kinds: Types = {
  PhotoPion: {
    photos: (pion, args, context) => filesOf(pion, args, context).filter(({ kind }) => kind === 'image'),
  },
  BrandPion: { productPhoto: file('image') },
  NotePion: { files: filesOf },
  ARNotePion: { scene: file('scene') },
  YouTubePion: { file: file('video') },
  ReceiptPion: {
    purchasedAt: (pion) => json(pion).purchased_at,
    files: filesOf,
    pages: (pion, args, context: Context) =>
      filesOf(pion, args, context).flatMap((row) => pageImages(row, context)),
    detectedWords: (pion, args, context: Context) =>
      filesOf(pion, args, context)
        .flatMap((row) => pageImages(row, context))
        .map((page) => ({ fileId: page.id, words: wordsOf(page, args, context) })),
  },
  TypePlatePion: {
    photo: file('image'),
    aspectRatio: (pion, args, context) => {
      const [photo] = filesOf(pion, args, context);
      return json(pion).aspectRatio ?? (photo?.width && photo.height ? photo.width / photo.height : null);
    },
    detectedWords: (pion, args, context) => {
      const [photo] = filesOf(pion, args, context);
      return photo ? wordsOf(photo, args, context) : [];
    },
  },
  PDFPion: { file: file('pdf') },
  ActionPion: { image: picture },
  TipPion: { image: picture },
  CardPion: { cardReference: reference('cards', 'reference_id') },
};

export const types: Types = Object.fromEntries(
  [...Object.values(PION_TYPES), 'SerialPion', 'LocationPion', 'PinterestPion'].map((name) => [
    name,
    { ...common, ...kinds[name] },
  ]),
);
