// WebM and MKV are elements within elements. A position stands in their tags, or in a picture that is attached.
import { type Blank, MOST_PARTS, NotUnderstood, type ReadAt } from './blanks.ts';

const ID = {
  segment: '18538067',
  tracks: '1654ae6b',
  track: 'ae',
  trackType: '83',
  cluster: '1f43b675',
  tags: '1254c367',
  attachments: '1941a469',
  void: 'ec',
};
const ENTERED = [ID.segment, ID.tracks, ID.track];
const BLANKED = [ID.tags, ID.attachments, ID.void];
const PICTURE_AND_SOUND = [1, 2];

/** A number tells its own length in bytes by the zeros that it begins with. */
const widthOf = (first = 0) => Math.clz32(first) - 23;

/** An element that players pass over. Its size takes one byte or, where there is room, eight. */
function voided(from: number, to: number): Blank {
  const width = to - from > 8 ? 8 : 1;
  const head = Buffer.alloc(1 + width, ID.void, 'hex');
  if (width === 1) head[1] = 0x80 + (to - from - head.length);
  else head.writeBigUInt64BE((1n << 56n) + BigInt(to - from - head.length), 1);
  return { from, to, head };
}

export async function matroskaBlanks(read: ReadAt, size: number): Promise<Blank[]> {
  const blanks: Blank[] = [];
  for (let from = 0, count = 0; from < size; count++) {
    const head = await read(from, 13);
    const idWidth = widthOf(head[0]);
    const width = widthOf(head[idWidth]);
    if (count > MOST_PARTS) throw new NotUnderstood();
    if (idWidth > 4 || width > 8 || idWidth + width > head.length) return [...blanks, { from, to: size }];
    const id = head.toString('hex', 0, idWidth);
    const content = from + idWidth + width;
    const allBits = (1n << BigInt(7 * width)) - 1n;
    const length = BigInt(`0x${head.toString('hex', idWidth, idWidth + width)}`) & allBits;
    const to = Math.min(content + Number(length), size);

    if (id === ID.trackType && !PICTURE_AND_SOUND.includes(head[to - from - 1] ?? 0))
      throw new NotUnderstood();
    if (BLANKED.includes(id)) blanks.push(voided(from, to));
    // A browser that records does not know how long a cluster will be, and sets all bits.
    from = ENTERED.includes(id) || (id === ID.cluster && length === allBits) ? content : to;
  }
  return blanks;
}
