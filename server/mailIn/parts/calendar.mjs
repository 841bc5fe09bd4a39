/** Bookings and invitations come as calendar files, which the home does not keep: their words go into the note. */
import { inUtf8, OTHER_FORM } from './separate.mjs';

/** In bytes. A longer one is no booking but somebody's calendar. */
const LONGEST = 100_000;
/** Of one mail and those within it together. */
let room = 20;
/** Of what and where. */
const MOST_WORDS = 1000;
const DAY = 24 * 3600 * 1000;

const isCalendar = ({ contentType }) => /^(text\/calendar|application\/ics)$/.test(contentType);

const TIME = /^(\d{4})(\d\d)(\d\d)(?:T(\d\d)(\d\d)\d\d(Z?))?$/;

/** In milliseconds. Without a Z, the clock at the place is meant. */
function readTime(written = '') {
  const [, year, month, day, hour = '00', minute = '00'] = TIME.exec(written) ?? [];
  return Date.parse(`${year}-${month}-${day}T${hour}:${minute}:00Z`);
}

function readEvent(lines) {
  const read = (name) =>
    new RegExp(`^${name}(?:;(?:"[^"\\n]*"|[^":\\n])*)?:(.*)`, 'im').exec(lines)?.[1]?.trim();
  const words = (name) => read(name)?.replace(/\\n/gi, ' ').replace(/\\(.)/g, '$1').slice(0, MOST_WORDS);
  const from = read('DTSTART') ?? '';
  const isDay = !from.includes('T');
  const start = readTime(from);
  const end = readTime(read('DTEND')) - (isDay ? DAY : 0); // of whole days, the day after the last
  return {
    uid: read('UID'),
    what: words('SUMMARY'),
    where: words('LOCATION'),
    start,
    end: Math.max(start, end || start),
    isDay,
    isUtc: from.endsWith('Z'),
  };
}

function eventsIn(content) {
  if (content.length > LONGEST) return [];
  const [, ...events] = inUtf8(content)
    .toString()
    .replace(/\r?\n[ \t]/g, '')
    .split(/^BEGIN:VEVENT/im);
  // An alarm within has words of its own.
  return events
    .map((rest) => readEvent(rest.split(/^(?:BEGIN:VALARM|END:VEVENT)/im)[0]))
    .filter(({ start }) => !Number.isNaN(start));
}

/**
 * The events that came with a mail, and the attachments that are not told by them. An invitation states its event in the
 * text, once more as another form of it, and often as an attachment, too: then the text will do.
 */
export function takeEvents({ text, attachments }) {
  const hasText = Boolean(text?.trim());
  const events = new Map();
  const told = new Set();
  const others = attachments.filter((attachment) => {
    if (!isCalendar(attachment)) return true;
    const found = eventsIn(attachment.content);
    if (hasText && attachment.headers.has(OTHER_FORM)) {
      for (const { uid } of found) told.add(uid);
      return false;
    }
    if (found.length === 0 || found.length > room) return true;
    room -= found.length;
    for (const event of found) events.set(JSON.stringify(event), event);
    return false;
  });
  return { events: [...events.values()].filter(({ uid }) => !uid || !told.has(uid)), attachments: others };
}
