import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { debugLog } from '@/core/store/debugLog';
import { fillAnother } from '@/data/pions/fillAnother';
import type { ImmutablePion, Pion } from '@/data/records';
import { addLocalThumbnailForPDF, updatePDFLoadingStatus } from '../../upload/filePlaceholders';
import { waitInInbox } from '../../upload/waitInInbox';

type Waiting = {
  pion: ImmutablePion;
  /** The picked file, or the first page of what the server is to join. */
  preview: { path: string; fileIsPDF: boolean };
  /** Sends the file again, perhaps to another document. */
  fill: (pion: ImmutablePion) => unknown;
  /** The server has the file, or is not to have it. */
  onEnd?: () => void;
};

/**
 * Shows that a document's file is on its way, until `send` gives the document as the server has it. In a folder a
 * placeholder says so, in the inbox a mark. Without a document the one of the inbox goes; the server keeps it.
 */
export async function whileOnItsWay(
  { pion, preview, fill, onEnd }: Waiting,
  send: () => Promise<Pion | undefined>,
): Promise<void> {
  const cardId = pion.get('card');
  const place = { cardId, pionId: pion.get('id') };
  if (cardId) addLocalThumbnailForPDF({ ...place, pdf: preview });
  const inbox = cardId ? null : waitInInbox(pion);
  try {
    const updatedPion = await send();
    if (!inbox) updatePDFLoadingStatus({ ...place, updatedPion });
    else if (updatedPion) inbox.end(updatedPion);
    else inbox.remove();
    onEnd?.();
    if (!updatedPion?.file) showUploadErrorAlert();
  } catch (error) {
    debugLog('[ERROR][document]', error);
    if (inbox) inbox.end();
    else updatePDFLoadingStatus(place);
    await fillAnother(pion, error, fill, onEnd);
  }
}
