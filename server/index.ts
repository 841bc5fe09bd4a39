import { startServer } from './app.ts';
import { isDiskFull, SetupError } from './errors.ts';
import { greeting } from './greeting.ts';
import { readSettings } from './settings.ts';

const NO_ROOM =
  'The disk is full, and the server needs a little room to start: make some and start it again. What was saved is safe.';

async function start() {
  try {
    return await startServer(readSettings());
  } catch (error) {
    if (isDiskFull(error)) console.error(NO_ROOM);
    else if (error instanceof SetupError) console.error(error.message);
    else throw error;
    process.exit(1);
  }
}

const server = await start();
server.services.mail.print = console.log;

/** One Ctrl+C comes several times: from the terminal, and from each program in between that passes it on, as npm does. */
const ONE_PRESS = 500;

let stoppingSince: number | undefined;
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.on(signal, () => {
    if (stoppingSince !== undefined) {
      if (performance.now() - stoppingSince > ONE_PRESS) process.exit(1); // asked twice: at once
      return;
    }
    stoppingSince = performance.now();
    setTimeout(() => process.exit(1), 10_000).unref(); // what is stored stays whole
    void server.close().then(() => process.exit(0));
  });
}

console.log(greeting(server));
