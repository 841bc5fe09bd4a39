import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { test as gallery } from './fixtures';

export const FRAME = { width: 2560, height: 1920 };
export const CODE = 'https://example.org/Asset?Id=Ab12';
/** This machine under another name, which the browser does not trust as it trusts "localhost". */
export const HOME_NETWORK = 'home.test';

export const plain = (width: number, height: number, background: string) =>
  sharp({ create: { width, height, channels: 4, background } });

/** What a camera sees that looks at `CODE`. */
export async function photoOfCode({ width, height } = FRAME) {
  const side = Math.round(height / 3);
  const code = await sharp(join(__dirname, 'qrCode.png'))
    .resize(side, side, { kernel: 'nearest' })
    .toBuffer();
  return plain(width, height, 'white')
    .composite([{ input: code }])
    .jpeg()
    .toBuffer();
}

/** The browser's camera looks at a QR code, and is refused unless a test grants it. `frame` is its resolution. */
export const test = gallery.extend<object, { frame: typeof FRAME }>({
  frame: [FRAME, { option: true, scope: 'worker' }],
  launchOptions: [
    async ({ launchOptions, frame }, use) => {
      const folder = await mkdtemp(join(tmpdir(), 'vorla-camera-'));
      const film = join(folder, 'code.mjpeg');
      await writeFile(film, await photoOfCode(frame));
      const args = [
        ...(launchOptions.args ?? []),
        `--use-file-for-fake-video-capture=${film}`,
        '--deny-permission-prompts',
      ];
      await use({ ...launchOptions, args });
      await rm(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],
});

export const press = (page: Page, name: string) => page.getByRole('button', { name }).tap();

type Chosen = { name: string; mimeType: string; buffer: Buffer };

/** Answers the file dialog that a button opens; with no files it is cancelled. */
export async function choose(page: Page, button: string, files: Chosen[]) {
  const [dialog] = await Promise.all([page.waitForEvent('filechooser'), press(page, button)]);
  const capture = await dialog.element().getAttribute('capture');
  await (files.length ? dialog.setFiles(files) : dialog.element().dispatchEvent('cancel'));
  return { capture };
}
