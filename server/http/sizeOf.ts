/** Quotes, commas and the like; a number counts as this too. */
const LEAST = 6;

/** About how many bytes a value takes as JSON, without writing it. Counting stops once it is past `enough`. */
export function sizeOf(value: unknown, enough = Number.POSITIVE_INFINITY): number {
  if (typeof value === 'string') return LEAST + value.length;
  let size = LEAST;
  if (Array.isArray(value)) {
    for (let place = 0; place < value.length && size <= enough; place++)
      size += sizeOf(value[place], enough - size);
  } else if (typeof value === 'object' && value !== null) {
    for (const key in value) {
      size += key.length + sizeOf((value as Record<string, unknown>)[key], enough - size);
      if (size > enough) break;
    }
  }
  return size;
}
