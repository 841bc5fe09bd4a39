import type { Services } from '../../context.ts';
import type { FileRow, PionRow } from '../../db/rows.ts';
import { addCopy, type Copy, pointAtCopies, prepareCopies } from '../../files/copies.ts';
import { ids } from '../../related.ts';
import { indexNextLater } from '../../search/moved.ts';
import { filesIn } from '../contents.ts';
import { addPion, type NewPion } from '../pions.ts';
import { completeLater } from '../receipts.ts';
import { visitLater } from './links.ts';

/** A pion whose files have been copied on the disk. */
export interface PionCopy {
  of: PionRow;
  files: Copy[];
}

/** With the files of other pions in `prepared`, if there are any; see `prepareCopies`. */
export async function preparePionCopy(
  services: Services,
  of: PionRow,
  prepared: Copy[] = [],
): Promise<PionCopy> {
  const own = filesIn(services.db, [of.id]);
  const pages = services.db.all<FileRow>(
    'SELECT * FROM files WHERE parent_id IN (SELECT value FROM json_each(?))',
    ids(own),
  );
  return { of, files: await prepareCopies(services, [...own, ...pages], prepared) };
}

/** Writes the rows. The pictures in a note and the notes in a scene then name the copies. */
export function addPionCopy(
  services: Services,
  { of, files }: PionCopy,
  as: Omit<NewPion, 'type' | 'payload'>,
): PionRow {
  // No type plate tells of a copy yet.
  const { plate: _, ...payload } = JSON.parse(pointAtCopies(of.payload, files));
  indexNextLater(services, 'pions');
  const pion = addPion(services, { ...as, type: of.type, payload });
  for (const copy of files) {
    const { parent_id, page, notes } = copy.of;
    const place = parent_id ? { parent_id: pointAtCopies(parent_id, files), page } : { pion_id: pion.id };
    addCopy(services, copy, { ...place, home_id: pion.home_id, notes: notes && pointAtCopies(notes, files) });
  }
  // What the server had not finished for the one, it does for the other as well.
  completeLater(services, pion);
  if (!payload.urlTitle) visitLater(services, pion);
  return services.db.row('pions', pion.id);
}
