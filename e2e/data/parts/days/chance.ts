/** The same numbers for the same words, from 0 to below 1: so a seed repeats a run, whatever the clock does. */
export function chance(...words: (string | number)[]): () => number {
  let state = 0x811c9dc5;
  for (const sign of words.join('/')) state = Math.imul(state ^ sign.charCodeAt(0), 0x01000193);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export const pick = <One>(random: () => number, choices: readonly One[]): One | undefined =>
  choices[Math.floor(random() * choices.length)];
