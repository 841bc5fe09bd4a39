/*
 * Makes three short sounds and two silent films through ffmpeg. The sounds are formulas that
 * ffmpeg computes itself; the films are drawn frame by frame as PNG files in a temporary folder
 * and then encoded. `make` works through them one after another, and the first failure stops the
 * rest and sets exit code 1.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import sharp from 'sharp';
import { ROOT, svg } from './canvas';
import { bokehScene, duskSize, shoreScene } from './scenes';

/** Draws the short films and makes the sounds; needs ffmpeg. `npm run media` */
const ffmpeg = (target: string, args: string[]) => {
  const file = path.join(ROOT, 'src', target);
  mkdirSync(path.dirname(file), { recursive: true });
  // One thread and no dates, so that the same drawing gives the same file.
  const plain = ['-threads', '1', '-map_metadata', '-1', '-fflags', '+bitexact', '-flags', '+bitexact'];
  // If the program cannot be started, status and stderr are both null, which leads to the second
  // message.
  const { status, stderr } = spawnSync('ffmpeg', ['-y', '-loglevel', 'error', ...args, ...plain, file]);
  if (status !== 0) throw new Error(`${target}: ${stderr?.toString() || 'ffmpeg is not installed'}`);
};

const RATE = 24;

const film = async (target: string, seconds: number, scene: (time: number) => string, width: number) => {
  const folder = mkdtempSync(path.join(tmpdir(), 'film-'));
  // Rounded to an even number, because yuv420p halves the colour planes: at a width of 540 a 16:9
  // scene would give 303.75, which becomes 304.
  const height = Math.round((width * duskSize.height) / duskSize.width / 2) * 2;
  const frames = seconds * RATE;
  try {
    for (let frame = 0; frame < frames; frame += 1) {
      // Time runs from 0 to just below 1: twelve seconds make 288 frames, the last at 287/288, so
      // a scene that repeats at 1 loops without a doubled frame.
      const drawing = svg(width, height, `0 0 ${duskSize.width} ${duskSize.height}`, scene(frame / frames));
      const name = `${String(frame).padStart(4, '0')}.png`;
      writeFileSync(path.join(folder, name), await sharp(drawing).png({ compressionLevel: 1 }).toBuffer());
    }
    const input = ['-framerate', String(RATE), '-i', path.join(folder, '%04d.png')];
    const coding = ['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '24', '-pix_fmt', 'yuv420p'];
    ffmpeg(target, [...input, ...coding, '-movflags', '+faststart', '-an']);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
};

/** A soft bell: one tone with two quiet overtones, that begins after `start` seconds and dies away. */
const bell = (pitch: number, start: number, decay: number, volume: number) => {
  // Pitch and decay are multiplied alike, so the overtones fade sooner than the tone.
  const partial = (times: number, share: number) =>
    `${share}*sin(2*PI*${pitch * times}*t)*exp(-${decay * times}*(t-${start}))`;
  // Rises from 0 to 1 in 1/120 of a second, about 8 ms, since a sudden start would click.
  const swell = `min(1,(t-${start})*120)`;
  return `gte(t,${start})*${volume}*${swell}*(${partial(1, 1)}+${partial(2, 0.3)}+${partial(3, 0.12)})`;
};

/**
 * The quotes around the formula are for ffmpeg's own filter syntax, where a bare comma would end
 * the filter. The last tenth of a second fades out, so a sound has to be longer than that.
 */
const sound = (target: string, seconds: number, tones: string[]) =>
  ffmpeg(target, [
    ...['-f', 'lavfi', '-i', `aevalsrc='${tones.join('+')}':s=44100:d=${seconds}`],
    ...['-af', `afade=t=out:st=${seconds - 0.1}:d=0.1`, '-ac', '1', '-c:a', 'libmp3lame', '-b:a', '96k'],
  ]);

const NOTES = { c4: 261.63, g4: 392, c5: 523.25, e5: 659.26, g5: 783.99, a5: 880 };

const make = async () => {
  sound('sounds/internal_notification.mp3', 1, [bell(NOTES.e5, 0, 7, 0.3), bell(NOTES.a5, 0.12, 6, 0.3)]);
  sound('sounds/complete.mp3', 1.1, [
    bell(NOTES.c5, 0, 8, 0.26),
    bell(NOTES.e5, 0.09, 8, 0.26),
    bell(NOTES.g5, 0.18, 5, 0.3),
  ]);
  sound('sounds/delete.mp3', 0.6, [bell(NOTES.g4, 0, 14, 0.34), bell(NOTES.c4, 0.08, 11, 0.38)]);
  await film('videos/vorla/IntroVideo.mp4', 12, shoreScene, 720);
  await film('videos/BokehLights.mp4', 10, bokehScene, 540);
};

make().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
