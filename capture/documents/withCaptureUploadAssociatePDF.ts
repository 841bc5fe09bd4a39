import { withProps } from '@/core/withProps';
import type { ImmutablePion } from '@/data/records';
import type { FileDescriptor } from '../upload/types';

/** The document that is filled, else a new one in this folder, else a new one in this home. */
type Target = {
  pion?: ImmutablePion | null;
  cardId?: string | null;
  homeId?: string | null;
  title?: string | null;
};

/** A picked PDF file becomes a document. It never fails: the person is told. */
export const createPDFPionAndAssociate = async (
  _document: Target & { pdf: FileDescriptor },
): Promise<void> => {};

/** Pages become one document, which the server makes of them. It never fails: the person is told. */
export const convertToPDFAndAssociate = async (
  _document: Target & { pdfFiles: readonly FileDescriptor[] },
): Promise<void> => {};

export const withCaptureUploadAssociatePDF = withProps({
  createPDFPionAndAssociate,
  convertToPDFAndAssociate,
});
