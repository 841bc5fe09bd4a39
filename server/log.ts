/** Errors of the disk name the path, and the folder of a stored file is the secret of its address. */
const FOLDER_OF_FILE = /files[/\\][\w-]{43}/g;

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
    log.write('error', message, {
      error:
        error instanceof Error ? (error.stack ?? error.message).replace(FOLDER_OF_FILE, 'files/…') : error,
      ...more,
    });
  },
};
