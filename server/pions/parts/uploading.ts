import type { Context } from '../../context.ts';
import type { PionRow } from '../../db/rows.ts';
import { addPages, preparePages, prepareWholeScan } from '../../files/pages.ts';
import { receiveFile, type Sent } from '../../files/receive.ts';
import { addFile, commitFiles, type PreparedFile } from '../../files/storeFile.ts';
import type { Operations } from '../../operations.ts';
import { readNow } from '../../recognition/words.ts';
import { json } from '../../related.ts';
import { announceAdded, hasContent, refreshPion } from '../announce.ts';
import { filesIn, HOLDS } from '../contents.ts';
import { addPion } from '../pions.ts';
import { completeLater, unreadPictures } from '../receipts.ts';

interface Arguments extends Sent {
  pionId?: string | null;
  order?: number | null;
}

/** The pion and the place in it that a file gets; null when it lies there already. */
function roomFor(context: Context, pion: PionRow, file: PreparedFile, order: Arguments['order']) {
  const present = filesIn(context.db, [pion.id]);
  const last = present.at(-1);
  if (HOLDS[pion.type]?.key === 'files') {
    const key = context.idempotencyKey;
    if (key && present.some(({ creation_key }) => creation_key === key)) return null;
    // Uploads overtake each other, so each takes the place that it was sent with, unless that is taken.
    const free =
      typeof order === 'number' && order >= 0 && present.every(({ position }) => position !== order);
    return { pion, position: free ? order : (last?.position ?? -1) + 1 };
  }
  if (!last) return { pion, position: 0 };
  // The phone sends a document again when it missed the answer.
  if (present.some(({ md5 }) => md5 === file.md5)) return null;
  // Several documents shared at once are all sent to one pion. None may push another out: each gets its own.
  const { home_id, card_id, type } = pion;
  const payload = { source: json(pion).source };
  return {
    pion: addPion(context, { home_id, card_id, type, payload, owner_id: context.userId }),
    position: 0,
  };
}

/** A pion of pictures cannot hold a document, so the whole of a scan gets a pion of its own in the same folder. */
function addDocumentBeside(context: Context, beside: PionRow, document: PreparedFile) {
  const { userId: owner_id } = context;
  const { home_id, card_id } = beside;
  const payload = { title: document.name ?? undefined, source: json(beside).source };
  const pion = addPion(context, { home_id, card_id, type: 'pdf', payload, owner_id });
  addFile(context, document, { owner_id, pion_id: pion.id });
  announceAdded(context, pion, owner_id);
}

export const uploading: Operations = {
  'Mutation.createAndAssociateFile': {
    access: { pion: 'pionId' },
    async perform({ pionId, order, ...sent }: Arguments, context) {
      const { db, now, userId } = context;
      const { id, type } = db.row('pions', pionId);
      const file = await receiveFile(context, sent, HOLDS[type]?.kinds ?? []);
      // If this fails, they are made later; see `completeLater`.
      const isDocument = type === 'receipt' && file.kind === 'pdf';
      const pages = isDocument ? await preparePages(context, file).catch(() => []) : [];
      const scan = await prepareWholeScan(context, file);

      const added = commitFiles(context, [file, ...pages, ...(scan ? [scan] : [])], () => {
        context.access.require('pion', id); // making the sizes takes a while, and it may have gone or moved
        const room = roomFor(context, db.row('pions', id), file, order);
        if (!room) return null;
        const { pion, position } = room;
        const wasEmpty = !hasContent(context, pion);
        const row = addFile(context, file, {
          owner_id: userId,
          pion_id: pion.id,
          position,
          creation_key: context.idempotencyKey,
        });
        addPages(context, row, pages);
        db.update('pions', pion.id, { updated_at: now().toISOString() });
        completeLater(context, pion);
        if (wasEmpty) announceAdded(context, pion, userId);
        else refreshPion(context, pion);
        if (scan) addDocumentBeside(context, pion, scan);
        return row;
      });

      // It is safe on the disk now. The screen wants the words with the answer.
      if (added?.pion_id && (type === 'receipt' || type === 'typePlate'))
        await Promise.all(
          unreadPictures(db, added.pion_id, added.id).map((picture) => readNow(context, picture)),
        );
      return db.row('pions', id);
    },
  },
};
