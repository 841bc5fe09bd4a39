import { startServer } from './app.ts';
import { log } from './log.ts';
import { readSettings } from './settings.ts';

const settings = readSettings();
const server = await startServer(settings);
log.info('The home server answers.', { url: server.url, data: settings.dataDir });

let stopping = false;
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, () => {
    if (stopping) process.exit(1); // asked twice: at once
    stopping = true;
    setTimeout(() => process.exit(1), 10_000).unref(); // nothing is lost by stopping short
    void server.close().then(() => process.exit(0));
  });
}
