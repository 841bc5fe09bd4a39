import { type RunningServer, startServer } from '../app.ts';
import { readSettings } from '../settings.ts';
import './quickPasswords.ts';

// Run by e2e/homeServer.ts for one story after the other. It is told the settings of each, and answers null once that
// server runs; without settings, once the last one has stopped. The lines of mails go the same way.

/** What is still at work after that, such as the reading of a picture, belongs to a story that is over. */
const PATIENCE = 2000;

let server: RunningServer | undefined;

process.on('message', async ({ settings }: { settings: NodeJS.ProcessEnv | null }) => {
  const late = setTimeout(() => process.exit(), PATIENCE);
  await server?.close();
  clearTimeout(late);
  server = settings ? await startServer(readSettings({ ...process.env, ...settings })) : undefined;
  if (server) server.services.mail.print = (line) => process.send?.(line);
  process.send?.(null);
});
process.on('disconnect', () => process.exit());
