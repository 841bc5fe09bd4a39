import type { Services } from '../context.ts';
import type { HomeRow } from '../db/rows.ts';
import { Refusal } from '../errors.ts';
import { addFile, commitFiles, type PreparedFile, prepareFile } from '../files/storeFile.ts';
import { timeZoneOf } from '../homes/timeZone.ts';
import { announceAdded } from '../pions/announce.ts';
import { addPion } from '../pions/pions.ts';
import { completeLater } from '../pions/receipts.ts';
import type { CalendarEvent, Mail } from './readMails.ts';

/** Of one mail and those within it together. */
const MOST_ATTACHMENTS = 30;
const RECEIPT = /receipt|invoice|kvitto|faktura/i;

const NOT_KEPT: Record<string, string> = {
  en: 'These attachments could not be kept:',
  sv: 'De här bilagorna kunde inte sparas:',
};

const LOCALES: Record<string, string> = { en: 'en-GB', sv: 'sv-SE' };

/** What, when and where, a line each. */
function tellEvent(event: CalendarEvent, language: string, timeZone: string | undefined) {
  const format = new Intl.DateTimeFormat(LOCALES[language] ?? LOCALES.en, {
    dateStyle: 'long',
    timeStyle: event.isDay ? undefined : 'short',
    timeZone: event.isUtc ? timeZone : 'UTC',
  });
  return [event.what, format.formatRange(event.start, event.end), event.where].filter(Boolean).join('\n');
}

interface Item {
  home: HomeRow;
  type: string;
  payload: object;
  files: PreparedFile[];
}

/**
 * Each document by itself, the pictures together, and the text as a note that also says what was left out. What is kept
 * is added to `prepared` at once.
 */
async function itemsOf(
  services: Services,
  mail: Mail,
  home: HomeRow,
  room: number,
  prepared: PreparedFile[],
): Promise<Item[]> {
  const files: PreparedFile[] = [];
  const leftOut: string[] = [];
  for (const [place, { content, filename, contentType }] of mail.attachments.entries()) {
    const file =
      place < room &&
      (await prepareFile(services, content, { name: filename, only: ['image', 'pdf'] }).catch((error) => {
        if (!(error instanceof Refusal)) throw error;
      }));
    if (file) {
      files.push(file);
      prepared.push(file);
    } else leftOut.push(filename ?? contentType);
  }

  const title = mail.subject?.trim() || undefined;
  const item = (type: string, payload: object, held: PreparedFile[]): Item => {
    // A document that cannot be drawn, such as one with a password, has no pages to show as a receipt.
    const isReceipt = held.some((file) => file.pages !== null && RECEIPT.test(`${title} ${file.name}`));
    return {
      home,
      type: isReceipt ? 'receipt' : type,
      payload: { title, source: 'email', ...payload },
      files: held,
    };
  };
  const pictures = files.filter(({ kind }) => kind === 'image');
  const timeZone = timeZoneOf(services.db, home.id);
  const content = [
    mail.text?.trim(),
    ...mail.events.map((event) => tellEvent(event, home.language, timeZone)),
    leftOut.length > 0 && `${NOT_KEPT[home.language] ?? NOT_KEPT.en} ${leftOut.join(', ')}`,
  ]
    .filter(Boolean)
    .join('\n\n');
  return [
    ...(content || (title && files.length === 0) ? [item('note', { content }, [])] : []),
    ...(pictures.length > 0 ? [item('photo', {}, pictures)] : []),
    ...files
      .filter(({ kind }) => kind === 'pdf')
      .map((file) => item('pdf', { documentName: file.name }, [file])),
  ];
}

/** Puts what came with one mail into the inboxes of these homes: all of it, or nothing, so that the sender can try again. */
export async function putIntoInboxes(services: Services, mails: readonly Mail[], homes: readonly HomeRow[]) {
  const items: Item[] = [];
  const prepared: PreparedFile[] = [];
  await services.files.orDiscard(prepared, async () => {
    for (const home of homes) {
      let room = MOST_ATTACHMENTS;
      for (const mail of mails) {
        items.push(...(await itemsOf(services, mail, home, room, prepared)));
        room -= mail.attachments.length;
      }
    }
  });
  commitFiles(services, prepared, () => {
    for (const { home, type, payload, files } of items) {
      // Anybody can write any sender on a mail, so it is never taken for a member's own.
      const pion = addPion(services, { home_id: home.id, type, payload, auto_created: true });
      for (const [position, file] of files.entries()) addFile(services, file, { pion_id: pion.id, position });
      completeLater(services, pion);
      announceAdded(services, pion, null);
    }
  });
}
