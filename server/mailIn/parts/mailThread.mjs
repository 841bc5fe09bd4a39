// Reads one mail; see threads.ts. Answers it and those that were forwarded as its attachments, also within one another:
// each as if it had been sent by itself.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import { simpleParser } from 'mailparser';
import { takeEvents } from './calendar.mjs';
import { plainText } from './plainText.mjs';
import { hasLostLetters, separate } from './separate.mjs';

const MOST_HTML = 2 * 1024 * 1024;
/** Those beyond stay attachments. */
const room = { mails: 29 };
/** A picture inside the text that is smaller than this is somebody's logo. */
const LARGEST_LOGO = 20_000;

/** What mail programs add by themselves, and nobody misses. */
const SIGNATURE = /^application\/(x-)?(pkcs7|pgp)-signature$/;

const isAside = ({ related, contentType, size }) =>
  SIGNATURE.test(contentType) || (related && contentType.startsWith('image/') && size < LARGEST_LOGO);

const holdsSomething = ({ subject, text, events, attachments }) =>
  Boolean(subject?.trim() || text?.trim() || events.length > 0 || attachments.length > 0);

const OPTIONS = { ignoreEmbedded: true, skipImageLinks: true, skipTextToHtml: true, skipHtmlToText: true };

async function parse(bytes) {
  let mail = await simpleParser(bytes, OPTIONS);
  // Only the parser sees the letters of a text that was encoded for the way.
  if (hasLostLetters(`${mail.text ?? ''}${mail.html || ''}`))
    mail = await simpleParser(bytes, { ...OPTIONS, defaultTextCharset: 'windows-1252' });
  const { subject, html, attachments } = mail;
  const text = !mail.text?.trim() && html ? plainText(html.slice(0, MOST_HTML)) : mail.text;
  const kept = attachments.filter((one) => !isAside(one));
  return { subject, text, ...takeEvents({ text, attachments: kept }) };
}

async function read({ bytes, inside }) {
  const mail = await parse(bytes);
  const attachments = [];
  const forwarded = [];
  const open = (one) => read(one).catch(() => []);
  for (const { contentType, filename, content } of mail.attachments) {
    const isMail = contentType === 'message/rfc822';
    const wasTakenOut = isMail && content.length === 0 && inside.length > 0;
    let mails = [];
    if (wasTakenOut) mails = await open(inside.shift());
    else if (isMail && room.mails > 0) {
      room.mails -= 1;
      mails = await open(separate(content, room));
    }
    if (mails.some(holdsSomething)) forwarded.push(...mails);
    else attachments.push({ contentType, filename, content });
  }
  for (const one of inside) forwarded.push(...(await open(one)));
  const isWrapping = !holdsSomething({ ...mail, subject: '', attachments });
  return isWrapping && forwarded.length > 0 ? forwarded : [{ ...mail, attachments }, ...forwarded];
}

parentPort.once('message', async () => {
  const mails = await read(separate(await readFile(workerData.path), room));
  const contents = mails.flatMap(({ attachments }) => attachments.map(({ content }) => content));
  // Small ones share their memory with others, and are copied.
  const whole = contents.filter(({ buffer, length }) => length > 0 && buffer.byteLength === length);
  parentPort.postMessage(
    mails,
    whole.map(({ buffer }) => buffer),
  );
});
