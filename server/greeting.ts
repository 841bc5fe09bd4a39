import { existsSync } from 'node:fs';
import path from 'node:path';
import { isLoopback } from './addresses.ts';
import type { RunningServer } from './app.ts';

/** Where other devices find the app, or why none does. */
function addressForPhones({ services: { settings, publicUrl } }: RunningServer): string {
  if (settings.devAppUrl) return 'none, since npm run dev shows the app on this machine only';
  if (settings.publicUrl || !isLoopback(new URL(publicUrl()).hostname)) return publicUrl();
  return isLoopback(settings.host)
    ? `none, since HOST is ${settings.host}`
    : 'none, since this machine is on no network';
}

/** What whoever starts the server needs to know; `isInTerminal` when they see it in one that the server ends with. */
export function greeting(server: RunningServer, isInTerminal: boolean): string {
  const { dataDir, smtpUrl, webDir, devAppUrl } = server.services.settings;
  const hasApp = devAppUrl || existsSync(path.join(webDir, 'index.html'));
  // Only the name of the mail server: its address holds a password.
  const mails = smtpUrl
    ? `sent through ${new URL(smtpUrl).host}`
    : `printed here and kept in ${path.join(dataDir, 'mail')} (set SMTP_URL to send them)`;
  return `The home server is running.${isInTerminal ? ' Ctrl+C stops it.' : ''}

  Address here:        ${devAppUrl ?? server.url}
  Address for phones:  ${addressForPhones(server)}
${hasApp ? '' : '  App in the browser:  not built yet; stop the server and run npm start\n'}\
  Data:                ${dataDir}
  Mails:               ${mails}
`;
}
