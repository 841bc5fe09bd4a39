import { createHash } from 'node:crypto';
import { createWriteStream, existsSync, mkdirSync, readdirSync, rmSync } from 'node:fs';
import { copyFile, link, mkdir, open, readdir, rename, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { type Readable, Transform } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { copiesBeforeUpdate, type Database } from '../db/database.ts';
import { newId, newSecret } from '../db/ids.ts';
import { refuse } from '../errors.ts';
import { log } from '../log.ts';

/** A file that has just come in. It is gone after the request unless `keep` took it. */
export class Upload {
  constructor(
    readonly path: string,
    /** As sent, letter for letter. */
    readonly name: string,
    /** As declared: look at the bytes before believing it. */
    readonly mime: string,
    readonly size: number,
    readonly md5: string,
  ) {}
}

/** 500 MB of video and some room for its wrapping. */
export const LARGEST_UPLOAD = 550 * 1024 * 1024;
const NAME = /^[\w-]+\.[a-z0-9]{1,5}$/;

/** Resolves when a file, or the names in a folder, would survive a power cut. */
async function flush(target: string) {
  const handle = await open(target, 'r');
  await handle.sync().finally(() => handle.close());
}

/**
 * The bytes of stored files, in folders with unguessable names: `files/<key>/<name>.<extension>`. The name of the
 * folder is the secret of the address, because pictures are loaded without a token.
 *
 * Nothing is half written: bytes go beside their place, onto the disk, and are renamed. A folder stands in the table
 * `discarded` from before its first byte until its row in `files` exists, and again when that row is deleted; so
 * whatever happens, what nobody needs is removed. Clocks jump, so no time says when: only what this server is still
 * preparing is spared.
 */
export class FileStore {
  private readonly folder: string;
  private readonly incoming: string;
  private readonly preparing = new Set<string>();
  private sweeping: Promise<void> | null = null;

  constructor(
    private readonly db: Database,
    private readonly dataDir: string,
  ) {
    this.folder = path.join(dataDir, 'files');
    this.incoming = path.join(dataDir, 'incoming');
    mkdirSync(this.folder, { recursive: true });
    mkdirSync(this.incoming, { recursive: true });
  }

  /** What was being written when the server last stopped will never be finished. Its folders go with the first sweep. */
  dropUnfinished() {
    for (const name of readdirSync(this.incoming))
      rmSync(path.join(this.incoming, name), { recursive: true, force: true });
  }

  /** Streams to disk, never more than a few kilobytes in memory. */
  async receive(stream: Readable, name: string, mime: string, largest = LARGEST_UPLOAD): Promise<Upload> {
    const target = path.join(this.incoming, newId());
    const md5 = createHash('md5');
    let size = 0;
    const measure = new Transform({
      transform(chunk: Buffer, _, done) {
        size += chunk.length;
        md5.update(chunk);
        done(size > largest ? refuse(400, 'tooLarge') : null, chunk);
      },
    });
    const file = createWriteStream(target, { flags: 'wx' });
    try {
      await pipeline(stream, measure, file);
    } catch (error) {
      // A busy disk may still be opening it, and it would appear after it was removed.
      if (!file.closed) await new Promise<void>((resolve) => file.destroy().once('close', resolve));
      await rm(target, { force: true });
      throw error;
    }
    return new Upload(target, name, mime, size, md5.digest('hex'));
  }

  /** The key of a new folder, which lasts once a row of `files` has it. Call `discard` when that is so, or never will be. */
  newKey(): string {
    const key = newSecret();
    this.markDiscarded(key);
    this.preparing.add(key);
    return key;
  }

  /** Gives folders up that got no row. Those that have theirs stay. */
  discard(prepared: Iterable<{ key: string }>) {
    for (const { key } of prepared) this.preparing.delete(key); // no write, which a full disk would refuse
  }

  /** Does a step of a longer preparation. When it fails, all that is `prepared` by then is given up. */
  async orDiscard<T>(prepared: Iterable<{ key: string }>, step: () => Promise<T>): Promise<T> {
    try {
      return await step();
    } catch (error) {
      this.discard(prepared);
      throw error;
    }
  }

  /** Unless a row of `files` has it. */
  private markDiscarded(key: string) {
    this.db.run(
      `INSERT OR REPLACE INTO discarded (key)
       SELECT ?1 WHERE NOT EXISTS (SELECT 1 FROM files WHERE key = ?1)`,
      key,
    );
  }

  /** Puts bytes, or a file that is moved, at `name` ("original.jpg") in the folder of `key`. */
  async keep(key: string, name: string, content: Buffer | Uint8Array | Upload): Promise<void> {
    const target = await this.place(key, name);
    const beside = content instanceof Upload ? content.path : path.join(this.incoming, newId());
    try {
      if (!(content instanceof Upload)) await writeFile(beside, content, { flag: 'wx' });
      await flush(beside);
      await rename(beside, target);
    } catch (error) {
      await rm(beside, { force: true }); // on a full disk, what was begun must not keep it full
      throw error;
    }
    await flush(path.dirname(target));
  }

  /** `keep` for a folder that has its row. Should the row go meanwhile, the folder that this makes anew goes too. */
  async keepBeside(key: string, name: string, content: Buffer | Upload): Promise<void> {
    await this.keep(key, name, content).finally(() => this.markDiscarded(key));
  }

  /** The same bytes under a new key, for a copy of its row: all of the folder, or only these names. */
  async copy(key: string, names?: string[]): Promise<string> {
    const copy = this.newKey();
    return this.orDiscard([{ key: copy }], async () => {
      for (const name of names ?? (await readdir(path.join(this.folder, key)))) {
        const [source, target] = [this.path(key, name), await this.place(copy, name)];
        // Files are never changed in place, so both can share the bytes where the disk allows it.
        await link(source, target).catch(() => copyFile(source, target).then(() => flush(target)));
      }
      await flush(path.join(this.folder, copy));
      return copy;
    });
  }

  /** The path, with its folder made. */
  private async place(key: string, name: string): Promise<string> {
    const target = this.path(key, name);
    if (await mkdir(path.dirname(target), { recursive: true })) await flush(this.folder);
    return target;
  }

  /** Where it lies on the disk. */
  path(key: string, name: string): string {
    if (!/^[\w-]{43}$/.test(key) || !NAME.test(name)) throw new Error('This is no stored file.');
    return path.join(this.folder, key, name);
  }

  /** Its address, for anybody who knows it. */
  url(origin: string, key: string, name: string): string {
    return `${origin}/files/${key}/${name}`;
  }

  /** The folder and name behind an address of ours, or null. */
  fromUrl(url: string): { key: string; name: string } | null {
    const [, key, name] = /\/files\/([\w-]{43})\/([\w-]+\.[a-z0-9]{1,5})$/.exec(url) ?? [];
    return key && name ? { key, name } : null;
  }

  /** Whether this may be served: a file is gone as soon as it is deleted or its home closed, also before its bytes are. */
  isLive(key: string, name: string): boolean {
    const row = this.db.get(
      `SELECT 1 FROM files WHERE key = ?
         AND (home_id IS NULL OR EXISTS (SELECT 1 FROM home_members WHERE home_id = files.home_id))`,
      key,
    );
    return NAME.test(name) && row !== undefined && existsSync(this.path(key, name));
  }

  async forget(upload: Upload): Promise<void> {
    await rm(upload.path, { force: true });
  }

  /** Removes the folders of deleted files. */
  sweep(): Promise<void> {
    this.sweeping ??= this.removeDiscarded().finally(() => {
      this.sweeping = null;
    });
    return this.sweeping;
  }

  /** One at a time: a deleted home leaves so many that listing them all would hold everybody up. */
  private *discardedKeys() {
    // A return to the version before the update needs what was replaced since.
    const spared =
      copiesBeforeUpdate(this.dataDir).length > 0 ? this.db.value('SELECT max(name) FROM migrations') : null;
    const after = (key: string) =>
      this.db.value(
        'SELECT key FROM discarded WHERE key > ? AND replaced_in IS NOT ? ORDER BY key LIMIT 1',
        key,
        spared,
      );
    for (let key = after(''); key !== undefined; key = after(key)) if (!this.preparing.has(key)) yield key;
  }

  private async removeDiscarded() {
    for (const key of this.discardedKeys()) {
      try {
        await rm(path.join(this.folder, key), { recursive: true, force: true });
        this.db.run('DELETE FROM discarded WHERE key = ?', key);
      } catch (error) {
        log.error('A deleted file could not be removed; it is tried again later.', error);
      }
    }
  }
}
