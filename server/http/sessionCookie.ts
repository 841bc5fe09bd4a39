import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import type { IncomingHttpHeaders } from 'node:http';
import type { FastifyReply, FastifyRequest } from 'fastify';

// A page on plain http has no cryptography to seal its token with, so the server does it: the key is an HttpOnly
// cookie, and the page keeps and sends the sealed token as others do theirs. Neither half is worth anything alone.
//
// That is why the cookie is not the token itself. Cookies know no ports: every other program on this machine is sent
// it, and its pages can send it here. But they cannot read what our origin has stored. And a page signs out by
// forgetting its half, also while the server is away.

const COOKIE = 'vorla_key';
const KEY_IN_COOKIES = new RegExp(`(?:^|;\\s*)${COOKIE}=([\\w-]{43})(?:;|$)`);
/** In seconds; the longest that browsers allow. Every request starts it anew. */
const LASTS = 400 * 24 * 3600;
/** The app knows a sealed token by this. */
const SEALED = 'sealed.';
const CIPHER = 'aes-256-gcm';
const [KEY_BYTES, IV_BYTES, TAG_BYTES] = [32, 12, 16];

function keyIn({ cookie = '' }: IncomingHttpHeaders): Buffer | null {
  const key = KEY_IN_COOKIES.exec(cookie)?.[1];
  return key ? Buffer.from(key, 'base64url') : null;
}

function setKey(reply: FastifyReply, key: Buffer): Buffer {
  const value = key.toString('base64url');
  reply.header('set-cookie', `${COOKIE}=${value}; Max-Age=${LASTS}; Path=/; HttpOnly; SameSite=Strict`);
  return key;
}

function seal(token: string, key: Buffer): string {
  const iv = randomBytes(IV_BYTES);
  const cipher = createCipheriv(CIPHER, key, iv);
  const content = Buffer.concat([cipher.update(token), cipher.final()]);
  return SEALED + Buffer.concat([iv, content, cipher.getAuthTag()]).toString('base64url');
}

/** The token that a client means by what it sent: null when that is sealed and its cookie did not come along. */
export function unsealToken(given: string, headers: IncomingHttpHeaders): string | null {
  if (!given.startsWith(SEALED)) return given;
  const key = keyIn(headers);
  if (!key) return null;
  const bytes = Buffer.from(given.slice(SEALED.length), 'base64url');
  try {
    const cipher = createDecipheriv(CIPHER, key, bytes.subarray(0, IV_BYTES), { authTagLength: TAG_BYTES });
    cipher.setAuthTag(bytes.subarray(-TAG_BYTES));
    return Buffer.concat([cipher.update(bytes.subarray(IV_BYTES, -TAG_BYTES)), cipher.final()]).toString();
  } catch {
    return null;
  }
}

/**
 * How new tokens are handed to this caller: sealed when it asks for that, by a header that CORS allows no other
 * origin. A browser's key is kept, as other tabs use it, and is made only with a token, so that no two requests race.
 */
export function tokenSealer({ headers }: FastifyRequest, reply: FastifyReply): (token: string) => string {
  if (headers['x-vorla-session'] !== 'cookie') return (token) => token;
  let key = keyIn(headers);
  if (key) setKey(reply, key);
  return (token) => {
    key ??= setKey(reply, randomBytes(KEY_BYTES));
    return seal(token, key);
  };
}
