/*
 * Asks for an address, starting from the copied one if it is an image, and queues the picture for
 * upload into the album.
 */
import { askForLink } from '@/capture/links/askForLink';
import { ensureURLProtocol, isImageURL } from '@/core/links';
import { dispatch } from '@/core/store/storeRef';
import { uploadPhoto } from '@/data/cards/actions';
import type { ImmutablePion } from '@/data/records';
import { readClipboard } from '@/platform/input/clipboard';
import { refuseAddress } from '../../address/refuseAddress';

function add(pion: ImmutablePion, address: string) {
  if (!isImageURL(address)) return refuseAddress();
  dispatch(
    uploadPhoto.prepare({
      cardId: pion.get('card'),
      pionId: pion.get('id'),
      image: { path: ensureURLProtocol(address), isRemote: true },
      order: pion.get('photos')?.size ?? 0,
    }),
  );
}

/** Asks for the address of a picture on the web, and offers the one that was copied. */
export async function addFromLink(pion: ImmutablePion) {
  const copied = await readClipboard();
  await askForLink({
    proposed: isImageURL(copied) ? copied : null,
    onConfirm: (address) => add(pion, address),
  });
}
