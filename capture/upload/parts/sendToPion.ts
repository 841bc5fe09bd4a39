import { toFormFile, type UploadAnswer, uploadFile } from '@/core/request/multipart';
import { CreateAndAssociateFile } from '@/data/cards/documents';
import type { Pion } from '@/data/records';
import type { FileDescriptor } from '../types';

export type PionAnswer = UploadAnswer<{ pion: Pion | null }>;

type Place = { pionId: string; order: number };
type Options = {
  onProgress?: (share: number) => void;
  /** The same on every attempt to store this one: an album keeps it once then. */
  creationId?: string;
};

/** Stores one file in an item. */
export function sendToPion(file: FileDescriptor, place: Place, { onProgress, creationId }: Options = {}) {
  return uploadFile({
    document: CreateAndAssociateFile,
    variables: place,
    file: toFormFile(file),
    headers: creationId ? { 'Idempotency-Key': creationId } : undefined,
    onProgress: (sent, total) => onProgress?.(sent / total),
  });
}
