/** "1:05", or "1:2:3" with hours; "0:0" when it is not known. */
export function getLengthDisplay(...known: (number | string | null | undefined)[]): string {
  const length = known.map(Number).find((seconds) => seconds > 0);
  if (!length) return '0:0';
  const [hours, minutes, seconds] = [length / 3600, length / 60, length].map(Math.floor) as [
    number,
    number,
    number,
  ];
  if (hours) return [hours % 24, minutes % 60, seconds % 60].join(':');
  return `${minutes}:${String(seconds % 60).padStart(2, '0')}`;
}
