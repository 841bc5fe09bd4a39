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
) {
  const create = async (file: FileDescriptor) => {
    const type = fileTypeOf({ path: file.path, mime: file.mime }, imageType(endingOf(file.path)));
    const variables = { upload: { uri: file.path, type, name: file.name }, caption, notes };
    return (await client.mutate({ mutation: CreateFile, variables })).data?.file;
  };
  const created = await Promise.all(files.map((file) => file && create(file)));
  return created.filter((file) => file != null);
}

export const withUpload = withProps({ upload });
