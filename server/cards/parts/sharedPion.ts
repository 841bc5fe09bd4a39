import type { FileRow, PionRow } from '../../db/rows.ts';
import { hasPublicCopy } from '../../files/publicCopy.ts';
import { html } from '../../http/page.ts';
import { json } from '../../related.ts';
import type { SharedTexts } from './sharedTexts.ts';

export interface Viewer {
  texts: SharedTexts;
  addressOf(file: FileRow, form: 'preview' | 'whole'): string;
  date(day: unknown, granularity: unknown): string | undefined;
}

type Payload = Record<string, unknown>;

/** The first that is a text with something in it: a payload can hold anything. */
const firstText = (...values: unknown[]) =>
  values.find((value): value is string => typeof value === 'string' && value.trim() !== '');

/** Only what leads to a web page becomes a link. People leave the scheme out. */
function webAddress(address: string) {
  const whole = /^[a-z][a-z\d+.-]*:(?!\d)/i.test(address) ? address : `https://${address}`;
  return /^https?:\/\//i.test(whole) && URL.canParse(whole) ? whole : undefined;
}

function link(address: string) {
  const target = webAddress(address.trim());
  return html`<p>${target ? html`<a href="${target}" rel="nofollow noreferrer">${address}</a>` : address}</p>`;
}

function facts(payload: Payload, { texts, date }: Viewer) {
  const { amount, currency, timeGranularity } = payload;
  const dates = [payload.purchased_at, payload.startDate, payload.endDate].flatMap(
    (day) => date(day, timeGranularity) ?? [],
  );
  const values: Payload = {
    ...payload,
    // As in the app, 0 counts as none.
    amount:
      typeof amount === 'number' &&
      amount !== 0 &&
      `${amount.toLocaleString(texts.locale, { minimumFractionDigits: 2 })} ${firstText(currency) ?? ''}`,
    date: [...new Set(dates)].join(' – '),
  };
  const rows = Object.entries(texts.facts).filter(([key]) => firstText(values[key]));
  return (
    rows.length > 0 &&
    html`<dl>${rows.map(([key, name]) => html`<dt>${name}</dt><dd>${values[key]}</dd>`)}</dl>`
  );
}

function figure(file: FileRow, viewer: Viewer) {
  const { texts } = viewer;
  const whole = viewer.addressOf(file, 'whole');
  const preview = viewer.addressOf(file, 'preview');
  const words = [file.caption, file.description].filter(Boolean).join(' – ');
  const caption = words && html`<figcaption class="quiet">${words}</figcaption>`;
  const picture = (alt: string) =>
    html`<img src="${preview}" alt="${alt}" width="${file.width}" height="${file.height}" loading="lazy">`;

  if (file.kind !== 'scene' && !hasPublicCopy(file))
    return html`<figure><p class="quiet">${texts.onlyInApp}</p>${caption}</figure>`;
  switch (file.kind) {
    case 'image':
      return html`<figure><a href="${whole}">${picture(file.caption || texts.openPicture)}</a>${caption}</figure>`;
    case 'pdf':
      return html`<figure class="document"><a href="${whole}">${picture('')}${texts.openDocument}</a></figure>`;
    case 'video':
      return html`<figure><video src="${whole}" poster="${preview}" controls preload="none"></video>${caption}</figure>`;
    default:
      return null;
  }
}

/** A scene cannot be shown in a browser, but what was written in it can. */
function sceneNotes(files: FileRow[]) {
  const notes = files
    .flatMap((file): Payload[] => json(file, 'notes') ?? [])
    .map((note) => [note.caption, note.description].filter((text) => firstText(text)).join(' – '))
    .filter(Boolean);
  return notes.length > 0 && html`<ul>${notes.map((note) => html`<li>${note}</li>`)}</ul>`;
}

/** Their title is that of a file, and tells nothing without it. */
const OF_FILES = ['photo', 'pdf', 'receipt', 'typePlate', 'youtube', 'arNote'];

/**
 * One pion of any kind: whatever it has of title, facts, text, link and files. Null where there is nothing to see: its
 * file was refused, or has yet to arrive.
 */
export function sharedPion(pion: PionRow, files: FileRow[], viewer: Viewer) {
  const payload: Payload = json(pion);
  const title = firstText(payload.eventTitle, payload.title, payload.documentName, payload.urlTitle);
  const text = firstText(payload.content, payload.description, payload.caption);
  const address = firstText(payload.url);
  const figures = files.flatMap((file) => figure(file, viewer) ?? []);
  const contents = [
    facts(payload, viewer),
    text && html`<p class="text">${text}</p>`,
    address && link(address),
    sceneNotes(files),
    figures.length > 0 && html`<div class="files">${figures}</div>`,
  ].filter(Boolean);
  if (!contents.length && (!title || OF_FILES.includes(pion.type))) return null;
  return html`<section class="card">
<p class="kind quiet">${viewer.texts.kinds[pion.type]}</p>
${title && html`<h2>${title}</h2>`}
${contents}
</section>`;
}
