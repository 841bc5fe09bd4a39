import { type Attachment, type ParsedMail, simpleParser } from 'mailparser';
import { hasLostLetters, withoutLatin1 } from './latin1.ts';
import { plainText } from './plainText.ts';

const MOST_HTML = 2 * 1024 * 1024;
const MOST_MAILS = 30;
/** A mail within a mail is read again at each depth, and counts each time. */
const MOST_BYTES = 120 * 1024 * 1024;
/** A picture inside the text that is smaller than this is somebody's logo. */
const LARGEST_LOGO = 20_000;

/** What mail programs add by themselves, and nobody misses. */
const BY_THE_WAY = /^(application\/(x-)?(pkcs7|pgp)-signature|text\/calendar|application\/ics)$/;

const isAside = ({ related, contentType, size }: Attachment) =>
  BY_THE_WAY.test(contentType) || (related && contentType.startsWith('image/') && size < LARGEST_LOGO);

const holdsSomething = ({ subject, text, attachments }: ParsedMail) =>
  Boolean(subject?.trim() || text?.trim() || attachments.length > 0);

const OPTIONS = { ignoreEmbedded: true, skipImageLinks: true, skipTextToHtml: true, skipHtmlToText: true };

async function parse(source: Buffer) {
  const bytes = withoutLatin1(source);
  let mail = await simpleParser(bytes, OPTIONS);
  // Only the parser sees the letters of a text that was encoded for the way.
  if (hasLostLetters(`${mail.text ?? ''}${mail.html || ''}`))
    mail = await simpleParser(bytes, { ...OPTIONS, defaultTextCharset: 'windows-1252' });
  if (!mail.text?.trim() && mail.html) mail.text = plainText(mail.html.slice(0, MOST_HTML));
  return mail;
}

/**
 * A mail, and those that were forwarded as its attachments, also within one another: each as if it had been sent by
 * itself. Those beyond the limits stay attachments.
 */
export async function readMails(source: Buffer, left = { mails: MOST_MAILS, bytes: MOST_BYTES }) {
  left.mails -= 1;
  left.bytes -= source.length;
  const mail = await parse(source);
  const attachments: Attachment[] = [];
  const forwarded: ParsedMail[] = [];
  for (const attachment of mail.attachments.filter((one) => !isAside(one))) {
    const { contentType, content } = attachment;
    const isMail = contentType === 'message/rfc822' && left.mails > 0 && content.length <= left.bytes;
    const inside: ParsedMail[] = isMail ? await readMails(content, left).catch(() => []) : [];
    if (inside.some(holdsSomething)) forwarded.push(...inside);
    else attachments.push(attachment);
  }
  const isWrapping = forwarded.length > 0 && attachments.length === 0 && !mail.text?.trim();
  return isWrapping ? forwarded : [{ ...mail, attachments }, ...forwarded];
}
