import { open } from 'node:fs/promises';

/** Reads up to `length` bytes of the file. */
export type ReadAt = (at: number, length: number) => Promise<Buffer>;

/** Opens a file to look at a few places of it. */
export async function readParts<Result>(
  path: string,
  look: (read: ReadAt, size: number) => Promise<Result>,
): Promise<Result> {
  const handle = await open(path);
  const read: ReadAt = async (at, length) => {
    const { buffer, bytesRead } = await handle.read(Buffer.alloc(length), 0, length, at);
    return buffer.subarray(0, bytesRead);
  };
  try {
    return await look(read, (await handle.stat()).size);
  } finally {
    await handle.close();
  }
}
