import { type Associated, UploadToPion } from './documents';
import { requireRecord } from './epics';
import { type FileToUpload, toFormFile, type UploadAnswer, uploadFile } from './multipart';
import { readKeychainToken } from './token';

type Target = {
  pionId: string;
  /** The same on every attempt to add these: an album keeps each once then. */
  creationId: string;
  /** `progress` runs from 0 to 1. */
  progressCallback: (progress: { filePath: string; progress: number }) => void;
};

/** Adds a file to a pion, without the store. */
const upload = ({
  file,
  pionId,
  creationId,
  order,
  progressCallback,
}: Target & { file: FileToUpload; order: number }): Promise<UploadAnswer<Associated>> => {
  return uploadFile({
    document: UploadToPion,
    variables: { pionId, order },
    file: toFormFile(file),
    token: readKeychainToken(),
    headers: { 'Idempotency-Key': `${creationId} ${order}` },
    onProgress: (sent, total) => progressCallback({ filePath: file.path, progress: sent / total }),
  }).answer;
};

type Several = Target & {
  files: readonly FileToUpload[];
  /** The paths of those that have arrived. They are entered here, and are not sent again. */
  stored?: Set<string>;
};

/** All at once. The first failure fails the whole, though the other files still arrive. */
export const uploadMultiple = ({ files, stored = new Set(), ...target }: Several) =>
  Promise.all(
    files.map(async (file, order) => {
      if (stored.has(file.path)) return;
      const { data } = await upload({ file, order, ...target });
      requireRecord(data?.pion, 'A file was refused');
      stored.add(file.path);
    }),
  );
