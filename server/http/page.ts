import { createHash } from 'node:crypto';
import type { FastifyInstance, FastifyReply } from 'fastify';
import type { Language } from '../messages.ts';

// The frame of the pages that people open without the app. Their address is a secret, and what they show was typed
// by somebody else: so they are never kept, indexed or named to another site, and all text goes in through `html`.

/** Text that is HTML already. */
export class Html {
  constructor(readonly text: string) {}
}

const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

const toHtml = (value: unknown): string =>
  value instanceof Html
    ? value.text
    : Array.isArray(value)
      ? value.map(toHtml).join('')
      : value === null || value === undefined || value === false
        ? ''
        : String(value).replace(/[&<>"']/g, (sign) => SIGNS[sign] as string);

/** html`<p>${text}</p>`: values are escaped, lists are joined, and nothing stands for null, undefined and false. */
export const html = (parts: TemplateStringsArray, ...values: unknown[]) =>
  new Html(String.raw({ raw: parts }, ...values.map(toHtml)));

export interface Page {
  language: Language;
  /** Names the browser's tab; the heading is part of the body. */
  title: string;
  body: Html;
  /** The page's own rules and code: fixed texts, never anything from outside. No other script can run. */
  style?: string;
  script?: string;
}

const STYLE = `
:root{--ink:#043043;--quiet:#666;--paper:#f7f6f2;--line:#dad8d0;--blue:#0257b3;--red:#c21111}
*{box-sizing:border-box}
body{margin:0;background:var(--paper);color:var(--ink);font:17px/1.5 system-ui,sans-serif;overflow-wrap:anywhere}
body>header,main{max-width:38rem;margin:auto;padding:1.5rem 1.25rem}
body>header{padding-bottom:0;font-size:1.25rem;font-weight:700;letter-spacing:.02em}
h1{margin:0 0 .75rem;font-size:1.75rem;line-height:1.2}
a{color:var(--blue)}
img,video{max-width:100%}
.card{margin-bottom:1rem;padding:1.5rem 1.25rem;border-radius:1rem;background:#fff;box-shadow:0 1px 4px #0001}
.card>:last-child{margin-bottom:0}
.quiet{color:var(--quiet);font-size:.9rem}
.error{color:var(--red)}
.field{display:block;margin:1rem 0;font-weight:600}
.field input{width:100%;margin-top:.25rem;padding:.75rem;border:1px solid #8e8e93;border-radius:.5rem;font:inherit;font-weight:400}
.button{display:block;width:100%;margin-top:1.5rem;padding:.8rem;border:0;border-radius:2rem;background:var(--blue);color:#fff;font:inherit;font-weight:600;text-align:center;text-decoration:none;cursor:pointer}
:focus-visible{outline:2px solid var(--blue);outline-offset:2px}
`;

const policy = (script: string | undefined) =>
  [
    "default-src 'none'",
    script && `script-src 'sha256-${createHash('sha256').update(script).digest('base64')}'`,
    "style-src 'unsafe-inline'",
    'img-src http: https: data:',
    'media-src http: https:',
    "connect-src 'self'",
    "form-action 'self'",
    "base-uri 'none'",
    "frame-ancestors 'none'",
  ]
    .filter(Boolean)
    .join('; ');

/** The address of a stored file, pasted into any text, would lead to the file as it was uploaded, with its position. */
const withoutFileAddresses = (page: string) => page.replace(/\/files\/[\w-]{43}\//g, '/files/…/');

export function sendPage(reply: FastifyReply, { language, title, body, style = '', script }: Page) {
  const page = html`<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<title>${title} · Vorla</title>
<style>${new Html(STYLE + style)}</style>
<header>Vorla</header>
<main>${body}</main>
${script && html`<script>${new Html(script)}</script>`}`;
  return reply
    .type('text/html; charset=utf-8')
    .headers({
      'cache-control': 'no-store',
      'content-security-policy': policy(script),
      'referrer-policy': 'no-referrer',
      'x-robots-tag': 'noindex',
    })
    .send(withoutFileAddresses(page.text));
}

/** A page that says one thing, such as that its link has run out: `sendNote(reply.code(404), language, note)`. */
export const sendNote = (
  reply: FastifyReply,
  language: Language,
  { title, text }: { title: string; text: string },
  more?: Html,
) =>
  sendPage(reply, {
    language,
    title,
    body: html`<section class="card"><h1>${title}</h1><p>${text}</p>${more}</section>`,
  });

/** The fields of a form that a page has sent. */
export type Form = Record<string, string | undefined>;

/** What anybody may send who is not signed in. Signing in or up takes under 10 kB. */
export const LARGEST_OPEN_BODY = 64 * 1024;

/** Adds routes whose body is a `Form`. The rest of the server goes on refusing forms. */
export function formRoutes(app: FastifyInstance, add: (pages: FastifyInstance) => void) {
  app.register(async (pages) => {
    pages.removeAllContentTypeParsers();
    pages.addContentTypeParser(
      'application/x-www-form-urlencoded',
      { parseAs: 'string', bodyLimit: LARGEST_OPEN_BODY },
      (_, text, done) => done(null, Object.fromEntries(new URLSearchParams(text as string))),
    );
    add(pages);
  });
}
