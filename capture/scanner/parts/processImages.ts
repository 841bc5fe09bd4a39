import { PionTypes } from '@/core/constants/pions';
import { pdfType } from '@/core/files';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { Upload } from '@/core/request/keptUploads';
import { RouteNames } from '@/core/routeNames';
import { convertToPDFAndAssociate, createPDFPionAndAssociate } from '../../documents/createPDFPion';
import { createPionByType, keepScan, uploadAndAssociate } from '../../pages/withDirectCreateAndUploadPion';
import type { CapturedImage } from '../../upload/types';
import type { ScanRequest } from '../directDocumentScanner';

/** What is sent if the app or the session ends while the pages are still in the scanner. */
export function asUpload(pages: readonly CapturedImage[], request: ScanRequest): Omit<Upload, 'id'> {
  const { type, cardId, cardTitle, homeId, title } = request;
  const target = { cardId, cardTitle, homeId, title };
  if (type === PionTypes.PDF) return { kind: 'pages', work: { ...target, pdfFiles: pages } };
  return { kind: 'scan', work: { ...target, type, uris: pages } };
}

/**
 * Sends what was scanned or picked where it belongs: receipts and type plates to the screens that read them, documents
 * to the server. Resolves when the scanner can close; uploads go on after that. Each attempt asks for the same item.
 */
export async function processImages(files: readonly CapturedImage[], request: ScanRequest, id: string) {
  const { type, cardId, homeId, title, cardTitle, fromFilesScreen, fromStartScreen } = request;
  const place = { cardId, cardTitle, homeId };
  const uris = files.map(({ path, name, mime }) => ({ path, url: path, name, mime }));

  if (type === PionTypes.RECEIPT) {
    const origin = cardId
      ? { pionId: null }
      : { pionTitle: title, pion: null, fromFilesScreen, fromStartScreen };
    // Not `navigate`: a receipt that is open further down would be given these pages.
    const params = { type, uris, ...place, ...origin, editsId: id };
    NavigationService.dispatch(RouteActions.push(RouteNames.RECEIPT, params));
    return;
  }

  if (type === PionTypes.TYPE_PLATE) {
    const scan = { ...place, type, title, uris, creationId: id };
    if (!cardId) keepScan(scan);
    // Its screen tells of a failure.
    const pion = cardId ? null : await createPionByType({ ...scan, onFailed: () => {} });
    if (pion) uploadAndAssociate({ uris, pion, type, creationId: id });
    else {
      const params = { type, uris, ...place, pionId: null, unsent: { creationId: id } };
      NavigationService.dispatch(RouteActions.push(RouteNames.CAPTURE_CONTENT_SCREEN, params));
    }
    return;
  }

  // A document keeps one file: the pages become one together, and each picked PDF file is one of its own.
  const target = { ...place, title };
  const pages = files.filter(({ mime }) => mime !== pdfType());
  const pdfs = files.filter(({ mime }) => mime === pdfType());
  if (pages.length) convertToPDFAndAssociate({ ...target, pdfFiles: pages, creationId: id });
  for (const pdf of pdfs) createPDFPionAndAssociate({ ...target, pdf });
}
