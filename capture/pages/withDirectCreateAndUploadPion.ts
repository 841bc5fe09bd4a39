/** Items that are made of pages: receipts and type plates. Nothing here rejects: the person is told of a failure. */
import { reasonOr, showPlainAlert } from '@/core/alerts/alerts';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { type PionType, PionTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { toImmutable, toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { describeFailure } from '@/core/request/failure';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { dispatchForSender } from '@/core/session/forSender';
import { dispatch } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { cardlessPionsCache } from '@/data/information/actions';
import { detectTypePlateContent, deletePion as pionDeletion, recognizeTypePlate } from '@/data/pions/actions';
import { fillOrAnew } from '@/data/pions/makeAnew';
import { recent } from '@/data/quickStart/actions';
import type { DetectedWord, ImmutablePion, Pion } from '@/data/records';
import { enterAdd } from '../upload/adds';
import { createPionMutation, type NewPionPlace } from '../upload/createPionMutation';
import { multipartUpload, withProgress } from '../upload/multipartUpload';
import { waitInInbox } from '../upload/waitInInbox';

/** A page as the scanner hands it on. */
export type PageFile = { path: string; url?: string; name?: string; mime?: string | null };

/** A caller that can try again tells of a failure in its own way. */
type Telling = { onFailed?: (error: unknown) => void };

type NewPion = Telling &
  NewPionPlace & {
    type: PionType;
    title?: string | null;
    /** The same on every attempt to make this one. */
    creationId?: string;
  };

/** Makes an empty item and shows it at once. */
async function makeEmpty({ title = null, ...item }: Omit<NewPion, 'onFailed'>) {
  const store = dispatchForSender();
  // By this its product knows a type plate, also one that is still to be made.
  const payload = item.type === PionTypes.TYPE_PLATE ? { plate: item.creationId } : undefined;
  const { data } = await createPionMutation({ title, payload, ...item });
  const pion = data?.pion;
  if (!pion?.id) return null;
  if (pion.card) store(cache.addCardPion({ createdPion: pion }));
  else store(cardlessPionsCache.addPion({ pion, homeId: pion.home ?? null }));
  return pion;
}

/** The same, which gives null after a failure. */
export async function createPionByType({
  onFailed = (error) => showPlainAlert({ title: 'Ooops', message: reasonOr(error, 'request.saveDataError') }),
  ...item
}: NewPion): Promise<ImmutablePion | null> {
  const name = `${ERRORS.PIONS.CREAT_EMPTY_PION}:${item.type}`;
  try {
    const pion = await makeEmpty(item);
    if (!pion) logError(name, new Error(`${name}:NO_RESPONSE_OR_NULL`), { report: true });
    return pion && toImmutable(pion);
  } catch (error) {
    logError(name, new Error(`${name}, ${describeFailure(error)}`), { report: true });
    onFailed(error);
    return null;
  }
}

type PageWords = { fileId: string; words: DetectedWord[] };
const wordsByPage = ({ detectedWords }: Pion) => (detectedWords ?? []) as PageWords[];

/** The pictures with their words, which are missing while the server is still reading. */
function readPictures(pion: Pion, isPlate: boolean) {
  const pictures = isPlate
    ? [{ ...pion.photo, words: pion.detectedWords as DetectedWord[] | null | undefined }]
    : (pion.pages ?? []).map((page) => ({
        ...page,
        words: wordsByPage(pion).find(({ fileId }) => fileId === page.id)?.words,
      }));
  return pictures.flatMap(({ remoteKey, words }) => (remoteKey ? [{ remoteKey, words }] : []));
}

/**
 * The files go up side by side. Only the answer to the last that arrived has all pages, in their order, but an earlier
 * one may have words that were still being read then. What is typed meanwhile stands in the newest.
 */
function joinAnswers(answers: Pion[]): Pion | undefined {
  const [fullest] = [...answers].sort(
    (a, b) =>
      (b.files?.length ?? 0) - (a.files?.length ?? 0) || (b.updatedAt ?? '').localeCompare(a.updatedAt ?? ''),
  );
  const words = new Map(answers.flatMap(wordsByPage).map((page) => [page.fileId, page]));
  return fullest && { ...fullest, detectedWords: [...words.values()] };
}

type Filled = Telling & {
  uris?: readonly PageFile[];
  pion: ImmutablePion;
  type: PionType;
  /** The same on every attempt to fill it with these pages. */
  creationId?: string;
};

async function fill(filled: Filled, onProgress?: (share: number) => void) {
  const { uris = [], pion, type, creationId = makeUID() } = filled;
  const store = dispatchForSender();
  const isPlate = type === PionTypes.TYPE_PLATE;
  const inbox = pion.get('card') ? null : waitInInbox(pion, store);
  try {
    const files = uris.map(({ path, name, mime }) => ({ path, name, mime: mime ?? undefined }));
    const answers = await multipartUpload({ files, pionId: pion.get('id'), creationId }, onProgress);
    const pions = answers.map(({ data }) => requireRecord(data?.pion));
    const updatedPion = isPlate ? pions[0] : joinAnswers(pions);
    if (!updatedPion) return inbox?.remove();

    if (inbox?.end(updatedPion)) store(recent.add({ item: updatedPion, homeId: updatedPion.home ?? null }));
    else store(cache.updateCardPion({ updatedPion }));
    for (const { words, remoteKey } of readPictures(updatedPion, isPlate)) {
      const data = words ? { detectedWords: words } : { isPending: true };
      store(recognizeTypePlate.success({ data, id: remoteKey }));
      if (!words) store(recognizeTypePlate.fetch({ remoteKey }));
      if (isPlate) store(detectTypePlateContent.fetch({ remoteKey }));
    }
  } catch (error) {
    inbox?.end();
    throw error;
  }
}

type Scan = Omit<NewPion, 'onFailed'> & { uris: readonly PageFile[]; creationId: string };

const kept = (scan: Scan) => ({ kind: 'scan', id: scan.creationId, work: scan }) as const;

/** In case the app is ended before the server has the pages. */
export const keepScan = (scan: Scan) => keepUpload(kept(scan));

/** Fills an item with its pages, and keeps the words that the server has read on them. */
export function uploadAndAssociate(filled: Filled, onProgress?: (share: number) => void): Promise<void> {
  const { pion, uris = [], type, creationId = makeUID(), onFailed } = filled;
  const fillWith = (item: Pion) => fill({ ...filled, creationId, pion: toImmutable(item) }, onProgress);
  const [cardId, homeId] = [pion.get('card'), pion.get('home')];
  const filling = onFailed
    ? fillWith(toPlain(pion)).then(() => endUpload(creationId), onFailed)
    : uploadWithRetry(kept({ uris, type, creationId, cardId, homeId }), () =>
        fillOrAnew(toPlain(pion), fillWith, creationId),
      );
  return enterAdd(cardId, filling);
}

/** Makes an item of its pages without a screen. */
export const sendScan = (scan: Scan) =>
  uploadWithRetry(kept(scan), async () => {
    const pion = requireRecord(await makeEmpty(scan));
    await fillOrAnew(pion, (item) => fill({ ...scan, pion: toImmutable(item) }), scan.creationId);
  });

const deletePion = (deleted: { id: string; cardId?: string | null; type?: string }): void =>
  void dispatch(pionDeletion.fetch(deleted));

const operations = (onProgress: (share: number) => void) => ({
  createPionByType,
  uploadAndAssociate: (filled: Filled) => uploadAndAssociate(filled, onProgress),
  deletePion,
});
export type PageOperations = ReturnType<typeof operations>;

export const withDirectCreateAndUploadPion = withProgress(operations);
