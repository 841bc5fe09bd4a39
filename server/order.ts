// Several people, and several devices of one, change the same lists. So beside a list the app sends what its device knew
// of it when the person began: `known`. Older apps leave that out.

/**
 * The ids that are there, in the wanted order: unknown ones are ignored, and what is not named follows as it stood.
 * Whoever has moved nothing of what they knew changes no order.
 */
export function arranged(
  present: readonly string[],
  wanted: readonly unknown[] | null | undefined,
  known?: readonly unknown[] | null,
): string[] {
  const named = new Set(wanted);
  const before = known?.filter((id) => named.has(id));
  if (before && [...named].every((id, place) => id === before[place])) return [...present];
  const there = new Set<unknown>(present);
  const found = [...named].filter((id): id is string => there.has(id));
  return [...new Set([...found, ...present])];
}

/**
 * A list that a person has changed, joined with what it is now. What they added or removed is so, and what others added
 * or removed meanwhile stays so. Without `known` theirs replaces the list.
 */
export function merged(
  present: readonly string[],
  wanted: readonly string[],
  known: readonly string[] | null | undefined,
): string[] {
  if (!known) return [...new Set(wanted)];
  const [left, before] = [new Set(wanted), new Set(known)];
  const added = [...left].filter((id) => !before.has(id));
  const kept = present.filter((id) => left.has(id) || !before.has(id));
  const joined = [...new Set([...kept, ...added])];
  // What was new to the person, they have moved only if it does not stand where it would have come by itself.
  return arranged(joined, wanted, [...before, ...joined.filter((id) => !before.has(id))]);
}
