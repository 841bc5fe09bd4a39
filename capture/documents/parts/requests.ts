import { JPEG_MIME, resolvePlatformSpecificFilePath } from '@/core/files';
import { client } from '@/core/request/client';
import { CreatePDF } from '@/data/cards/documents';
import { changePion } from '@/data/pions/changePion';
import type { ImmutablePion, Pion } from '@/data/records';
import type { FileDescriptor } from '../../upload/types';

type Joined = { fileId?: string; unread: readonly string[] };

/**
 * Has the server make one PDF file of them, and gives its id. It looks at their bytes, whatever type they come with. Those that
 * it cannot read are left out, and named.
 */
export async function joinPages(pages: readonly FileDescriptor[]): Promise<Joined> {
  const files = pages.map(({ path, name }) => ({
    uri: resolvePlatformSpecificFilePath(path),
    type: JPEG_MIME,
    name,
  }));
  const { data } = await client.mutate({ mutation: CreatePDF, variables: { upload: files } });
  return { fileId: data?.file?.id, unread: data?.file?.payload?.unread ?? [] };
}

type Association = { fileId?: string; pion: ImmutablePion; title?: string | null };

/**
 * Puts a stored file into the document, and gives that as the server has it then. The document may have been moved and
 * named since `pion`: it stays in its folder, and a title that it was made with is not sent again.
 */
export const associate = ({ fileId: file, pion, title }: Association): Promise<Pion> => {
  const isNew = title && title !== pion.get('title');
  return changePion({ id: pion.get('id'), payload: { file, ...(isNew && { title }) } });
};
