/**
 * Reads the first length above zero as whole seconds, and pads each part that follows another to
 * two digits.
 */
const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "1:05", or "1:02:03" with hours; "0:00" when it is not known. */
export function getLengthDisplay(...known: (number | string | null | undefined)[]): string {
  // Number turns null into 0 and undefined into NaN, and neither is above 0: (null, 65.9) gives
  // 65.
  const length = Math.floor(known.map(Number).find((seconds) => seconds > 0) ?? 0);
  const hours = Math.floor(length / 3600);
  const minutes = Math.floor(length / 60) % 60;
  return `${hours ? `${hours}:${twoDigits(minutes)}` : minutes}:${twoDigits(length % 60)}`;
}
