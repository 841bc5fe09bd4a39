/**
 * How files become documents. A document holds one PDF file: one that was picked, or one that the server makes of
 * pages. Nothing here fails: the person is told.
 */
import { requestAction } from '@/core/actions/toolkit';
import { showRefusedFile, showUploadErrorAlert } from '@/core/alerts/alerts';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable, toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache } from '@/data/cards/actions';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { deleteEmpty } from '@/data/pions/deleteEmpty';
import { fillOrAnew } from '@/data/pions/makeAnew';
import type { ImmutablePion, Pion } from '@/data/records';
import { showWhileMade } from '@/ui/overlays/showWhileMade';
import { enterAdd } from '../upload/adds';
import { captureService } from '../upload/captureService';
import { createPionMutation, type NewPionPlace } from '../upload/createPionMutation';
import { multipartUpload } from '../upload/multipartUpload';
import { progressOf } from '../upload/progress';
import type { FileDescriptor } from '../upload/types';
import { associate, joinPages } from './parts/requests';
import { whileOnItsWay } from './parts/whileOnItsWay';

type Titled = { title?: string | null };
/** The document that is filled, else a new one in this folder, else a new one in this home. */
type Target = Titled &
  NewPionPlace & {
    pion?: ImmutablePion | null;
    /** The key of an earlier attempt to make the new item, so that it is not made twice. */
    creationId?: string;
  };
type Stored = Titled & { pion: ImmutablePion };

/** Makes the document and shows it. */
async function makeDocument({ cardId, cardTitle, homeId, title, creationId }: Target): Promise<Pion> {
  const { data } = await showWhileMade(
    createPionMutation({ cardId, cardTitle, homeId, title, type: PionTypes.PDF, creationId }),
  );
  const createdPion = requireRecord(data?.pion);
  dispatch(requestAction(TOGGLE_JUST_CREATED)({ id: createdPion.id }));
  dispatch(cache.addCardPion({ createdPion }));
  return createdPion;
}

type Sending = {
  kind: 'document' | 'pages';
  /** The picked file, or the first page of what the server is to join. */
  preview: { path: string; fileIsPDF: boolean };
  /** Gives the document as the server has it then. */
  send: (document: ImmutablePion) => Promise<Pion | undefined>;
};

/** A folder that is left waits for what is on its way there. */
function fillDocument(target: Target & Partial<Pages & Picked>, { kind, preview, send }: Sending) {
  const { pion, cardId, creationId = makeUID() } = target;
  const work = { ...target, creationId };
  let made: Pion | undefined;
  const fillIt = async () => {
    made = pion ? undefined : await makeDocument(work);
    const document = made ?? (toPlain(pion) as Pion);
    // An earlier try has filled it, and only the answer was lost.
    if (!pion && document.file) return;
    const fill = (item: Pion) => {
      const shown = toImmutable(item);
      return whileOnItsWay(shown, preview, () => send(shown));
    };
    await fillOrAnew(document, fill, pion ? undefined : creationId);
  };
  const onGivenUp = () => made && deleteEmpty(made.id);
  const sending = uploadWithRetry({ kind, id: creationId, work }, fillIt, { onGivenUp });
  return enterAdd(pion ? pion.get('card') : cardId, sending);
}

type Picked = { pdf: FileDescriptor };
type Pages = { pdfFiles: readonly FileDescriptor[] };

/** A picked PDF file becomes a document. */
export const createPDFPionAndAssociate = (target: Target & Picked): Promise<void> =>
  fillDocument(target, {
    kind: 'document',
    preview: { path: target.pdf.path, fileIsPDF: true },
    async send(document) {
      const pionId = document.get('id');
      const note = progressOf(pionId);
      const [answer] = await multipartUpload({ files: [target.pdf], pionId }, (share) => note(share, 1));
      return requireRecord(answer?.data?.pion);
    },
  });

/** Pages become one document, which the server makes of them. */
export async function convertToPDFAndAssociate(target: Target & Pages): Promise<void> {
  const { pdfFiles, title } = target;
  const [first] = pdfFiles;
  if (!first) return;
  await fillDocument(target, {
    kind: 'pages',
    preview: { path: first.path, fileIsPDF: false },
    async send(pion) {
      const { fileId, unread } = await joinPages(pdfFiles);
      const filled = fileId || pion.get('card') ? await associate({ fileId, pion, title }) : undefined;
      // Not before: where that fails, the pages are joined again.
      for (const name of unread) void showRefusedFile(name);
      return filled;
    },
  });
}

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
  if (!pdf.id) return;
  const linking = associate({ fileId: pdf.id, ...document });
  await enterAdd(document.pion.get('card'), linking).catch(showUploadErrorAlert);
}

/** The document keeps the last of several files. */
export async function uploadAssociatePDF({ pdfs, ...document }: Stored & { pdfs: FileDescriptor[] }) {
  const pdf = pdfs.at(-1);
  if (pdf) await createPDFPionAndAssociate({ ...document, pdf });
}

export const withCaptureUploadAssociatePDF = withProps({
  createPDFPionAndAssociate,
  convertToPDFAndAssociate,
  captureUploadAssociatePDF,
  uploadAssociatePDF,
  associatePDF,
});
