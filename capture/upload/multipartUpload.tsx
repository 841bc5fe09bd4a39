import { type ComponentType, createContext, useState } from 'react';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { isRefused } from '@/core/request/failure';
import { toFormFile, type UploadAnswer, uploadFile } from '@/core/request/multipart';
import { CreateAndAssociateFile } from '@/data/cards/documents';
import type { Pion } from '@/data/records';
import type { FileDescriptor } from './types';

type PionAnswer = UploadAnswer<{ pion: Pion | null }>;
type Files = {
  files: readonly FileDescriptor[];
  pionId: string;
  /** The same on every attempt to store these: an album keeps each once then. */
  creationId?: string;
};

/**
 * Stores files in an item, all at once, and gives the answer to each. One that the server refuses is named to the person,
 * and the others stay. Whatever else fails, or a refusal of all, fails the whole.
 */
export async function multipartUpload(
  { files, pionId, creationId }: Files,
  onProgress?: (share: number) => void,
): Promise<PionAnswer[]> {
  const refusals: unknown[] = [];
  const sending = files.map((file, order) =>
    uploadFile({
      document: CreateAndAssociateFile,
      variables: { pionId, order },
      file: toFormFile(file),
      headers: creationId ? { 'Idempotency-Key': `${creationId} ${order}` } : undefined,
      onProgress: (sent, total) => onProgress?.(sent / total),
    }).answer.catch((error) => {
      if (!isRefused(error)) throw error;
      refusals.push(error);
      return null;
    }),
  );
  const answers = (await Promise.all(sending)).filter((answer) => answer !== null);
  if (refusals.length && !answers.length) throw refusals[0];
  for (const refusal of refusals) showUploadErrorAlert(refusal);
  return answers;
}

/** How far the request has come that was last heard of, from 0 to 1. */
export const UploadContext = createContext({ progress: 0 });

/** Makes a wrapper that gives a screen these operations, and what lies in it their progress as `UploadContext`. */
export const withProgress =
  <Given extends object>(give: (onProgress: (share: number) => void) => Given) =>
  <Props extends Given>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof Given>) => {
    const [upload, setUpload] = useState({ progress: 0 });
    const [given] = useState(() => give((progress) => setUpload({ progress })));
    return (
      <UploadContext value={upload}>
        <Screen {...({ ...props, ...given } as unknown as Props)} />
      </UploadContext>
    );
  };

export type MultipartUploadProps = { multipartUpload: (files: Files) => Promise<PionAnswer[]> };

export const withMultipartUpload = withProgress<MultipartUploadProps>((onProgress) => ({
  multipartUpload: (files) => multipartUpload(files, onProgress),
}));
