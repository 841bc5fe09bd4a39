import path from 'node:path';
import { isLoopback } from './addresses.ts';
import type { RunningServer } from './app.ts';

/** What whoever starts the server needs to know. */
export function greeting({ url, services: { settings, publicUrl } }: RunningServer): string {
  const { dataDir, smtpUrl, host } = settings;
  const unreachable = isLoopback(host)
    ? `none, since HOST is ${host}`
    : 'none, since this machine is on no network';
  const isReachable = settings.publicUrl || !isLoopback(new URL(publicUrl()).hostname);
  // Only the name of the mail server: its address holds a password.
  const mails = smtpUrl
    ? `sent through ${new URL(smtpUrl).host}`
    : `printed here and kept in ${path.join(dataDir, 'mail')} (set SMTP_URL to send them)`;
  return `The home server is running. Ctrl+C stops it.

  Address here:        ${url}
  Address for phones:  ${isReachable ? publicUrl() : unreachable}
  Data:                ${dataDir}
  Mails:               ${mails}
`;
}
