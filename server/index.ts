import { startServer } from './app.ts';
import { SetupError } from './errors.ts';
import { greeting } from './greeting.ts';
import { readSettings } from './settings.ts';

async function start() {
  try {
    return await startServer(readSettings());
  } catch (error) {
    if (!(error instanceof SetupError)) throw error;
    console.error(error.message);
    process.exit(1);
  }
}

const server = await start();
server.services.mail.print = console.log;
console.log(greeting(server));

let stopping = false;
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, () => {
    if (stopping) process.exit(1); // asked twice: at once
    stopping = true;
    setTimeout(() => process.exit(1), 10_000).unref(); // nothing is lost by stopping short
    void server.close().then(() => process.exit(0));
  });
}
