const SHOWN_LINES = 3;
const SHOWN_LENGTH = 140;

/** The beginning of a long text, up to the last blank that fits. It ends within no sign that takes two units. */
export function shorten(content: string): string {
  const lines = content.split('\n', SHOWN_LINES).join('\n');
  if (lines.length < SHOWN_LENGTH) return lines;
  const start = lines.slice(0, SHOWN_LENGTH);
  const end = start.lastIndexOf(' ');
  return end > 0 ? start.slice(0, end) : start.replace(/[\uD800-\uDBFF]$/, '');
}
