import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import sharp, { type Sharp } from 'sharp';
import { log } from '../../log.ts';
import { atMost } from '../../threads.ts';
import { filmLength } from './filmLength.ts';

const run = promisify(execFile);
const inTurn = atMost(2);
const LIMITS = { timeout: 20_000, killSignal: 'SIGKILL', maxBuffer: 64 * 1024 * 1024 } as const;

const ONE_PICTURE = ['-frames:v', '1', '-f', 'image2pipe', '-c:v', 'png', '-'];

/** The reader for each kind is named, so that a file cannot pose as a playlist and make ffmpeg open others. */
const READERS: Record<string, string> = { webm: 'matroska', mkv: 'matroska', avi: 'avi' };

/** A piece of film. The sign that plays it is the app's: a second one below would fill its triangle. */
const PLACEHOLDER = `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720">
  <rect width="1280" height="720" fill="#2e3a3f"/>
  <path d="M40 65h1200M40 655h1200" stroke="#8b9599" stroke-width="56" stroke-dasharray="75 50"/>
</svg>`;

/** The length in seconds and a picture of a video. Without ffmpeg there is a drawn one. */
export const readVideo = (path: string, extension: string) => inTurn(() => lookInto(path, extension));

async function lookInto(path: string, extension: string): Promise<{ duration: number | null; still: Sharp }> {
  const input = ['-v', 'error', '-protocol_whitelist', 'file', '-f', READERS[extension] ?? 'mov'];
  try {
    const { stdout } = await run(
      'ffprobe',
      [...input, '-show_entries', 'format=duration', '-of', 'csv=p=0', path],
      LIMITS,
    );
    // It tells only what the file states.
    const duration = Number.parseFloat(stdout) || (await filmLength(path, extension));
    // The very first picture is often black.
    const at = String(Math.min(1, (duration ?? 0) / 2));
    const source = [...input, '-threads', '1', '-ss', at, '-i', path];
    const { stdout: picture } = await run('ffmpeg', [...source, ...ONE_PICTURE], {
      ...LIMITS,
      encoding: 'buffer',
    });
    return { duration, still: picture.length > 0 ? sharp(picture) : sharp(Buffer.from(PLACEHOLDER)) };
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') log.warn('A video could not be looked into.');
    return { duration: await filmLength(path, extension), still: sharp(Buffer.from(PLACEHOLDER)) };
  }
}
