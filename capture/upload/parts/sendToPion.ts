import { toFormFile, type UploadAnswer, uploadFile } from '@/core/request/multipart';
import { CreateAndAssociateFile } from '@/data/cards/documents';
import type { Pion } from '@/data/records';
import type { FileDescriptor } from '../types';

export type PionAnswer = UploadAnswer<{ pion: Pion | null }>;

type Place = { pionId: string; order: number };

/** Stores one file in an item. */
export function sendToPion(file: FileDescriptor, place: Place, onProgress?: (share: number) => void) {
  return uploadFile({
    document: CreateAndAssociateFile,
    variables: place,
    file: toFormFile(file),
    onProgress: (sent, total) => onProgress?.(sent / total),
  });
}
