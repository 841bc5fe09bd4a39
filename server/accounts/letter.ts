import { html } from '../http/page.ts';
import type { Mail } from '../mail.ts';

/** What a mail of the service says. */
export interface Letter {
  subject: string;
  paragraphs: string[];
  link?: { label: string; url: string };
  code?: string;
  /** In small print: how long it holds, and what to do when it was not asked for. */
  note?: string;
}

const LONGEST_NAME = 60;

/** A name that somebody has typed, for a mail to a stranger: short, and nothing that a mail program makes a link of. */
export const withoutLinks = (name: string) =>
  [...name.normalize('NFKC').replace(/\p{Cf}/gu, '')]
    .slice(0, LONGEST_NAME)
    .join('')
    .replace(/([.。:])(?=\S)/g, '$1 ');

// Mail programs know no style sheets.
const BODY = 'max-width:34rem;margin:auto;padding:24px;font:16px/1.5 system-ui,sans-serif;color:#043043';
const BUTTON =
  'display:inline-block;padding:12px 28px;border-radius:24px;background:#0257b3;color:#fff;font-weight:600;text-decoration:none';
const CODE = 'font-size:32px;font-weight:700;letter-spacing:6px';
const NOTE = 'font-size:14px;color:#666';

/** The same words as plain text and in the service's dress. */
export const letter = (to: string, { subject, paragraphs, link, code, note }: Letter): Mail => ({
  to,
  subject,
  secret: link?.url ?? code,
  text: `${[...paragraphs, link && `${link.label}:\n${link.url}`, code, note, 'Vorla'].filter(Boolean).join('\n\n')}\n`,
  html: html`<div style="${BODY}">
<p><b>Vorla</b></p>
<h1 style="font-size:24px;line-height:1.2">${subject}</h1>
${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}
${link && html`<p><a href="${link.url}" style="${BUTTON}">${link.label}</a></p>`}
${code && html`<p style="${CODE}">${code}</p>`}
${note && html`<p style="${NOTE}">${note}</p>`}
</div>`.text,
});
