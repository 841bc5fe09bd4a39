/*
 * Serves a folder to whoever holds its link, first as an HTML page and then as the files that the
 * page points to. Both kinds of request start alike: the token is looked up, then the folder is
 * read through the link maker's membership of the home, and a failure at either step gives a 404.
 * For the page, pions, files and folder titles are gathered, sharedPion draws the sections, and
 * one body is built around them. Files are requested separately by the browser, so their route
 * repeats the checks itself and also tests whether the file belongs to what was shared.
 */
import type { FastifyInstance } from 'fastify';
import { findShareLink } from '../../accounts/shareLinks.ts';
import type { Services } from '../../context.ts';
import { dayAt, writtenDay } from '../../days.ts';
import type { CardRow, FileRow, PionRow, ShareLinkRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { publicCopy, publicPreview } from '../../files/publicCopy.ts';
import { timeZoneOf } from '../../homes/timeZone.ts';
import { languageOf } from '../../http/graphql.ts';
import { html, sendNote, sendPage } from '../../http/page.ts';
import { sendStored } from '../../http/web.ts';
import { groupBy, ids, json } from '../../related.ts';
import { sharedPion, type Viewer } from './sharedPion.ts';
import { SHARED_TEXTS } from './sharedTexts.ts';

/**
 * A lone picture keeps its proportions, while pictures that share a grid are cropped to squares so
 * that the rows stay even. The pre-wrap rule keeps the line breaks that people typed.
 */
const STYLE = `
h2{margin:0 0 .5rem;font-size:1.15rem;line-height:1.3}
.intro{margin:0 0 1.5rem}
.kind{margin:0 0 .25rem;letter-spacing:.04em;text-transform:uppercase;font-size:.75rem}
.text{white-space:pre-wrap}
.card p{margin-top:0}
dl{display:grid;grid-template-columns:max-content 1fr;gap:.25rem 1rem;margin:0 0 1rem}
dt{color:var(--quiet)}
dd{margin:0}
.files{display:grid;grid-template-columns:repeat(auto-fit,minmax(45%,1fr));gap:.5rem}
figure{margin:0}
figure img,figure video{display:block;width:100%;height:auto;max-height:70vh;object-fit:contain;border-radius:.5rem;background:var(--paper)}
figure:not(:only-child) img{aspect-ratio:1;object-fit:cover}
figure.document img{max-height:16rem;margin-bottom:.5rem;padding:.5rem}
figcaption{margin-top:.25rem}
ul{margin:0;padding-left:1.25rem}
`;

/** A link ends with its maker's own access: who has left a home must not go on reading it. */
const sharedCard = ({ db }: Services, link: ShareLinkRow) =>
  db.get<CardRow>(
    'SELECT cards.* FROM cards JOIN home_members USING (home_id) WHERE id = ? AND user_id = ?',
    link.card_id,
    link.owner_id,
  );

/** Chosen pions (?2) are shown only while they lie in the folder (?1). What the service merely suggests is left out. */
const IS_SHOWN = `card_id = ?1 AND confirmed AND type NOT IN ('card', 'action', 'tip', 'pending')
  AND (?2 IS NULL OR pions.id IN (SELECT value FROM json_each(?2)))`;

/**
 * Knowing a file's id is not enough: the condition is the same as for the page, so its pion must
 * lie in the folder, be confirmed and, if pions were chosen, be one of them. Numbered parameters
 * let IS_SHOWN use ?2 twice while it is bound once.
 */
const sharedFile = ({ db }: Services, link: ShareLinkRow, fileId: string) =>
  db.get<FileRow>(
    `SELECT files.* FROM files JOIN pions ON pions.id = pion_id WHERE ${IS_SHOWN} AND files.id = ?3`,
    link.card_id,
    json(link, 'pions'),
    fileId,
  );

function contentOf({ db }: Services, link: ShareLinkRow) {
  // Null stands for the whole folder. An empty list is still a choice: it is truthy, so it yields
  // neither pions nor folder titles.
  const chosen: string[] | null = json(link, 'pions');
  const pions = db.all<PionRow>(
    `SELECT * FROM pions WHERE ${IS_SHOWN} ORDER BY position, row`,
    link.card_id,
    chosen,
  );
  const files = db.all<FileRow>(
    'SELECT * FROM files WHERE pion_id IN (SELECT value FROM json_each(?)) ORDER BY position, row',
    ids(pions),
  );
  // Of the folders under it only the titles: what lies in them was not shared.
  const folders = chosen
    ? []
    : db.list(
        `SELECT title FROM pions JOIN cards ON cards.id = reference_id
         WHERE card_id = ? AND title IS NOT NULL ORDER BY sort_key`,
        link.card_id,
      );
  return { pions, files: groupBy(files, 'pion_id'), folders };
}

/** The page behind a folder's public link: read only, for whoever has the address. */
export function sharedFolderRoutes(app: FastifyInstance, services: Services) {
  app.get<{ Params: { token: string } }>('/public/folder/:token', (request, reply) => {
    const language = languageOf(request);
    const texts = SHARED_TEXTS[language];
    const link = findShareLink(services, request.params.token);
    const card = link && sharedCard(services, link);
    // An unknown token, a deleted folder and a maker who has left the home all get the same note.
    if (!link || !card) return sendNote(reply.code(404), language, texts.ended);

    // Relative addresses resolve against the page's own: on /public/folder/abc, "abc/f1/whole"
    // becomes /public/folder/abc/f1/whole.
    const viewer: Viewer = {
      texts,
      // Relative to the page, whatever a proxy puts before it.
      addressOf: (file, form) => `${request.params.token}/${file.id}/${form}`,
      date: datesIn(texts.locale),
    };
    // The day depends on the home's time zone: a link that ends at 23:30 UTC ends on the following
    // day for a home in Stockholm.
    const lastDay = dayAt(new Date(link.expires_at), timeZoneOf(services.db, card.home_id));
    const { pions, files, folders } = contentOf(services, link);
    // A pion with nothing to show comes back as null and drops out here, so the test for an empty
    // page counts what is visible and not what was found.
    const sections = pions.flatMap((pion) => sharedPion(pion, files.get(pion.id) ?? [], viewer) ?? []);
    const title = card.title ?? texts.untitled;
    const body = html`<h1>${title}</h1>
<p class="intro quiet">${texts.readOnly} ${writtenDay(lastDay, texts.locale)}.</p>
${sections}
${folders.length > 0 && html`<section class="card"><h2>${texts.folders}</h2><ul>${folders.map((name) => html`<li>${name}</li>`)}</ul></section>`}
${sections.length + folders.length === 0 && html`<section class="card"><p>${texts.empty}</p></section>`}`;
    return sendPage(reply, { language, title, body, style: STYLE });
  });

  // The keys become the last part of the address and must stay the same words that
  // Viewer.addressOf accepts, or the links on the page lead nowhere.
  for (const [form, nameOf] of Object.entries({ preview: publicPreview, whole: publicCopy }))
    app.get<{ Params: { token: string; id: string } }>(
      `/public/folder/:token/:id/${form}`,
      async (request, reply) => {
        const link = findShareLink(services, request.params.token);
        const file = link && sharedCard(services, link) && sharedFile(services, link, request.params.id);
        // Reached only when link, folder and file have all been found. Without a name there is no
        // copy to hand out, and the request is refused rather than answered with the original.
        const name = file && (await nameOf(services.files, file));
        if (!file || !name) throw refuse(404, 'gone');
        // Asked for anew each time, so that it ends with the link.
        return sendStored(reply, services.files.path(file.key, name), 'private, no-cache');
      },
    );
}

/**
 * Any other granularity, or none, finds no entry here, and writtenDay gets undefined for its
 * options.
 */
const DATE_PARTS: Record<string, Intl.DateTimeFormatOptions> = {
  year: { year: 'numeric' },
  month: { year: 'numeric', month: 'long' },
};

/** Dates as the household sees them. */
const datesIn =
  (locale: string): Viewer['date'] =>
  (day, granularity) =>
    typeof day === 'string' && !Number.isNaN(Date.parse(day))
      ? writtenDay(day, locale, DATE_PARTS[String(granularity)])
      : undefined;
