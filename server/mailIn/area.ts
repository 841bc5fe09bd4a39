/**
 * Receives mail to the homes' own addresses, when MAIL_IN_PORT is set. Whoever knows an address may write to it, as
 * shops do with their receipts. Mail to any other address is refused, and nothing is ever sent on. Most households have
 * none, so the packages for it are loaded with the first use.
 */

import { Readable } from 'node:stream';
import type { SMTPServerDataStream, SMTPServerSession } from 'smtp-server';
import type { Services } from '../context.ts';
import type { HomeRow } from '../db/rows.ts';
import { isDiskFault } from '../errors.ts';
import { explainListenError } from '../listenError.ts';
import { log } from '../log.ts';
import type { Area } from '../operations.ts';
import { atMost } from '../threads.ts';
import { putIntoInboxes } from './inbox.ts';
import { readMails } from './readMails.ts';

const LARGEST_MAIL = 40 * 1024 * 1024;
const MOST_RECIPIENTS = 10;
const MOST_SENDERS = 8;
/** A mail is held in memory from when it is read until it is kept; the others wait on the disk. */
const inTurn = atMost(1);
/** The text becomes a note, which is entered into the search at once and sent with every look into the inbox. */
const LONGEST_TEXT = 500_000;

/** From 500 on the sender gives up and tells the writer; below, it tries again later. */
const answer = (responseCode: number, text: string) => Object.assign(new Error(text), { responseCode });

/** A home is known by what stands before the "@", since the domain may have changed. One without members is being deleted. */
const homesAt = ({ db }: Services, addresses: readonly { address: string }[]) =>
  db.all<HomeRow>(
    `SELECT * FROM homes WHERE substr(email, 1, instr(email, '@') - 1) IN (SELECT value FROM json_each(?))
       AND EXISTS (SELECT 1 FROM home_members WHERE home_id = homes.id)`,
    addresses.map(({ address }) => address.toLowerCase().split('@')[0]),
  );

/** What is past the limit is read all the same, or the sender would not hear why the mail was refused. */
async function* withinLimit(stream: SMTPServerDataStream) {
  for await (const chunk of stream.iterator({ destroyOnReturn: false }))
    if (!stream.sizeExceeded) yield chunk;
}

/** Answers why the mail was not taken, if it was not. */
async function take(services: Services, stream: SMTPServerDataStream, { envelope }: SMTPServerSession) {
  const source = await services.files
    .receive(Readable.from(withinLimit(stream)), '', '')
    .finally(() => stream.resume());
  try {
    if (stream.sizeExceeded) return answer(552, 'The mail is too large.');
    return await inTurn(async () => {
      const mails = await readMails(source.path).catch((error) => {
        // No fault of the mail: the disk failed, or there was no room for another thread.
        if (isDiskFault(error) || error.code === 'ERR_WORKER_INIT_FAILED') throw error;
        return null;
      });
      if (!mails) return answer(554, 'The mail cannot be read.');
      const length = mails.reduce((sum, { text }) => sum + (text?.length ?? 0), 0);
      if (length > LONGEST_TEXT) return answer(552, 'The text of the mail is too long.');
      await putIntoInboxes(services, mails, homesAt(services, envelope.rcptTo));
      return null;
    });
  } finally {
    await services.files.forget(source);
  }
}

export const mailIn: Area = {
  operations: {},
  async start(services) {
    const { mailInPort, mailInDomain, host } = services.settings;
    if (!mailInPort) return;
    const { SMTPServer } = await import('smtp-server');
    const server = new SMTPServer({
      name: mailInDomain,
      // Without a certificate of the household's, the library would encrypt with a key that everybody has.
      disabledCommands: ['AUTH', 'STARTTLS'],
      disableReverseLookup: true,
      size: LARGEST_MAIL,
      maxClients: MOST_SENDERS,
      closeTimeout: 5_000,
      onRcptTo(recipient, { envelope }, done) {
        if (envelope.rcptTo.length >= MOST_RECIPIENTS) done(answer(452, 'Too many recipients.'));
        else
          done(homesAt(services, [recipient]).length > 0 ? null : answer(550, 'No home has this address.'));
      },
      onData(stream, session, done) {
        take(services, stream, session).then(done, (error) => {
          log.error('A mail could not be kept; its sender is asked to try again.', error);
          done(answer(451, 'The mail could not be kept. Try again later.'));
        });
      },
    });
    await new Promise<void>((resolve, reject) =>
      server.once('error', reject).listen(mailInPort, host, resolve),
    ).catch((error) => {
      throw explainListenError(error, 'MAIL_IN_PORT', mailInPort, host);
    });
    server.on('error', (error) => log.warn('Receiving mail failed.', { reason: error.message }));
    return () => new Promise<void>((resolve) => server.close(resolve));
  },
};
