import { Readable } from 'node:stream';
import type { Context, Services } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import { rememberRequest } from '../doneBefore.ts';
import { readDocumentLater } from './documentText.ts';
import type { FileKind } from './parts/kinds.ts';
import { type Measured, measure } from './parts/measure.ts';
import { Upload } from './store.ts';

/** Bytes on the disk with all their sizes, without a row yet: hand them to `commitFiles`, or give them up. */
export interface PreparedFile extends Measured {
  key: string;
  name: string | null;
  size: number;
  md5: string | null;
}

export interface PrepareOptions {
  /** Kept letter for letter; an upload brings its own. */
  name?: string | null;
  /** What it may be. Told by the bytes; anything else is refused. */
  only?: readonly FileKind[];
}

/** Where the file belongs and what people wrote about it, by the columns of `files`. */
type Details = Partial<Omit<FileRow, 'payload' | 'notes'>> & { payload?: object; notes?: object };

const PIECE = 1024 * 1024;

/** In one piece, a large one would keep everybody waiting while its bytes are summed up. */
function* inPieces(content: Uint8Array) {
  for (let start = 0; start < content.length; start += PIECE) yield content.subarray(start, start + PIECE);
}

/**
 * Puts bytes on the disk as an image, a document, a video or another file, with all its sizes. What cannot be read as what
 * it is, is refused with 400.
 */
export async function prepareFile(
  services: Services,
  content: Upload | Uint8Array | Readable,
  { name, only }: PrepareOptions = {},
): Promise<PreparedFile> {
  const { files } = services;
  const given =
    content instanceof Upload
      ? content
      : await files.receive(
          Readable.from(content instanceof Uint8Array ? inPieces(content) : content),
          name ?? '',
          '',
        );
  try {
    const key = files.newKey();
    const measured = await files.orDiscard([{ key }], () => measure(files, key, given, only));
    return { ...measured, key, name: (name ?? given.name) || null, size: given.size, md5: given.md5 };
  } finally {
    await files.forget(given);
  }
}

/** Writes the row of a prepared file. Does not wait, so it fits into a transaction. */
export function addFile(services: Services, prepared: PreparedFile, details: Details): FileRow {
  const file = services.db.add('files', services.now(), { ...prepared, ...details });
  if (file.kind === 'pdf') readDocumentLater(services, file.id);
  return file;
}

/**
 * Runs the transaction that gives prepared folders their rows. Those that get none are given up at once. `services` are
 * those of the request, if one asked for it.
 */
export function commitFiles<T>(
  services: Services | Context,
  prepared: readonly { key: string }[],
  write: () => T,
): T {
  try {
    return services.db.transaction(() => {
      if ('requestId' in services) rememberRequest(services);
      return write();
    });
  } finally {
    services.files.discard(prepared); // a folder that has its row is not touched by this
  }
}
