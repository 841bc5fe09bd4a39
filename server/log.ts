import { isDamaged, isDiskFull } from './errors.ts';

/** Errors of the disk name the path, and the folder of a stored file is the secret of its address. */
const FOLDER_OF_FILE = /files[/\\][\w-]{43}/g;

const FULL_DISK =
  'The disk is full: make room on it. Until then nothing can be saved; what was saved is safe.';
const DAMAGED =
  'The database is damaged: stop the server and start it again, and it says what to do. Delete nothing.';
/** Milliseconds. All that writes fails then, again and again, and one line says what to do. */
const QUIET = 3600_000;
/** By what failed, when it is told again. */
const told = new Map<string, number>();

function isToldAlready(what: string) {
  const now = performance.now();
  if (now < (told.get(what) ?? 0)) return true;
  told.set(what, now + QUIET);
  return false;
}

/** One line an entry, for people and for log collectors alike. Never pass a token, password, code or address of a file. */
export const log = {
  on: true,
  write(level: string, message: string, more: object = {}) {
    if (log.on)
      process.stderr.write(
        `${JSON.stringify({ time: new Date().toISOString(), level, message, ...more })}\n`,
      );
  },
  info: (message: string, more?: object) => log.write('info', message, more),
  warn: (message: string, more?: object) => log.write('warn', message, more),
  error(message: string, error?: unknown, more?: object) {
    const advice = isDiskFull(error) ? FULL_DISK : isDamaged(error) ? DAMAGED : undefined;
    if (advice && isToldAlready(message + JSON.stringify(more))) return;
    const text = error instanceof Error ? (!advice && error.stack) || error.message : error;
    log.write('error', advice ? `${message} ${advice}` : message, {
      error: typeof text === 'string' ? text.replace(FOLDER_OF_FILE, 'files/…') : text,
      ...more,
    });
  },
};
