import { isDeepStrictEqual } from 'node:util';
import { cardCalled } from '../../cards/cards.ts';
import type { Context } from '../../context.ts';
import { allCreatedBefore, createdBefore } from '../../createdBefore.ts';
import { withDays } from '../../days.ts';
import { asKept } from '../../db/database.ts';
import type { PionRow } from '../../db/rows.ts';
import { doneBefore, isDoneAgain } from '../../doneBefore.ts';
import { recordOf, refuse, required } from '../../errors.ts';
import { commitFiles } from '../../files/storeFile.ts';
import { timeZoneOf } from '../../homes/timeZone.ts';
import { joinFields } from '../../joining/fields.ts';
import type { Operations } from '../../operations.ts';
import { ids, json } from '../../related.ts';
import { announceAdded, announceChanged, hasContent } from '../announce.ts';
import { filesIn } from '../contents.ts';
import { addPion } from '../pions.ts';
import { findMeant } from '../products.ts';
import { CANCEL, completeLater, dropPages } from '../receipts.ts';
import { requireInformation } from './kinds.ts';
import { forgetOldPage, visitLater } from './links.ts';
import { gatherFiles, joinFiles, putFiles } from './namedFiles.ts';
import { inCard, moveAll, placeFor, type Wanted } from './places.ts';

type Payload = Record<string, unknown>;

interface Arguments extends Wanted {
  id?: string | null;
  type?: string | null;
  payload?: unknown;
  /** Of a change: what its fields said before this person typed, so that they are joined. Older apps leave it out. */
  replaces?: Payload | null;
  /** Of a change: what its texts may replace, as `{ title: ['Roof', 'Roof tiles'] }`. Others are refused. */
  knownTexts?: unknown;
}

/** The status of a conversion is the server's to say, and files are kept in their own table. */
const NOT_STORED = ['status', 'files', 'file'];

/** A conversion names the last cancelling that it knows of in `knownTexts`. So one that arrives too late is refused. */
const noteCancelling = (payload: Payload, { now }: Context): Payload =>
  payload.status === CANCEL ? { ...payload, conversionCancelledAt: now().toISOString() } : payload;

/** Key by key; null clears. */
function merged(stored: Payload, given: Payload): Payload {
  const changes = Object.entries(given).filter(([key]) => !NOT_STORED.includes(key));
  const all = new Map([...Object.entries(stored), ...changes]);
  return Object.fromEntries([...all].filter(([, value]) => value !== null));
}

/** A text that the sender never knew was written by somebody else, and is not lost. Absent and empty say the same. */
function requireKnown(stored: Payload, given: Payload, knownTexts: unknown) {
  for (const [key, known] of Object.entries(knownTexts ?? {})) {
    if (!Array.isArray(known)) throw refuse(400, 'badRequest');
    const isKnown = known.some(
      (text) => (typeof text === 'string' ? asKept(text) : '') === (stored[key] || ''),
    );
    if (key in given && !isKnown) throw refuse(409, 'changedMeanwhile');
  }
}

/**
 * A type plate may tell of a product that its folder has, and the app need not know that one. So what was read and typed fills
 * what it leaves open. If none is meant, it is another product. Either remembers its first plate.
 */
function changeOfProduct(context: Context, { card, type }: Arguments, given: Payload): Arguments | null {
  if (type !== 'brand' || !given.plate || allCreatedBefore(context, 'pions').length > 0) return null;
  const products = context.db.all<PionRow>(
    "SELECT * FROM pions WHERE card_id = ? AND type = 'brand' ORDER BY created_at, row",
    card,
  );
  const replaces = { plate: null };
  const product = products.find(({ id }) => doneBefore(context, id, replaces)) ?? findMeant(products, given);
  if (!product) return null;
  const says = { ...json(product), file: filesIn(context.db, [product.id]).length };
  const news = Object.entries(given).filter(([name]) => !says[name]);
  return { id: product.id, payload: Object.fromEntries(news), replaces };
}

