import { isatty } from 'node:tty';
import { startServer } from './app.ts';
import { isDiskFull, SetupError } from './errors.ts';
import { greeting } from './greeting.ts';
import { log } from './log.ts';
import { readSettings } from './settings.ts';

// What is said may reach nobody any more: the terminal was closed, or the disk below the log is full.
for (const output of [process.stdout, process.stderr]) output.on('error', () => {});

/** Closing a terminal stops the server that it shows. One that was started with nohup is shown in none, and goes on. */
const isInTerminal = [0, 1, 2].some(isatty);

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
function stop() {
  if (stoppingSince !== undefined) {
    if (performance.now() - stoppingSince > ONE_PRESS) process.exit(1); // asked twice: at once
    return;
  }
  stoppingSince = performance.now();
  setTimeout(() => {
    log.warn(
      'The server stopped before it had finished. What was being uploaded must be sent again; the rest goes on at the next start.',
    );
    process.exit(1); // what is stored stays whole
  }, 10_000).unref();
  void server.close().then(() => process.exit(0));
}
process.on('SIGINT', stop).on('SIGTERM', stop);
process.on('SIGHUP', () => isInTerminal && stop());
process.on('exit', () => server.services.mail.reportLost()); // whatever held up the stop, or cut it short

console.log(greeting(server, isInTerminal));
