import { type ComponentType, createContext, useCallback, useState } from 'react';
import { type PionAnswer, sendToPion } from './parts/sendToPion';
import type { FileDescriptor } from './types';

type Files = { files: readonly FileDescriptor[]; pionId: string };

/**
 * Stores files in an item, all at once, and gives the answer to each. The first request that fails fails the whole,
 * though the others go on. A file that the server refuses gives an answer without a pion.
 */
export const multipartUpload = (
  { files, pionId }: Files,
  onProgress?: (share: number) => void,
): Promise<PionAnswer[]> =>
  Promise.all(files.map((file, order) => sendToPion(file, { pionId, order }, onProgress).answer));

/** How far the request has come that was last heard of, from 0 to 1. */
export const UploadContext = createContext({ progress: 0 });

export type MultipartUploadProps = { multipartUpload: (files: Files) => Promise<PionAnswer[]> };

/** Gives a screen `multipartUpload`, and what lies in it the progress as `UploadContext`. */
export const withMultipartUpload =
  <Props extends MultipartUploadProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof MultipartUploadProps>) => {
    const [state, setState] = useState({ progress: 0 });
    const send = useCallback(
      (files: Files) => multipartUpload(files, (progress) => setState({ progress })),
      [],
    );
    return (
      <UploadContext value={state}>
        <Screen {...(props as Props)} multipartUpload={send} />
      </UploadContext>
    );
  };
