import { existsSync } from 'node:fs';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply } from 'fastify';
import type { Services } from '../context.ts';
import { refuse } from '../errors.ts';
import { log } from '../log.ts';

const CORS = {
  'access-control-allow-origin': '*', // who may do what hangs on the token, never on the origin or a cookie alone
  'access-control-expose-headers': 'Content-Length, Content-Range, Accept-Ranges',
};

const PREFLIGHT = {
  'access-control-allow-methods': 'GET, HEAD, POST, OPTIONS',
  'access-control-allow-headers':
    'Authorization, Content-Type, Accept, Accept-Language, Idempotency-Key, Range, X-Vorla-App-Version, X-Vorla-Api-Version, X-Vorla-Partner, X-Vorla-Device, X-Vorla-Device-Id, X-Vorla-Window, X-Amzn-Trace-Id',
  'access-control-max-age': '86400',
};

const PROXY_WARNING =
  'A request came with X-Forwarded-For while TRUST_PROXY is off. If a proxy stands in front, set TRUST_PROXY=on: until then everybody shares one limit of sign-ins, and HTTPS is not noticed.';

/** The app's own code, and the scripts of the sign-in services that it loads. */
const PAGE_POLICY = [
  "script-src 'self' 'wasm-unsafe-eval' https://accounts.google.com https://apis.google.com https://connect.facebook.net https://appleid.cdn-apple.com",
  "object-src 'none'",
  "base-uri 'self'",
  "frame-ancestors 'self'",
].join('; ');

/** The app puts its scripts into the frame of a legal page. These pages are fixed, and show nobody's input. */
const LEGAL_PAGE_POLICY =
  "default-src 'self' data:; script-src 'unsafe-inline'; style-src 'self' 'unsafe-inline'; frame-ancestors 'self'";

/** The build leaves a compressed copy beside each of these. */
const COMPRESSED_TYPES: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** Sends a file that somebody has stored, whole or the piece that is asked for. */
export function sendStored(reply: FastifyReply, file: string, cacheControl: string) {
  reply.headers({
    'cache-control': cacheControl,
    'cross-origin-resource-policy': 'cross-origin',
    'x-robots-tag': 'noindex',
  });
  // What people store is never run as a page of ours. (A sandbox would stop browsers from showing documents.)
  if (!file.endsWith('.pdf'))
    reply.header('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox");
  return reply.sendFile(path.basename(file), path.dirname(file), { cacheControl: false, dotfiles: 'deny' });
}

export async function webRoutes(app: FastifyInstance, { settings, files }: Services) {
  let mayWarnOfProxy = !settings.trustProxy;
  app.addHook('onRequest', async (request, reply) => {
    if (mayWarnOfProxy && request.headers['x-forwarded-for']) {
      mayWarnOfProxy = false;
      log.warn(PROXY_WARNING);
    }
    reply.headers({
      ...CORS,
      'x-content-type-options': 'nosniff',
      'referrer-policy': 'strict-origin-when-cross-origin',
    });
    if (request.method === 'OPTIONS') return reply.headers(PREFLIGHT).code(204).send();
  });

  await app.register(fastifyStatic, { root: settings.webDir, serve: false });

  /** Stored files. The address is the secret; it never changes its content, so it may be kept for good. */
  app.get<{ Params: { key: string; name: string } }>('/files/:key/:name', async (request, reply) => {
    const { key, name } = request.params;
    if (!files.isLive(key, name)) throw refuse(404, 'gone');
    return sendStored(reply, files.path(key, name), 'public, max-age=31536000, immutable');
  });

  /** The app in the browser. Files with a fingerprint in their name are kept for good, the page itself never. */
  app.get<{ Params: { '*': string } }>('/*', async (request, reply) => {
    const wanted = request.params['*'].replace(/^\/+/, '');
    const target = path.resolve(settings.webDir, wanted);
    const inside = target.startsWith(settings.webDir + path.sep);
    if (inside && path.extname(wanted) && existsSync(target)) {
      const policy = wanted.startsWith('Web.bundle/') ? LEGAL_PAGE_POLICY : PAGE_POLICY;
      if (path.extname(wanted) === '.html') reply.header('content-security-policy', policy);
      const fingerprinted = /[.-][0-9a-f]{20,}\./.test(wanted);
      const keep = fingerprinted ? { maxAge: '365d', immutable: true } : { maxAge: 0 };
      const type = existsSync(`${target}.gz`) && COMPRESSED_TYPES[path.extname(wanted)];
      if (type) reply.header('vary', 'accept-encoding');
      if (!type || !/\bgzip\b/.test(request.headers['accept-encoding'] ?? ''))
        return reply.sendFile(wanted, settings.webDir, keep);
      reply.headers({ 'content-type': type, 'content-encoding': 'gzip' });
      return reply.sendFile(`${wanted}.gz`, settings.webDir, { ...keep, contentType: false });
    }
    if (path.extname(wanted) || !existsSync(path.join(settings.webDir, 'index.html')))
      throw refuse(404, 'gone');
    reply.header('content-security-policy', PAGE_POLICY);
    return reply
      .sendFile('index.html', settings.webDir, { cacheControl: false })
      .header('cache-control', 'no-cache');
  });
}
