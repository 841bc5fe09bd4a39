// In WebM and MKV a position stands in the tags, or in a picture that is attached.
import { ELEMENT_HEAD, elementOf } from '../ebml.ts';
import type { ReadAt } from '../readParts.ts';
import { type Blank, MOST_PARTS, NotUnderstood } from './blanks.ts';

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
    const head = await read(from, ELEMENT_HEAD + 1);
    const element = elementOf(head);
    if (count > MOST_PARTS) throw new NotUnderstood();
    if (!element) return [...blanks, { from, to: size }];
    const { id, length, isOpen } = element;
    const content = from + element.content;
    const to = Math.min(content + length, size);

    if (id === ID.trackType && !PICTURE_AND_SOUND.includes(head[to - from - 1] ?? 0))
      throw new NotUnderstood();
    if (BLANKED.includes(id)) blanks.push(voided(from, to));
    from = ENTERED.includes(id) || (id === ID.cluster && isOpen) ? content : to;
  }
  return blanks;
}
