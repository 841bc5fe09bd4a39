import { mkdir, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { createTransport, type SendMailOptions } from 'nodemailer';
import type { Database } from './db/database.ts';
import { newId } from './db/ids.ts';
import { log } from './log.ts';
import type { Settings } from './settings.ts';

export interface Mail {
  to: string;
  subject: string;
  text: string;
  html: string;
  /** The link or code that the mail is there to bring. */
  secret?: string;
  attachments?: SendMailOptions['attachments'];
}

const WAITS = [5_000, 60_000, 600_000];
/** A mail server that is silent for so long counts as one that refuses. */
const LONGEST_SILENCE = 60_000;
/** How long mails that are on their way hold up a stop. */
const LAST_MOMENTS = 3_000;

/** Subjects hold what people typed, which must neither steer a terminal nor pass for a line of its own. */
const summary = ({ to, subject, secret }: Mail) =>
  `Mail to ${to}: ${subject}${secret ? `, ${secret}` : ''}`.replace(/[\p{C}\p{Zl}\p{Zp}]/gu, ' ');

/** A part as it is written: encoded for the wire, its long lines would be broken, and the links in them. */
const unencoded = (type: string, content: string) => ({
  raw: `Content-Type: ${type}; charset=utf-8\nContent-Transfer-Encoding: 8bit\n\n${content}`,
});

/**
 * Sends mail once the change that it tells of is on disk. Mails can hold secret links, so they wait in memory only;
 * what a person misses can be asked for again. Without a mail server each becomes a file in dataDir/mail
 * and a line for whoever runs the server.
 */
export class Mailer {
  /** Gets the line of each mail that no mail server takes. It holds the mail's secret, so this is never the log. */
  print: (line: string) => void = () => {};
  private readonly underway = new Set<Promise<void>>();
  private unsent = 0;
  private readonly transport;

  constructor(
    private readonly db: Database,
    private readonly settings: Settings,
  ) {
    this.transport = settings.smtpUrl
      ? createTransport({
          url: settings.smtpUrl,
          connectionTimeout: LONGEST_SILENCE,
          socketTimeout: LONGEST_SILENCE,
        })
      : createTransport({ streamTransport: true, buffer: true, newline: 'unix' });
  }

  send(mail: Mail) {
    this.db.afterCommit(() => {
      if (!this.settings.smtpUrl) this.print(summary(mail));
      this.unsent += 1;
      const sending = this.deliver(mail).finally(() => this.underway.delete(sending));
      this.underway.add(sending);
    });
  }

  /** Resolves when every mail has left or failed. */
  async settled() {
    await Promise.all(this.underway);
  }

  /** Lets mails leave that can. */
  async stop() {
    await Promise.race([this.settled(), pause(LAST_MOMENTS, undefined, { ref: false })]);
  }

  /** Mails that have not left are lost as the process ends, so whoever runs the server is told. */
  reportLost() {
    if (this.unsent > 0)
      log.error(
        'The server stopped before the mail server had taken all mails. Whoever misses one can ask for it again.',
        undefined,
        { lost: this.unsent },
      );
  }

  private async deliver(mail: Mail, tried = 0): Promise<void> {
    try {
      const { secret: _, ...content } = mail;
      const message = { from: this.settings.mailFrom, ...content };
      await (this.settings.smtpUrl ? this.transport.sendMail(message) : this.write(message));
      this.unsent -= 1;
    } catch (error) {
      const wait = WAITS[tried];
      log.error(wait ? 'A mail could not be sent and is tried again.' : 'A mail could not be sent.', error);
      if (wait) setTimeout(() => void this.deliver(mail, tried + 1), wait).unref();
      else this.unsent -= 1;
    }
  }

  private async write(mail: Mail) {
    const text = unencoded('text/plain', mail.text);
    const sent = await this.transport.sendMail({ ...mail, text, html: unencoded('text/html', mail.html) });
    const { message } = sent as unknown as { message: Buffer };
    const folder = path.join(this.settings.dataDir, 'mail');
    await mkdir(folder, { recursive: true });
    const name = path.join(
      folder,
      `${new Date().toISOString().replace(/[:.]/g, '-')}-${newId().slice(0, 6)}`,
    );
    await writeFile(`${name}.part`, message);
    await rename(`${name}.part`, `${name}.eml`);
  }
}
