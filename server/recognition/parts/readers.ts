/** The threads that read text. They start when there is something to read and end when there has been nothing for a while. */
import { copyFileSync, mkdirSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { atMost, Thread } from '../../threads.ts';

const LANGUAGES = ['swe', 'eng'];
const IDLE = 60_000;

/** In points of the picture. */
export interface Box {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

export interface Found {
  text: string;
  /** From 0 to 100. */
  confidence: number;
  bbox: Box;
}

/** `layout`: whether all is taken as one block of text, or the reader first looks for the regions that hold text. */
export type Read = (picture: Uint8Array, layout: 'block' | 'regions') => Promise<Found[]>;

export class Readers {
  private readonly folder: string;
  private readonly inTurn = atMost(2);
  private readonly idle: Thread[] = [];
  private gathered = false;
  private closed = false;
  private timer: NodeJS.Timeout | undefined;

  constructor(dataDir: string) {
    this.folder = path.join(dataDir, 'languages');
  }

  /** Lends a reader that takes at most `patience` milliseconds for a picture. */
  use<T>(patience: number, work: (read: Read) => Promise<T>): Promise<T> {
    return this.inTurn(async () => {
      const thread = this.idle.pop() ?? this.start();
      try {
        const result = await work((picture, layout) => thread.ask({ picture, layout }, patience));
        this.idle.push(thread);
        return result;
      } catch (error) {
        await thread.end();
        throw error;
      } finally {
        clearTimeout(this.timer);
        this.timer = setTimeout(() => void this.endIdle(), this.closed ? 0 : IDLE).unref();
      }
    });
  }

  close() {
    this.closed = true;
    return this.endIdle();
  }

  private async endIdle() {
    await Promise.all(this.idle.splice(0).map((thread) => thread.end()));
  }

  private start() {
    if (!this.gathered) {
      // Each language is installed as a package of its own, and the reader wants them all in one folder.
      mkdirSync(this.folder, { recursive: true });
      for (const language of LANGUAGES) {
        const name = `${language}.traineddata.gz`;
        const installed = import.meta.resolve(`@tesseract.js-data/${language}/4.0.0_best_int/${name}`);
        copyFileSync(fileURLToPath(installed), path.join(this.folder, name));
      }
      this.gathered = true;
    }
    return new Thread(new URL('./readerThread.mjs', import.meta.url), {
      folder: this.folder,
      languages: LANGUAGES,
    });
  }
}
