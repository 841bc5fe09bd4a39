/** The ids that are there, in the wanted order: unknown ones are ignored, and what is not named follows as it stood. */
export function arranged(
  present: readonly string[],
  wanted: readonly unknown[] | null | undefined,
): string[] {
  const known = new Set<unknown>(present);
  const named = (wanted ?? []).filter((id): id is string => known.has(id));
  return [...new Set([...named, ...present])];
}
