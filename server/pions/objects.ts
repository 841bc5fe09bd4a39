/*
 * Turns rows of pions into the objects that the app asks for. `types` joins the `common` fields
 * with those of each kind, under the names in `PION_TYPES`. What lies in a pion comes from the
 * table of files by way of `filesOf`, which looks up a list of pions with one query, while the
 * rest is mostly read from the stored payload.
 */
import { createdBy, tileFields } from '../cards/objects.ts';
import type { Context } from '../context.ts';
import type { CardRow, FileRow, PionRow } from '../db/rows.ts';
import { mediumUrl, pageImages, urlOf, wordsOf } from '../files/objects.ts';
import type { FieldResolver, Types } from '../operations.ts';
import { groupBy, ids, json, reference, related } from '../related.ts';
import { filesIn, HOLDS } from './contents.ts';

/**
 * These names are also the keys of `kinds` below. A name changed only here would leave its type
 * with the common fields alone.
 */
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
const filesOf = related<PionRow, FileRow[]>(
  (pions, { db }) => groupBy(filesIn(db, ids(pions)), 'pion_id'),
  [],
);

/**
 * Gives the first file, in the pion's order, that is of one of these kinds, or null.
 */
const file =
  (...kinds: FileRow['kind'][]): FieldResolver =>
  (pion, args, context) =>
    filesOf(pion, args, context).find(({ kind }) => kinds.includes(kind)) ?? null;

/** The picture of a to-do or tip: content, named by its address. */
const picture: FieldResolver = (pion) => {
  const { image } = json(pion);
  // No row of a file is looked up, so the address has to serve as the id as well.
  return typeof image === 'string' ? { id: image, kind: 'image', address: image } : null;
};

const video = file('video');
const cardOf = reference('cards', 'card_id');

/** As stored, and the ids of the files that lie in the pion. */
const payload: FieldResolver = (pion: PionRow, args, context) => {
  const holds = HOLDS[pion.type];
  if (!holds) return json(pion);
  // The filter matters for an `arNote`: the pictures of the scene's notes lie in the same pion,
  // but the payload names only the scene.
  const held = ids(
    filesOf(pion, args, context).filter((row) => holds.kinds.some((kind) => kind === row.kind)),
  );
  // Written last, so it wins over a stored value of that name. A pion without files gets `[]` for
  // `files`, but undefined for `file`.
  return { ...json(pion), [holds.key]: holds.key === 'files' ? held : held[0] };
};

/** A note holds its pictures by address, but addresses change when the server moves: each gets the one it has now. */
const richContent: FieldResolver = (pion: PionRow, args, context) => {
  const pictures = filesOf(pion, args, context);
  if (pictures.length === 0) return json(pion).richContent;
  // The function is called for every value in the payload, innermost first, null and numbers
  // included, hence `block?.`. A block whose picture does not lie here keeps its stored address.
  return JSON.parse(pion.payload, (_, block) => {
    const shown = block?.imageId && pictures.find(({ id }) => id === block.imageId);
    return shown ? { ...block, url: mediumUrl(shown, args, context) } : block;
  }).richContent;
};

const common: Types[string] = {
  card: (pion) => pion.card_id,
  home: (pion) => pion.home_id,
  owner: (pion) => pion.owner_id,
  order: (pion) => pion.position,
  payload,
  createdBy,
  cardInfo: cardOf,
  read: related<PionRow, boolean>((pions, { db, userId }) => {
    // Only the unseen are recorded, so a pion without a row for this user counts as read.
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
  NotePion: { files: filesOf, richContent },
  ARNotePion: { scene: file('scene') },
  YouTubePion: {
    file: video,
    // An uploaded video wins over the address in the payload.
    url: (pion, args, context) => {
      const uploaded = video(pion, args, context) as FileRow | null;
      return uploaded ? urlOf(uploaded, context) : json(pion).url;
    },
  },
  TimelinePion: {
    // Shown unless false is stored; a missing value means yes.
    showOnTimeline: (pion) => json(pion).showOnTimeline !== false,
    cardTitle: (pion, args, context) => (cardOf(pion, args, context) as CardRow | null)?.title,
  },
  ReceiptPion: {
    purchasedAt: (pion) => json(pion).purchased_at,
    files: filesOf,
    // One file can give several pages, so the lists are joined into one.
    pages: (pion, args, context: Context) =>
      filesOf(pion, args, context).flatMap((row) => pageImages(row, context)),
    detectedWords: (pion, args, context: Context) =>
      filesOf(pion, args, context)
        .flatMap((row) => pageImages(row, context))
        .map((page) => ({ fileId: page.id, words: wordsOf(page, args, context) }))
        .filter(({ words }) => words), // the app asks for the pages that are left out
  },
  TypePlatePion: {
    photo: file('image'),
    // A stored ratio comes first. Otherwise a photo of 400 by 300 gives 1.33, and one with a
    // missing or zero measure gives null.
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
  ActionPion: { ...tileFields, image: picture },
  TipPion: { ...tileFields, image: picture },
  CardPion: { cardReference: reference('cards', 'reference_id') },
};

/**
 * The three added names have no entry in `kinds`; spreading undefined adds nothing, so they get
 * the common fields. A kind's own field replaces a common one of the same name.
 */
export const types: Types = Object.fromEntries(
  [...Object.values(PION_TYPES), 'SerialPion', 'LocationPion', 'PinterestPion'].map((name) => [
    name,
    { ...common, ...kinds[name] },
  ]),
);
