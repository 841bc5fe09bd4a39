type Chunk = { start: number; end: number; highlight: boolean };

const literally = (word: string) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Cuts a text into the stretches that hold a search word and those between them. `sanitize` must keep lengths. */
export function findChunks(text: string, searchWords: readonly string[], sanitize = (same: string) => same) {
  const searched = sanitize(text);
  const marked = new Array<boolean>(text.length).fill(false);
  for (const word of searchWords.filter(Boolean).map((given) => sanitize(given))) {
    // Looking ahead also finds an occurrence that begins inside the last one.
    for (const { index } of searched.matchAll(new RegExp(`(?=${literally(word)})`, 'gi'))) {
      marked.fill(true, index, index + word.length);
    }
  }

  const chunks: Chunk[] = [];
  marked.forEach((highlight, index) => {
    const last = chunks.at(-1);
    if (last?.highlight === highlight) last.end = index + 1;
    else chunks.push({ start: index, end: index + 1, highlight });
  });
  return chunks;
}
