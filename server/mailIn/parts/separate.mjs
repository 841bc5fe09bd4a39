/**
 * Prepares a mail for the parser:
 * - A mail that was forwarded as its attachment is taken out, or it would be read once more with each mail around it.
 * - Old programs write their letters in Latin-1 and do not say so. The parser takes them for UTF-8 and loses them, so
 *   they are put into UTF-8.
 * - The parser does not tell which parts say the same in another form, so these get a header.
 */
import { isUtf8 } from 'node:buffer';
import iconv from 'iconv-lite';

/** Whether this was Latin-1, and was read as UTF-8. UTF-8 that is only damaged still holds whole letters. */
export const hasLostLetters = (text) => text.includes('\ufffd') && !/[\x80-\ufffc]/.test(text);
// Not by TextDecoder: in Node 20 it loses the euro sign and the curly quotes.
export const inUtf8 = (bytes) =>
  isUtf8(bytes) || !hasLostLetters(bytes.toString())
    ? bytes
    : Buffer.from(iconv.decode(bytes, 'windows-1252'));

export const OTHER_FORM = 'x-other-form';

const BOUNDARY = /boundary\s*=\s*"?([^"\r\n;]+)/gi;
const boundariesIn = (text) => Array.from(text.matchAll(BOUNDARY), ([, name]) => name.trimEnd());

/** Whether what follows this head is text in letters that the parser would take for UTF-8. */
function isPlainlyText(head) {
  const type = /^content-type:\s*(\w+)/im.exec(head)?.[1] ?? 'text';
  const letters = /charset\s*=\s*"?([\w-]+)/i.exec(head)?.[1] ?? 'utf-8';
  return /^text$/i.test(type) && /^(us-?ascii|utf-?8|(x-)?unknown(-8bit)?)$/i.test(letters);
}

/** Whether what follows this head is a mail, as it was sent. */
const isMail = (head) =>
  /^content-type:\s*message\/rfc822\b/im.test(head) &&
  !/^content-transfer-encoding:\s*(base64|quoted-printable)/im.test(head);

/** The mail up to its first part, then each part, and what follows the last: by the line that begins it. */
function* sectionsOf(mail) {
  const boundaries = new Set(boundariesIn(mail));
  let section = { start: 0 };
  for (const { index, 1: line } of mail.matchAll(/^--(.*)/gm)) {
    const name = line.trimEnd();
    const isLast = !boundaries.has(name) && name.endsWith('--');
    const boundary = isLast ? name.slice(0, -2) : name;
    if (!boundaries.has(boundary)) continue;
    yield { ...section, end: index };
    section = { start: index, boundary, isLast };
  }
  yield { ...section, end: mail.length };
}

/**
 * Answers the bytes of the mail and, as `inside`, the mails that were forwarded with it, each in the same way. In its
 * place an empty attachment stays behind. Takes out as many as there is room for.
 */
export function separate(source, room) {
  const text = source.toString('latin1');
  const whole = { pieces: [], inside: [] };
  /** By its boundary, the mail that is divided, and whether into forms of one text. */
  const divided = new Map();
  let mail = whole;
  let isText = false;

  function addPart(start, end, isForm = false) {
    const part = text.slice(start, end);
    const gap = /\r?\n\r?\n|$/.exec(part);
    const head = part.slice(0, gap.index);
    const body = start + gap.index;
    const hasForms = /^content-type:\s*multipart\/alternative\b/im.test(head);
    for (const boundary of boundariesIn(head)) divided.set(boundary, { mail, hasForms });
    mail.pieces.push(inUtf8(source.subarray(start, body)));
    if (isForm) mail.pieces.push(Buffer.from(`\r\n${OTHER_FORM}: yes`));
    if (isMail(head) && gap[0] && room.mails > 0) {
      room.mails -= 1;
      mail.pieces.push(Buffer.from('\r\n\r\n'));
      const forwarded = { pieces: [], inside: [] };
      mail.inside.push(forwarded);
      mail = forwarded;
      addPart(body + gap[0].length, end);
    } else {
      isText = isPlainlyText(head);
      addBytes(body, end);
    }
  }
  function addBytes(start, end) {
    const bytes = source.subarray(start, end);
    mail.pieces.push(isText ? inUtf8(bytes) : bytes);
  }

  for (const { start, end, boundary, isLast } of sectionsOf(text)) {
    const owner = start === 0 ? { mail: whole } : divided.get(boundary);
    mail = owner?.mail ?? mail;
    if (owner && isLast) isText = false;
    if (owner && !isLast) addPart(start, end, owner.hasForms);
    else addBytes(start, end); // a text may quote another mail
  }
  const joined = ({ pieces, inside }) => ({ bytes: Buffer.concat(pieces), inside: inside.map(joined) });
  return joined(whole);
}
