import { enterAdd } from '@/capture/upload/adds';
import type { FileDescriptor } from '@/capture/upload/types';
import { upload } from '@/capture/upload/upload';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { uploadWithRetry } from '@/core/alerts/uploadWithRetry';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { deletePion } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import type { ImmutablePion } from '@/data/records';
import { showWhileSaved } from '@/ui/overlays/showWhileMade';
import { setCoverPhoto } from '../cover/setCoverPhoto';

type ProductPhoto = {
  image: FileDescriptor;
  cardId: string;
  /** The product that the photo shows. Without one the photo only becomes the cover. */
  brandPion?: ImmutablePion;
  /** The photos that were found for it. They go once there is an own one. */
  productPhotoPion?: ImmutablePion;
  /** The to-do that led here. */
  activeActionPion?: ImmutablePion;
};

/** The picture becomes the cover of the folder, and the photo of the product in it. */
export function setProductPhoto(
  file: string,
  { cardId, brandPion }: Pick<ProductPhoto, 'cardId' | 'brandPion'>,
) {
  const id = brandPion?.get('id');
  if (id) void saveWithRetry(`file of ${id}`, (key) => changePion({ id, payload: { file } }, null, key));
  setCoverPhoto({ cardId, imageId: file });
}

async function send({ image, productPhotoPion, activeActionPion, ...target }: ProductPhoto) {
  const [file] = await upload([image]);
  setProductPhoto(requireRecord(file).id, target);
  for (const pion of [productPhotoPion, activeActionPion]) {
    const id = pion?.get('id');
    if (id) dispatch(deletePion.fetch({ id, cardId: pion?.get('card'), type: pion?.get('type') }));
  }
}

/** Makes the person's own picture the photo of a product. It never fails: the person is told. */
export function uploadProductPhoto(photo: ProductPhoto): Promise<void> {
  const { image, cardId } = photo;
  // If the app is ended meanwhile, the next start puts it among the photos of the folder.
  const album = { kind: 'album', id: makeUID(), work: { images: [image], cardId } } as const;
  return enterAdd(
    cardId,
    uploadWithRetry(album, () => showWhileSaved(send(photo))),
  );
}

export const withUploadProductPhoto = withProps({ uploadProductPhoto });
