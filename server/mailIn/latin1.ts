/**
 * Old programs write their letters in Latin-1 and do not say so. The mail parser takes them for UTF-8 and loses them, so
 * they are put into UTF-8 before it reads the mail.
 */
import { isUtf8 } from 'node:buffer';

/** The parser refuses a mail of more. */
const MOST_PARTS = 1000;

const latin1 = new TextDecoder('windows-1252');

/** Whether this was Latin-1, and was read as UTF-8. UTF-8 that is only damaged still holds whole letters. */
export const hasLostLetters = (text: string) => text.includes('\ufffd') && !/[\x80-\ufffc]/.test(text);
const inUtf8 = (bytes: Buffer) =>
  hasLostLetters(bytes.toString()) ? Buffer.from(latin1.decode(bytes)) : bytes;

/** Whether what follows this head is text in letters that the parser would take for UTF-8. */
function isPlainlyText(head: string) {
  const type = /^content-type:\s*(\w+)/im.exec(head)?.[1] ?? 'text';
  const letters = /charset\s*=\s*"?([\w-]+)/i.exec(head)?.[1] ?? 'utf-8';
  return /^text$/i.test(type) && /^(us-?ascii|utf-?8|(x-)?unknown(-8bit)?)$/i.test(letters);
}

/** Where the parts of a mail begin, each with a head of its own. */
function startsOfParts(mail: string) {
  const boundaries = new Set(
    Array.from(mail.matchAll(/boundary\s*=\s*"?([^"\r\n;]+)/gi), ([, name]) => name),
  );
  const starts = [0];
  for (const { index, 1: name = '' } of mail.matchAll(/^--(.*)/gm)) {
    if (boundaries.has(name.trimEnd())) starts.push(index);
    if (starts.length > MOST_PARTS) break;
  }
  return starts;
}

export function withoutLatin1(source: Buffer): Buffer {
  if (isUtf8(source)) return source;
  const mail = source.toString('latin1');
  const starts = startsOfParts(mail);
  return Buffer.concat(
    starts.flatMap((start, place) => {
      const part = source.subarray(start, starts[place + 1]);
      const text = mail.slice(start, starts[place + 1]);
      const end = text.search(/\r?\n\r?\n|$/);
      const [head, body] = [part.subarray(0, end), part.subarray(end)];
      return [inUtf8(head), isPlainlyText(text.slice(0, end)) ? inUtf8(body) : body];
    }),
  );
}
