import { createHash, randomBytes, randomUUID } from 'node:crypto';

/** The id of a new row: 24 hexadecimal digits. A long note takes thousands, and these are drawn ahead. */
export const newId = () => randomUUID().replaceAll('-', '').slice(8);

/** A secret for a token, a link or the address of a file. Keep only its `hash`, except where it is an address. */
export const newSecret = () => randomBytes(32).toString('base64url');

export const hash = (secret: string) => createHash('sha256').update(secret).digest('hex');

/** How the address ends that an account gets whose own is lost. Nobody can sign up with it. */
export const LOST_ADDRESS = '@vorla.invalid';

const AFTER_Z: Record<string, string> = { å: '{a', ä: '{b', æ: '{b', ö: '{c', ø: '{c' };

/**
 * A title as it is sorted and compared: in lower case, spaces trimmed, å ä ö behind z, other accents ignored in
 * the order but kept at the end, so that "Café" and "Cafe" stay two titles.
 */
export function titleKey(title: string | null | undefined) {
  const plain = (title ?? '').normalize('NFC').trim().replace(/\s+/g, ' ').toLowerCase();
  const sorted = plain
    .replace(/[åäæöø]/g, (letter) => AFTER_Z[letter] ?? letter)
    .normalize('NFD')
    .replace(/\p{M}/gu, '');
  return /[^\p{ASCII}åäæöø]/u.test(plain) || /[æø]/.test(plain) ? `${sorted}\u0001${plain}` : sorted;
}

/** With this begin the keys of all titles that begin with the text, whatever their accents. */
export const keyBeginning = (text: string | null | undefined) => titleKey(text).split('\u0001')[0] as string;

const DIGITS = 10;

/** A title with its keys, as a folder keeps them. In lists, "Rum 2" comes before "Rum 10". */
export function titled(title: string | null) {
  const key = titleKey(title);
  return { title, title_key: key, sort_key: key.replace(/\d+/g, (number) => number.padStart(DIGITS, '0')) };
}
