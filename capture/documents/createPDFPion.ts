/**
 * How files become documents. A document holds one PDF file: one that was picked, or one that the server makes of
 * pages. Nothing here fails: the person is told.
 */
import { requestAction } from '@/core/actions/toolkit';
import { offerUpload, showPlainAlert, showRefusedFile, showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import type { ImmutablePion, Pion } from '@/data/records';
import { enterAdd } from '../upload/adds';
import { captureService } from '../upload/captureService';
import { createPionMutation } from '../upload/createPionMutation';
import { multipartUpload } from '../upload/multipartUpload';
import { runOnce } from '../upload/running';
import { showWhileMade } from '../upload/showWhileMade';
import type { FileDescriptor } from '../upload/types';
import { upload } from '../upload/upload';
import { associate, joinPages } from './parts/requests';
import { whileOnItsWay } from './parts/whileOnItsWay';

type Titled = { title?: string | null };
/** The document that is filled, else a new one in this folder, else a new one in this home. */
type Target = Titled & {
  pion?: ImmutablePion | null;
  cardId?: string | null;
  homeId?: string | null;
  /** The key of an earlier attempt to make the new item, so that it is not made twice. */
  creationId?: string;
};
type Stored = Titled & { pion: ImmutablePion };

/** A folder that is left waits for what is on its way there. */
const enter = <Result>({ pion, cardId }: Target, filling: Promise<Result>) =>
  enterAdd(pion ? pion.get('card') : cardId, filling);

async function createPDFPion(
  { cardId, homeId, title, creationId }: Target,
  tryAgain: () => void,
  onEnd: () => void,
) {
  try {
    const { data } = await showWhileMade(
      createPionMutation({ cardId, homeId, title, type: PionTypes.PDF, creationId }),
    );
    const createdPion = requireRecord(data?.pion);
    dispatch(requestAction(TOGGLE_JUST_CREATED)({ id: createdPion.id }));
    dispatch(cache.addCardPion({ createdPion }));
    if (!createdPion.file) return toImmutable(createdPion);
    // An earlier try has filled it, and only the answer was lost.
    onEnd();
    return null;
  } catch (error) {
    if (!offerUpload(error, tryAgain, onEnd)) {
      onEnd();
      showPlainAlert({ title: 'Ooops', message: 'Something went wrong while creating pion' });
    }
    return null;
  }
}

async function fillWithFile({ pdf, creationId = makeUID(), ...target }: Target & { pdf: FileDescriptor }) {
  const document = { ...target, pdf, creationId };
  keepUpload({ kind: 'document', id: creationId, work: document });
  const onEnd = () => endUpload(creationId);
  const create = () => createPDFPion(document, () => createPDFPionAndAssociate(document), onEnd);
  const pion = target.pion ?? (await create());
  if (!pion) return;
  const pionId = pion.get('id');
  const preview = { path: pdf.path, fileIsPDF: true };
  const fill = (another: ImmutablePion) => createPDFPionAndAssociate({ ...document, pion: another });
  // The document's row sends the file too, unless it finds that under way.
  await runOnce(pionId, (onProgress) =>
    whileOnItsWay({ pion, preview, fill, onEnd }, async () => {
      const [answer] = await multipartUpload({ files: [pdf], pionId }, onProgress);
      return requireRecord(answer?.data?.pion);
    }),
  );
}

type Pages = { pdfFiles: readonly FileDescriptor[] };

async function fillWithPages({ pdfFiles, creationId = makeUID(), ...target }: Target & Pages) {
  const [first] = pdfFiles;
  if (!first) return;
  const document = { ...target, pdfFiles, creationId };
  keepUpload({ kind: 'pages', id: creationId, work: document });
  const onEnd = () => endUpload(creationId);
  const create = () => createPDFPion(document, () => convertToPDFAndAssociate(document), onEnd);
  const pion = target.pion ?? (await create());
  if (!pion) return;
  const { title } = target;
  const preview = { path: first.path, fileIsPDF: false };
  const fill = (another: ImmutablePion) => convertToPDFAndAssociate({ ...document, pion: another });
  await whileOnItsWay({ pion, preview, fill, onEnd }, async () => {
    const { fileId, unread } = await joinPages(pdfFiles);
    const filled = fileId || pion.get('card') ? await associate({ fileId, pion, title }) : undefined;
    // Not before: where that fails, the pages are joined again.
    for (const name of unread) showRefusedFile(name);
    return filled;
  });
}

/** A picked PDF file becomes a document. */
export const createPDFPionAndAssociate = (document: Target & { pdf: FileDescriptor }): Promise<void> =>
  enter(document, fillWithFile(document));

/** Pages become one document, which the server makes of them. */
export const convertToPDFAndAssociate = (document: Target & Pages): Promise<void> =>
  enter(document, fillWithPages(document));

type Capture = Stored & {
  /** One of `Options`. Without it the document is made of `files`. */
  captureOption?: string;
  files?: readonly FileDescriptor[];
};

/** The same for a document that is there, with pages that the person takes or picks now. */
export async function captureUploadAssociatePDF({ captureOption, files = [], ...document }: Capture) {
  const pages = captureOption ? await captureService.captureWithOptions(captureOption) : files;
  await convertToPDFAndAssociate({ ...document, pdfFiles: pages ?? [] });
}

/** Makes a stored file that of the document. */
export async function associatePDF({ pdf, ...document }: Stored & { pdf: { id?: string } }) {
  if (pdf.id) await enter(document, associate({ fileId: pdf.id, ...document })).catch(showUploadErrorAlert);
}

/** Stores files first and links them then. The document keeps the last one. */
export async function uploadAssociatePDF({ pdfs, ...document }: Stored & { pdfs: FileDescriptor[] }) {
  const path = pdfs.at(-1)?.path;
  if (!path) return;
  const preview = { path, fileIsPDF: false };
  const fill = (pion: ImmutablePion) => uploadAssociatePDF({ pdfs, ...document, pion });
  const filling = whileOnItsWay({ pion: document.pion, preview, fill }, async () => {
    let filled: Pion | undefined;
    for (const { id } of await upload(pdfs)) filled = await associate({ fileId: id, ...document });
    return filled;
  });
  await enter(document, filling);
}

export const withCaptureUploadAssociatePDF = withProps({
  createPDFPionAndAssociate,
  convertToPDFAndAssociate,
  captureUploadAssociatePDF,
  uploadAssociatePDF,
  associatePDF,
});
