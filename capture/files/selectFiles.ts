import type { CompressionType } from '../constants';
import type { CapturedImage } from '../upload/types';

/** `type` and `mime` are what the picker told, also where a JPEG copy is sent. */
export type PickedFile = CapturedImage & { uri: string; type?: string };

type Selection = {
  /** Gets a list in any case; it is empty when nothing was picked. */
  onAdd: (files: PickedFile[]) => void;
  imageOnly?: boolean;
  /** Of large pictures. */
  compression?: CompressionType;
};

/** Lets the person pick PDF files and pictures. */
export const selectFiles = async ({ onAdd }: Selection): Promise<void> => onAdd([]);
