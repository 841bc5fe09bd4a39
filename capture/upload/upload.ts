import { imageType } from '@/core/files';
import { client } from '@/core/request/client';
import { fileTypeOf } from '@/core/request/multipart';
import { withProps } from '@/core/withProps';
import { CreateFile } from '@/data/cards/documents';
import type { FileDescriptor } from './types';

const endingOf = (path: string) => path.split('/').pop()?.split('.').pop()?.toLowerCase() ?? '';

/**
 * Stores files that belong to nothing yet, all at once, and gives them in their order. The caller links their ids
 * to something. The first failure fails the whole.
 */
export async function upload(
  files: readonly (FileDescriptor | null | undefined)[],
  caption?: string | null,
  notes?: unknown,
  /** The same on every attempt to store these: each is kept once then. */
  creationId?: string,
) {
  const create = async (file: FileDescriptor, order: number) => {
    const type = fileTypeOf({ path: file.path, mime: file.mime }, imageType(endingOf(file.path)));
    const variables = { upload: { uri: file.path, type, name: file.name }, caption, notes };
    const context = creationId ? { headers: { 'Idempotency-Key': `${creationId} ${order}` } } : undefined;
    return (await client.mutate({ mutation: CreateFile, variables, context })).data?.file;
  };
  const created = await Promise.all(files.map((file, order) => file && create(file, order)));
  return created.filter((file) => file != null);
}

export const withUpload = withProps({ upload });
