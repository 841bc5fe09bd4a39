import { isImageType, pdfType, resolvePlatformSpecificFilePath } from '@/core/files';
import { fileTypeOf, type UploadAnswer, uploadFile } from '@/core/request/multipart';
import { CreateAndAssociateFile } from '@/data/cards/documents';
import type { Pion } from '@/data/records';
import type { FileDescriptor } from '../types';

export type PionAnswer = UploadAnswer<{ pion: Pion | null }>;

type Place = { pionId: string; order: number };

/** Stores one file in an item. What is not known to be a picture goes as a PDF. */
export function sendToPion(
  { path, name, mime }: FileDescriptor,
  place: Place,
  onProgress?: (share: number) => void,
) {
  const ending = name && isImageType(path) && isImageType(name) ? name : path;
  return uploadFile({
    document: CreateAndAssociateFile,
    variables: place,
    file: {
      uri: resolvePlatformSpecificFilePath(path),
      name,
      type: fileTypeOf({ path: ending, mime }, pdfType()),
    },
    onProgress: (sent, total) => onProgress?.(sent / total),
  });
}
