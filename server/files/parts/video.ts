import { execFile } from 'node:child_process';
import { open } from 'node:fs/promises';
import { promisify } from 'node:util';
import sharp, { type Sharp } from 'sharp';
import { log } from '../../log.ts';
import { atMost } from '../../threads.ts';

const run = promisify(execFile);
const inTurn = atMost(2);
const LIMITS = { timeout: 20_000, killSignal: 'SIGKILL', maxBuffer: 64 * 1024 * 1024 } as const;

/** The reader for each kind is named, so that a file cannot pose as a playlist and make ffmpeg open others. */
const READERS: Record<string, string> = { webm: 'matroska', mkv: 'matroska', avi: 'avi' };

const PLACEHOLDER = `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720">
  <rect width="1280" height="720" fill="#2e3a3f"/>
  <circle cx="640" cy="360" r="96" fill="none" stroke="#ffffff" stroke-width="10"/>
  <path d="M612 308v104l84-52z" fill="#ffffff"/>
</svg>`;

/** A film has a handful of boxes before its header; a file with more is not searched to its end. */
const MOST_BOXES = 200;

/** The length that a phone's video states in its header (the box "mvhd" inside "moov"). */
async function statedLength(path: string): Promise<number | null> {
  const file = await open(path);
  try {
    for (let at = 0, seen = 0; seen < MOST_BOXES; seen++) {
      const { buffer: box, bytesRead } = await file.read(Buffer.alloc(40), 0, 40, at);
      if (bytesRead < 8) break;
      const type = box.toString('latin1', 4, 8);
      if (type === 'mvhd') {
        const wide = box[8] === 1;
        const ticks = wide ? Number(box.readBigUInt64BE(32)) : box.readUInt32BE(24);
        const perSecond = box.readUInt32BE(wide ? 28 : 20);
        return perSecond > 0 ? ticks / perSecond : null;
      }
      const size = box.readUInt32BE(0) === 1 ? Number(box.readBigUInt64BE(8)) : box.readUInt32BE(0);
      at += type === 'moov' ? 8 : size;
      if (size < 8 || !Number.isSafeInteger(at)) break;
    }
    return null;
  } finally {
    await file.close();
  }
}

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
    const duration = Number.parseFloat(stdout) || null;
    // The very first picture is often black.
    const at = String(Math.min(1, (duration ?? 0) / 2));
    const { stdout: picture } = await run(
      'ffmpeg',
      [
        ...input,
        '-threads',
        '1',
        '-ss',
        at,
        '-i',
        path,
        '-frames:v',
        '1',
        '-f',
        'image2pipe',
        '-c:v',
        'png',
        '-',
      ],
      { ...LIMITS, encoding: 'buffer' },
    );
    return { duration, still: picture.length > 0 ? sharp(picture) : sharp(Buffer.from(PLACEHOLDER)) };
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') log.warn('A video could not be looked into.');
    return { duration: await statedLength(path), still: sharp(Buffer.from(PLACEHOLDER)) };
  }
}
