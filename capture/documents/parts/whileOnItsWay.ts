import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { debugLog } from '@/core/store/debugLog';
import { cardlessPionsCache } from '@/data/information/actions';
import type { ImmutablePion, Pion } from '@/data/records';
import { dispatchForSender } from '../../upload/forSender';
import { addLocalThumbnailForPDF, updatePDFLoadingStatus } from '../../upload/withUploadingHelper';

type Waiting = {
  pion: ImmutablePion;
  cardId?: string | null;
  /** The picked file, or the first page of what the server is to join. */
  preview: { path: string; fileIsPDF: boolean };
};

/**
 * Shows that a document's file is on its way, until `send` gives the document as the server has it. In a folder a
 * placeholder says so, in the inbox a mark. Without a document the one of the inbox goes; the server keeps it.
 */
export async function whileOnItsWay(
  { pion, cardId, preview }: Waiting,
  send: () => Promise<Pion | undefined>,
): Promise<void> {
  const store = dispatchForSender();
  const place = { cardId, pionId: pion.get('id') };
  const homeId = pion.get('home') ?? null;

  if (cardId) addLocalThumbnailForPDF({ ...place, pdf: preview });
  else store(cardlessPionsCache.addPion({ pion: pion.set('uploading', true), homeId }));
  try {
    const updatedPion = await send();
    if (cardId) updatePDFLoadingStatus({ ...place, updatedPion });
    else if (updatedPion) store(cardlessPionsCache.updatePion({ pion: updatedPion, homeId }));
    else store(cardlessPionsCache.deletePion({ id: place.pionId, homeId }));
    if (!updatedPion?.file) showUploadErrorAlert();
  } catch (error) {
    debugLog('[ERROR][document]', error);
    if (cardId) updatePDFLoadingStatus(place);
    else store(cardlessPionsCache.updatePion({ pion, homeId }));
    showUploadErrorAlert();
  }
}
