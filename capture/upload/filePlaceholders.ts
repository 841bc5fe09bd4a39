/**
 * Placeholders that stand in an item of a stored folder while its files are on their way. A refresh or an update of
 * the item leaves them there, so whoever adds one also ends it, with the functions of this file.
 */
import { toImmutable } from '@/core/immutable';
import { withProps } from '@/core/withProps';
import type { ImageFile, ImmutablePion, PDFFile, Pion } from '@/data/records';
import { changeStoredPhotos, changeStoredPion, type PionPlace } from './parts/storedPion';

const placeholderOf = (path: string) => ({
  id: path,
  smallUrl: path,
  mediumUrl: path,
  localThumbnail: true,
  uploading: true,
});

type Images = { images: readonly { path: string; isRemote?: boolean }[] };

export const addLocalThumbnailsForImages = ({ images, ...place }: PionPlace & Images) =>
  changeStoredPhotos(place, (photos) =>
    photos.concat(
      images.map(({ path, isRemote = false }, index) =>
        toImmutable<ImageFile>({ ...placeholderOf(path), order: photos.size + index, isRemote }),
      ),
    ),
  );

/** The stored photo takes the place of its placeholder. The picture on the device stays in view, so nothing flickers. */
export function updateLoadingStatus({ imgUri, updatedPion }: { imgUri: string; updatedPion?: Pion | null }) {
  const uploaded = updatedPion?.photos?.find((photo) => photo?.name && imgUri.includes(photo.name));
  if (!uploaded) return;
  changeStoredPhotos({ cardId: updatedPion?.card, pionId: updatedPion?.id }, (photos) => {
    const placeholder = photos.find((photo) => photo?.get('smallUrl') === imgUri);
    if (!placeholder) return photos;
    const mediumUrl = placeholder.get('mediumUrl');
    const stored = toImmutable<ImageFile>({ ...uploaded, uploading: false, smallUrl: imgUri, mediumUrl });
    // A refresh may have brought the same photo in the meantime.
    return photos
      .filter((photo) => photo === placeholder || photo?.get('id') !== uploaded.id)
      .map((photo) => (photo === placeholder ? stored : photo));
  });
}

export const removeFileFromUpload = ({ imgUri, ...place }: PionPlace & { imgUri: string }) =>
  changeStoredPhotos(place, (photos) => photos.filter((photo) => photo && photo.get('smallUrl') !== imgUri));

type Document = { pdf: { path: string; fileIsPDF?: boolean } };

export const addLocalThumbnailForPDF = ({ pdf: { path, fileIsPDF }, ...place }: PionPlace & Document) =>
  changeStoredPion(place, (pion) =>
    pion.set('file', toImmutable<PDFFile>({ ...placeholderOf(path), url: path, pages: 0, fileIsPDF })),
  );

type Outcome = { updatedPion?: Pion | ImmutablePion | null };

/**
 * Ends a document's placeholder: with what the server answered, or else without a file. The answer tells the item's
 * folder, which may be another by now, but not its place there, which stays.
 */
export function updatePDFLoadingStatus({ updatedPion, ...place }: PionPlace & Outcome) {
  const answer = updatedPion && toImmutable(updatedPion as Pion);
  changeStoredPion({ ...place, cardId: answer?.get('card') ?? place.cardId }, (pion) =>
    answer ? pion.merge(answer) : pion.set('file', null),
  );
}

export const withUploadingHelper = withProps({
  addLocalThumbnailsForImages,
  addLocalThumbnailForPDF,
  updatePDFLoadingStatus,
  updateLoadingStatus,
  removeFileFromUpload,
});
