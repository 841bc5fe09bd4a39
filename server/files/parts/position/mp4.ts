// MP4, MOV and 3GP are boxes within boxes. Every maker has a box of their own for the position, so only the boxes that
// a player needs are kept, and only the tracks of picture and sound.
import type { ReadAt } from '../readParts.ts';
import { type Blank, MOST_PARTS, NotUnderstood } from './blanks.ts';

interface Box {
  type: string;
  from: number;
  /** Where its content begins. */
  content: number;
  to: number;
  children: Box[];
}

/** The boxes that are looked into, and what is kept in each. */
const KEPT = new Map([
  ['file', ['ftyp', 'moov', 'mdat', 'styp', 'sidx', 'moof', 'mfra']],
  ['moov', ['mvhd', 'trak', 'mvex']],
  ['trak', ['tkhd', 'tapt', 'edts', 'mdia']],
  ['mdia', ['mdhd', 'hdlr', 'minf']],
  ['minf', ['vmhd', 'smhd', 'hdlr', 'dinf', 'stbl']],
  ['stbl', 'stsd stts ctts cslg stss stps sdtp stsc stsz stz2 stco co64 sgpd sbgp'.split(' ')],
  ['moof', ['mfhd', 'traf']],
]);

const ofType = (box: Box | undefined, type: string) => box?.children.filter((one) => one.type === type) ?? [];
const find = (box: Box, ...types: string[]) =>
  types.reduce<Box | undefined>((parent, type) => ofType(parent, type)[0], box);

/** A box that players pass over. */
function free({ from, to }: Box): Blank {
  const head = Buffer.from('....free');
  head.writeUInt32BE(to - from);
  return { from, to, head };
}

async function readBoxes(read: ReadAt, size: number) {
  const blanks: Blank[] = [];
  let count = 0;
  async function enter(parent: Box) {
    const kept = KEPT.get(parent.type);
    if (!kept) return parent;
    for (let from = parent.content; from < parent.to; ) {
      if (++count > MOST_PARTS) throw new NotUnderstood();
      const head = Buffer.concat([await read(from, 16)], 16);
      const stated = head.readUInt32BE(0);
      const content = from + (stated === 1 ? 16 : 8);
      const end = stated === 0 ? parent.to : from + (stated === 1 ? Number(head.readBigUInt64BE(8)) : stated);
      const type = head.toString('latin1', 4, 8);
      // A recording that was cut short still plays as far as it goes.
      const to = type === 'mdat' ? Math.min(end, parent.to) : end;
      if (to < content || to > parent.to) {
        blanks.push({ from, to: parent.to }); // no box: some cameras append notes of their own
        break;
      }
      const box = { type, from, content, to, children: [] };
      if (kept.includes(type)) parent.children.push(await enter(box));
      else blanks.push(free(box));
      from = to;
    }
    return parent;
  }
  return { file: await enter({ type: 'file', from: 0, content: 0, to: size, children: [] }), blanks };
}

async function isPlayed(read: ReadAt, track: Box) {
  const handler = find(track, 'mdia', 'hdlr');
  return handler && ['vide', 'soun'].includes(String(await read(handler.content + 8, 4)));
}

/** Where each run of a track's samples begins in the file. */
async function chunksOf(read: ReadAt, track: Box, most: number): Promise<number[]> {
  const table = find(track, 'mdia', 'minf', 'stbl')?.children.find(({ type }) => /stco|co64/.test(type));
  if (!table) return [];
  const width = table.type === 'co64' ? 8 : 4;
  const length = Math.floor((table.to - table.content - 8) / width);
  if (length < 0 || length > most) throw new NotUnderstood();
  const offsets = await read(table.content + 8, length * width);
  return Array.from({ length }, (_, n) =>
    width === 8 ? Number(offsets.readBigUInt64BE(n * 8)) : offsets.readUInt32BE(n * 4),
  );
}

export async function mp4Blanks(read: ReadAt, size: number): Promise<Blank[]> {
  const { file, blanks } = await readBoxes(read, size);
  const tracks = ofType(file, 'moov').flatMap((movie) => ofType(movie, 'trak'));
  const others = new Set<Box>();
  for (const track of tracks) if (!(await isPlayed(read, track))) others.add(track);
  if (others.size === tracks.length) throw new NotUnderstood();
  if (others.size === 0) return blanks;
  // In a film of fragments the tables below do not say where the samples lie.
  if (find(file, 'moof')) throw new NotUnderstood();

  // Action cameras record the position as a track. Its samples reach up to whatever begins next.
  const starts = [...file.children.map(({ from }) => from), size].map((at) => ({ at, blank: false }));
  for (const track of tracks)
    for (const at of await chunksOf(read, track, MOST_PARTS - starts.length))
      if (at < size) starts.push({ at, blank: others.has(track) });
  starts.sort((a, b) => a.at - b.at || Number(a.blank) - Number(b.blank));
  const samples = starts.flatMap(({ at, blank }, n) =>
    blank ? { from: at, to: starts[n + 1]?.at ?? size } : [],
  );
  return [...blanks, ...samples, ...[...others].map(free)];
}
