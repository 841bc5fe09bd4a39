/** The reader stumbles over the lines of frames and tables, and over the edge of the paper. They are taken out first. */
import { setImmediate as nextTurn } from 'node:timers/promises';
import { endsSlice, type Grey } from './ink.ts';

const DARK = 200;
const WHITE = 255;
/** A frame is longer than any letter, and mostly empty or else a single thin line. */
const FRAME = { length: 200, filled: 0.2, thickness: 24 };
/** Only straight stretches of this length go, so that a letter that touches the frame stays. */
const STRETCH = 40;

/** Takes the dark points that hang together with this one out of `unseen`, and answers them. */
async function takeShape(unseen: Uint8Array, width: number, start: number) {
  const shape = [start];
  const around = [-1, 1, -width, width];
  unseen[start] = WHITE;
  for (let place = 0; place < shape.length; place++) {
    if (endsSlice(place)) await nextTurn();
    const at = shape[place] as number;
    for (const offset of around)
      if ((unseen[at + offset] ?? WHITE) < DARK) {
        unseen[at + offset] = WHITE;
        shape.push(at + offset);
      }
  }
  return shape;
}

function isFrame(shape: number[], width: number) {
  if (shape.length < FRAME.length) return false;
  let [left, right, first, last] = [width, 0, Number.POSITIVE_INFINITY, 0];
  for (const at of shape) {
    left = Math.min(left, at % width);
    right = Math.max(right, at % width);
    first = Math.min(first, at);
    last = Math.max(last, at);
  }
  const [across, down] = [right - left + 1, (last - first) / width + 1];
  return (
    Math.max(across, down) >= FRAME.length &&
    (Math.min(across, down) <= FRAME.thickness || shape.length <= FRAME.filled * across * down)
  );
}

/** For ink whose rows are level. */
export async function withoutFrames(ink: Grey): Promise<Grey> {
  const { data, width } = ink;
  const [unseen, cleared] = [new Uint8Array(data), new Uint8Array(data)];
  const isDark = (at: number) => (data[at] ?? WHITE) < DARK;

  /** With a margin on both sides, where the line is ragged. */
  function clearStretch(from: number, along: number, aside: number) {
    if (isDark(from - along)) return;
    let end = from;
    while (isDark(end)) end += along;
    if (end - from < STRETCH * along) return;
    for (let at = from; at < end; at += along)
      for (let side = -2; side <= 2; side++) cleared[at + side * aside] = WHITE;
  }

  for (let start = 0; start < unseen.length; start++) {
    if (endsSlice(start)) await nextTurn();
    if ((unseen[start] as number) >= DARK) continue;
    const shape = await takeShape(unseen, width, start);
    if (!isFrame(shape, width)) continue;
    for (const [place, at] of shape.entries()) {
      if (endsSlice(place)) await nextTurn();
      clearStretch(at, 1, width);
      clearStretch(at, width, 1);
    }
  }
  return { ...ink, data: cleared };
}
