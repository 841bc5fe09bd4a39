/** Puts those of `items` that are in `ordered` into its order. The others keep their places. */
export function withOrder<Item>(items: readonly Item[], ordered: readonly Item[]): Item[] {
  const moved = new Set(ordered);
  const next = ordered.values();
  return items.map((item) => (moved.has(item) ? (next.next().value as Item) : item));
}
