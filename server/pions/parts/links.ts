/** What stands behind the address of a link or a video is looked up after the answer. A link works without it. */
import type { Services } from '../../context.ts';
import type { PionRow } from '../../db/rows.ts';
import { json } from '../../related.ts';
import type { Settings } from '../../settings.ts';
import { announceReady } from '../announce.ts';
import { readWebPage } from './webPage.ts';

type Payload = Record<string, unknown>;

/**
 * The keys that a visit can fill in. One that is added to a lookup below belongs here too, or it
 * would outlive its address.
 */
const LOOKED_UP = [
  'urlTitle',
  'favicon',
  'preview',
  'thumbnailUrl',
  'uploadedBy',
  'duration',
  'channelThumbnailUrl',
];
/**
 * Captures the eleven characters of the video's id, with or without a scheme:
 * `youtu.be/abcdefghijk` and `youtube.com/watch?t=5&v=abcdefghijk` both give `abcdefghijk`.
 */
const VIDEO_SITE =
  /^(?:https?:\/\/)?(?:www\.|m\.)?(?:youtu\.be\/|youtube\.com\/(?:embed\/|v\/|watch\?(?:.+&)?v=))([\w-]{11})/;

/** Screens send the details of the old page back with a new address; those go. */
export function forgetOldPage(before: Payload, after: Payload): Payload {
  if (before.url === after.url || after.videoSource === 'file') return after;
  // A detail goes only if it still has its old value: a title sent back unchanged is dropped,
  // while one typed along with the new address stays.
  return Object.fromEntries(
    Object.entries(after).filter(([key, value]) => !LOOKED_UP.includes(key) || value !== before[key]),
  );
}

export function visitLater({ jobs }: Services, pion: PionRow) {
  const { url, videoSource } = json(pion);
  const isLink = pion.type === 'url' || (pion.type === 'youtube' && videoSource !== 'file');
  // The job carries the address exactly as stored, since `visitLink` compares it with the payload;
  // it is trimmed only for the fetch.
  if (isLink && typeof url === 'string' && url.trim())
    jobs.add('visitLink', { pionId: pion.id, url }, { subject: pion.id });
}

/**
 * Keeps only the values that are strings. Missing text, broken JSON and null all end in an empty
 * object.
 */
function parsed(text: string | undefined): Record<string, string | undefined> {
  try {
    return Object.fromEntries(
      Object.entries(JSON.parse(text ?? '')).filter(
        (entry): entry is [string, string] => typeof entry[1] === 'string',
      ),
    );
  } catch {
    return {};
  }
}

/** The site's summary for embedding has the names; only the video's own page has its length. */
async function aboutVideo(settings: Settings, videoId: string): Promise<Payload> {
  const address = `${settings.videoSiteUrl}/watch?v=${videoId}`;
  const [summary, page] = await Promise.all([
    readWebPage(settings, `${settings.videoSiteUrl}/oembed?format=json&url=${encodeURIComponent(address)}`),
    readWebPage(settings, address),
  ]);
  const { title, author_name, author_url, thumbnail_url } = parsed(summary?.text);
  // A length that is missing or 0 becomes undefined. The channel's picture needs a further visit,
  // which must wait for the summary, because that names the author's page.
  return {
    urlTitle: title ?? page?.title,
    uploadedBy: author_name,
    thumbnailUrl: thumbnail_url ?? page?.image,
    duration: Number(/"lengthSeconds":"(\d+)"/.exec(page?.text ?? '')?.[1]) || undefined,
    channelThumbnailUrl: author_url && (await readWebPage(settings, author_url))?.image,
  };
}

/**
 * A video whose address is not recognised is read like any page, with its picture as the
 * thumbnail.
 */
async function about(settings: Settings, type: string, address: string): Promise<Payload> {
  const videoId = VIDEO_SITE.exec(address)?.[1];
  if (type === 'youtube' && videoId) return aboutVideo(settings, videoId);
  const page = await readWebPage(settings, address);
  return type === 'url'
    ? { urlTitle: page?.title, favicon: page?.icon, preview: page?.image }
    : { urlTitle: page?.title, thumbnailUrl: page?.image };
}

export async function visitLink({ pionId, url }: { pionId: string; url: string }, services: Services) {
  const { db, settings } = services;
  // Asked before the visit and again after it, since the pion may be deleted or get another
  // address meanwhile. Both times it must still have the address of the job.
  const stillThere = () =>
    db.get<PionRow>(`SELECT * FROM pions WHERE id = ? AND payload ->> 'url' = ?`, pionId, url);
  const type = stillThere()?.type;
  const found = Object.entries(type ? await about(settings, type, url.trim()) : {}).filter(
    ([, value]) => value,
  );
  // Opened only after the visit, so that no transaction waits for a foreign site. If nothing was
  // found, nothing is written or announced.
  db.transaction(() => {
    const pion = stillThere();
    if (!pion || found.length === 0) return;
    // What somebody has written meanwhile stands.
    db.update('pions', pionId, { payload: { ...Object.fromEntries(found), ...json(pion) } });
    announceReady(services, pion);
  });
}
