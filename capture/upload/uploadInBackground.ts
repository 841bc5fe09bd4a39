import { withProps } from '@/core/withProps';
import { type PionAnswer, sendToPion } from './parts/sendToPion';
import { runOnce } from './running';

const CANCELED = 'Operation canceled by the user.';

type BackgroundUpload = {
  /** Its path. */
  file: string;
  mimeType?: string;
  pionId: string;
  order: number;
  /** In percent. */
  onProgress?: (event: { progress: number }) => void;
  /** The server has answered: without a pion, when it refused the file. */
  onUploadEnd?: (answer: PionAnswer) => void;
  /** Also after `cancelUpload`. */
  onError?: (error: unknown) => void;
};

export type UploadHandle = { cancel: (reason: string) => void };

/**
 * Stores one file in an item, and goes on when its caller is gone. An item takes one such upload at a time: a second
 * caller starts nothing, gets null, and hears of the progress alone.
 */
export async function uploadInBackground(upload: BackgroundUpload): Promise<UploadHandle | null> {
  const { file, mimeType, pionId, order, onProgress, onUploadEnd, onError } = upload;
  let handle: UploadHandle | null = null;
  const start = (report: (share: number) => void) => {
    const { answer, cancel } = sendToPion(
      { path: file, mime: mimeType },
      { pionId, order },
      { onProgress: report },
    );
    handle = { cancel };
    return answer.then(onUploadEnd, (error) => onError?.(error));
  };
  try {
    runOnce(pionId, start, (share) => onProgress?.({ progress: 100 * share }));
  } catch (error) {
    onError?.(error);
  }
  return handle;
}

export function cancelUpload(handle: UploadHandle | null, onCanceled?: () => void) {
  handle?.cancel(CANCELED);
  onCanceled?.();
}

export const withBackgroundUpload = withProps({ uploadInBackground, cancelUpload });
