import { showUploadErrorAlert } from '@/core/alerts/alerts';
import type { ImmutablePion, Pion } from '@/data/records';
import { addLocalThumbnailForPDF, updatePDFLoadingStatus } from '../../upload/filePlaceholders';
import { waitInInbox } from '../../upload/waitInInbox';

/**
 * Shows that a document's file is on its way, until `send` gives the document as the server has it. In a folder a
 * placeholder says so, in the inbox a mark. Without a document the one of the inbox goes; the server keeps it.
 */
export async function whileOnItsWay(
  pion: ImmutablePion,
  preview: { path: string; fileIsPDF: boolean },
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
    if (!updatedPion?.file) void showUploadErrorAlert();
  } catch (error) {
    if (inbox) inbox.end();
    else updatePDFLoadingStatus(place);
    throw error;
  }
}
