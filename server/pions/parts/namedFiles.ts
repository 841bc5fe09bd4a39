/** From the files that a payload names to the files that lie in the pion. */
import type { Context } from '../../context.ts';
import type { FileRow, PionRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { addCopy, type Copy, prepareCopies } from '../../files/copies.ts';
import { textsOf } from '../../joining/fields.ts';
import { picturesIn } from '../../joining/notes.ts';
import { merged } from '../../order.ts';
import { ids } from '../../related.ts';
import { MOST_AT_ONCE } from '../atOnce.ts';
import { filesIn, HOLDS, setFiles } from '../contents.ts';

type Payload = Record<string, unknown>;

export interface NamedFiles {
  /** In their order. */
  ids: string[];
  /** Of those that lie somewhere else, and stay there. */
  copies: Copy[];
  /** Whether the pion's other files stay in it. */
  adding: boolean;
}

/** `payload.file` is an id or, for a product photo, an address that this server has offered. */
function oneFile(
  { db, files, access }: Context,
  name: unknown,
  pion: Pick<PionRow, 'id'> | null,
): string[] | null {
  if (name === null) return [];
  if (typeof name !== 'string') throw refuse(400, 'badRequest');
  const key = files.fromUrl(name)?.key;
  if (!key && name.includes('/')) throw refuse(400, 'badAddress');
  const found = access.existing('file', db.list('SELECT id FROM files WHERE id = ? OR key = ?', name, key));
  if (found.length > 0) return found;
  // Screens send the payload back as they got it, so it may name a file that has been replaced since.
  if (pion && filesIn(db, [pion.id]).length > 0) return null;
  throw refuse(404, 'gone');
}

function idsNamed(context: Context, key: 'file' | 'files', given: unknown, pion: PionRow | null) {
  if (given === undefined || given === '') return null;
  if (key === 'file') return oneFile(context, given, pion);
  if (given !== null && !Array.isArray(given)) throw refuse(400, 'badRequest');
  // The rule of the operation has checked them, and taken out those that are gone.
  return [...new Set((given ?? []).map((file) => file?.id ?? file))].filter((id) => typeof id === 'string');
}

/** Null when the payload leaves the files as they are. `pion` is the one to change; none: a new one in `homeId`. */
export async function gatherFiles(
  context: Context,
  { type, homeId, pion }: { type: string; homeId: string; pion: PionRow | null },
  payload: Payload,
): Promise<NamedFiles | null> {
  const holds = HOLDS[type];
  const named = holds && idsNamed(context, holds.key, payload[holds.key], pion);
  if (!holds || !named) return null;
  const files = named.map((id) => context.db.row('files', id));
  if (!files.every((file) => holds.kinds.some((kind) => kind === file.kind))) throw refuse(400, 'badFile');

  const arriving = files.filter((file) => file.pion_id !== pion?.id);
  const liesElsewhere = (file: FileRow) =>
    file.pion_id || file.parent_id || (file.home_id ?? homeId) !== homeId;
  const borrowed = arriving.filter(liesElsewhere);
  if (borrowed.length > MOST_AT_ONCE) throw refuse(400, 'tooManyAtOnce');
  const copies = await prepareCopies(context, borrowed);
  // A phone may not know of the photos that others have just added. So a list takes photos out only when that is all
  // that the request asks for.
  const onlyRemoves = arriving.length === 0 && Object.keys(payload).length === 1;
  return {
    ids: files.map(({ id }) => copies.find((copy) => copy.of.id === id)?.id ?? id),
    copies,
    adding: (type === 'photo' || type === 'receipt') && !onlyRemoves,
  };
}

export function putFiles(context: Context, pionId: string, named: NamedFiles) {
  for (const copy of named.copies) addCopy(context, copy, { pion_id: pionId });
  const staying = named.adding ? ids(filesIn(context.db, [pionId])) : [];
  setFiles(context, pionId, [...new Set([...named.ids, ...staying])]);
}

/** What a change `replaces` is joined: the files as they are by now, and those of all pictures in the `joined` note. */
export function joinFiles(
  { db }: Context,
  pionId: string,
  named: NamedFiles,
  joined: Payload,
  replaces: Payload,
): NamedFiles {
  const present = ids(filesIn(db, [pionId]));
  const wanted = 'files' in replaces ? merged(present, named.ids, textsOf(replaces.files)) : named.ids;
  const there = new Set([...present, ...named.ids]);
  const shown = picturesIn(joined.richContent).filter((id) => there.has(id));
  return { ...named, ids: [...new Set([...wanted, ...shown])] };
}