/** Photos and documents can become receipts, and a cancelled conversion brings the document back. */
function typeAfter(
  { db }: Context,
  pion: PionRow,
  wanted: string | null | undefined,
  payload: Payload,
): string {
  if (!wanted || wanted === pion.type) return pion.type;
  if (wanted === 'receipt' && (pion.type === 'pdf' || pion.type === 'photo')) {
    // The person saw an album of one photo.
    if (!payload.files && filesIn(db, [pion.id]).length > 1) throw refuse(409, 'changedMeanwhile');
    return wanted;
  }
  if (pion.type === 'receipt' && (wanted === 'pdf' || wanted === 'photo')) {
    // Older apps name the type in every change, and this one has not heard of the conversion yet.
    if (payload.status !== CANCEL) return pion.type;
    const [first, second] = filesIn(db, [pion.id]);
    if (first?.kind === 'pdf' && !second) return 'pdf';
  }
  throw refuse(400, 'cannotConvert');
}

/** All that others would see of a change. */
const lookOf = ({ db }: Context, pion: PionRow) => [
  pion.type,
  pion.card_id,
  json(pion),
  ids(filesIn(db, [pion.id])),
];

export const writing = {
  'Mutation.createPion': {
    access: { home: 'home', card: 'card', file: 'payload.files?' },
    async perform(args: Arguments, context: Context): Promise<PionRow> {
      const type = required(args.type, 'type');
      requireInformation(type);
      const payload = recordOf(args.payload);
      const product = changeOfProduct(context, args, payload);
      if (product) return writing['Mutation.updatePion'].perform(product, context);
      const first = createdBefore(context, 'pions');
      if (first) return first;

      const { home_id: homeId } = placeFor(context, args);
      const named = await gatherFiles(context, { type, homeId, pion: null }, payload);
      return commitFiles(context, named?.copies ?? [], () => {
        // The attempt before may have been under way until now.
        const made = createdBefore(context, 'pions');
        if (made) return made;

        const { userId } = context;
        const added = addPion(context, {
          ...placeFor(context, args),
          type,
          payload: merged({}, withDays(payload, timeZoneOf(context.db, homeId))),
          creation_key: context.idempotencyKey,
          owner_id: userId,
        });
        if (named) putFiles(context, added.id, named);
        completeLater(context, added);
        visitLater(context, added);
        announceAdded(context, added, userId);
        return context.db.row('pions', added.id);
      });
    },
  },

  'Mutation.updatePion': {
    access: { pion: 'id', card: 'card', file: 'payload.files?' },
    async perform(args: Arguments, context: Context): Promise<PionRow> {
      const { db, now, userId } = context;
      const found = db.row('pions', args.id);
      const timeZone = timeZoneOf(db, found.home_id);
      const payload = noteCancelling(withDays(recordOf(args.payload), timeZone), context);
      const replaces = args.replaces && withDays(recordOf(args.replaces), timeZone);
      requireInformation(found.type);
      if (doneBefore(context, found.id, replaces)) return found;
      const target = {
        type: typeAfter(context, found, args.type, payload),
        homeId: found.home_id,
        pion: found,
      };
      const named = await gatherFiles(context, target, payload);
      return commitFiles(context, named?.copies ?? [], () => {
        const before = db.row('pions', found.id);
        const { id } = before;
        // The attempt before may have been under way until now.
        if (isDoneAgain(context, id, replaces)) return before;
        // Another plate was faster, and may tell of another product. The app then has one made, as above.
        const { plate = payload.plate } = json(before);
        if (payload.plate && payload.plate !== plate) throw refuse(404, 'gone');
        requireKnown(json(before), payload, args.knownTexts);
        const joined = joinFields(json(before), payload, replaces, context);
        const [look, wasEmpty] = [lookOf(context, before), !hasContent(context, before)];
        const type = typeAfter(context, before, args.type, payload);
        db.update('pions', id, {
          type,
          payload: forgetOldPage(json(before), merged(json(before), joined)),
          confirmed: true,
          updated_at: now().toISOString(),
        });
        if (named) putFiles(context, id, replaces ? joinFiles(context, id, named, joined, replaces) : named);
        const { card = cardCalled(context, before.home_id, args.cardTitle)?.id } = args;
        if (card !== undefined)
          moveAll(context, [before], card ? inCard(db, card) : { ...before, card_id: null });
        if (before.type === 'receipt' && type === 'pdf') dropPages(context, id);
        else if (named || type !== before.type) completeLater(context, { id, type });

        const after = db.row('pions', id);
        if (json(after).url !== json(before).url) visitLater(context, after);
        if (!isDeepStrictEqual(look, lookOf(context, after)))
          (wasEmpty ? announceAdded : announceChanged)(context, after, userId);
        return after;
      });
    },
  },
} satisfies Operations;
