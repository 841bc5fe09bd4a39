import { readdir, readFile, rm } from 'node:fs/promises';
import path from 'node:path';
import { simpleParser } from 'mailparser';
import type { TestServer } from './server.ts';

/** Takes the mails that were sent to an address since it was last looked at, the oldest first. */
export async function takeMails(server: TestServer, address: string) {
  await server.settled();
  const folder = path.join(server.dataDir, 'mail');
  const mails = [];
  for (const name of (await readdir(folder).catch(() => [])).sort()) {
    const { to, subject = '', text = '', html } = await simpleParser(await readFile(path.join(folder, name)));
    if ([to].flat()[0]?.text !== address) continue;
    await rm(path.join(folder, name));
    mails.push({ subject, text, html: html || '', link: /^http\S+/m.exec(text)?.[0] ?? '' });
  }
  return mails;
}

/** The one mail that must have come. */
export async function takeMail(server: TestServer, address: string) {
  const [mail, ...others] = await takeMails(server, address);
  if (!mail || others.length > 0)
    throw new Error(`Expected one mail to ${address}, got ${mail ? 'more' : 'none'}.`);
  return mail;
}
