import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { isUndrawable } from '@/core/files';
import { deduplicateAllIds, deepMerge, isUploading, toImmutable } from '@/core/immutable';
import { dropEntries, hasId } from '../../entries';
import type { ImageFile, ImmutableCard, ImmutableImage, ImmutablePion, Pion } from '../../records';
import type { PickedImage } from '../actions';
import { CardsActionTypes as Types } from '../actionTypes';
import { changePion, findPion, requirePion } from './pions';
import { type CardsById, type CardsData, changeStored, storedCard } from './state';

/**
 * While a file is on its way to the server, a placeholder stands in its item, so that it shows at once. The end of
 * the upload takes it away again; a refresh of the folder or an update of the item, which know nothing of it, must not.
 */

/** A picture, film or document, or its placeholder. */
type File = ImmutableImage | null | undefined;

const pionsOf = (card: ImmutableCard) => card.get('pions') ?? [];

export const hasUploads = (card: ImmutableCard): boolean =>
  Boolean(
    card
      .get('pions')
      ?.some((pion) => isUploading(pion?.get('file')) || Boolean(pion?.get('photos')?.some(isUploading))),
  );

/** Photos that are being uploaded stay in any merge; the one file of an item would give way to what the server has. */
export function mergeDuringUploads(card: ImmutableCard, fresh: ImmutableCard): ImmutableCard {
  let merged = deepMerge(card, fresh);
  for (const pion of pionsOf(card)) {
    const file = pion?.get('file');
    if (!isUploading(file)) continue;
    const id = pion?.get('id');
    const shown = file?.get('sent') ? findPion(fresh, id)?.get('file') : file;
    merged = changePion(merged, id, (refreshed) => refreshed.set('file', shown));
  }
  return merged;
}

const dropUploads = (card: ImmutableCard): ImmutableCard =>
  card.update('pions', (pions) =>
    pions?.map((pion) =>
      pion
        ?.update('photos', (photos) => dropEntries(photos, isUploading))
        .update('file', (file) => (isUploading(file) ? null : file)),
    ),
  );

/** After a restart each upload begins anew, and shows itself. */
export const withoutUploads = (byId: CardsById): CardsById =>
  byId.reduce((all, card, id) => (hasUploads(card) ? all.set(id, dropUploads(card)) : all), byId);

const isLocalFile = (path: string) => (photo: File) =>
  Boolean(photo) && (photo?.get('id') === path || photo?.get('url') === path);

const photosOf = (pion: ImmutablePion) => pion.get('photos') ?? List<ImmutableImage>();

type PhotoStart = { cardId: string; image: PickedImage; pionId: string; order?: number; requestId: string };

const startUpload = (data: CardsData, { cardId, image, pionId, order, requestId }: PhotoStart): CardsData =>
  changeStored(data, cardId, (card) => {
    if (!card.get('pions')) return card;
    const { path, mime, type } = image;
    const photos = photosOf(requirePion(card, pionId));
    if (photos.some(isLocalFile(path))) return card;
    const placeholder = toImmutable<ImageFile>({
      order,
      upload: true,
      id: path,
      url: path,
      tinyUrl: path,
      smallUrl: path,
      mediumUrl: path,
      largeUrl: path,
      mime: mime || type,
      requestId,
    });
    return changePion(card, pionId, (pion) => pion.set('photos', photos.push(placeholder)));
  });

/** The stored photo takes the place of its placeholder, or the last place where that is gone. */
function withUploaded(photos: List<ImmutableImage>, uploaded: ImmutableImage, path: string) {
  // A refresh may have brought the same photo in the meantime.
  const isSame = hasId(uploaded.get('id'));
  const placeholder = photos.find(isLocalFile(path));
  if (!placeholder) return photos.some(isSame) ? photos : photos.push(uploaded);

  // The picture on the device stays in view, so that nothing flickers.
  const shown = isUndrawable(placeholder.get('url'), placeholder.get('mime')) ? uploaded : placeholder;
  const photo = uploaded.merge({
    upload: false,
    url: shown.get('url'),
    smallUrl: shown.get('smallUrl'),
    mediumUrl: shown.get('mediumUrl'),
  });
  return photos.filterNot(isSame).map((other) => (other === placeholder ? photo : other));
}

type PhotoSuccess = { cardId: string; pionId: string; image: PickedImage; updatedPion: Pion };

const uploadSuccess = (data: CardsData, { cardId, pionId, image, updatedPion }: PhotoSuccess): CardsData => {
  // The item may have been moved meanwhile, and this device need not know of it yet.
  const isIn = (id?: string | null) => Boolean(storedCard(data, id)?.get('pions')?.some(hasId(pionId)));
  return changeStored(data, isIn(updatedPion.card) ? updatedPion.card : cardId, (card) => {
    if (!card.get('pions')) return card;
    // The upload names the file after itself, and the server keeps that name.
    const uploaded = photosOf(toImmutable(updatedPion)).find((photo) => {
      const name = photo?.get('name');
      return name ? name === image.name || image.path.includes(name) : false;
    });
    const photos = photosOf(requirePion(card, pionId));
    if (!uploaded) return card;

    const id = uploaded.get('id');
    return changePion(card, pionId, (pion) =>
      pion
        .set('photos', withUploaded(photos, uploaded, image.path))
        .update(
          'payload',
          (payload) =>
            payload?.update('files', (files) => files && deduplicateAllIds(files, List([id]))) ?? payload,
        ),
    );
  });
};

type Upload = { cardId: string; pionId: string; requestId: string };

const uploadError = (data: CardsData, { cardId, pionId, requestId }: Upload): CardsData =>
  changeStored(data, cardId, (card) =>
    changePion(card, pionId, (pion) =>
      pion.update('photos', (photos) =>
        dropEntries(photos, (photo) => Boolean(requestId) && photo?.get('requestId') === requestId),
      ),
    ),
  );

type VideoStart = {
  cardId: string;
  pionId: string;
  video: { path?: string; uri?: string };
  urlFile?: string;
  requestId: string;
};

const startVideoUpload = (
  data: CardsData,
  { cardId, video, pionId, urlFile, requestId }: VideoStart,
): CardsData => {
  const url = urlFile || video.path || video.uri || '';
  const placeholder = toImmutable<ImageFile>({ upload: true, url, id: url, requestId });
  return changeStored(data, cardId, (card) =>
    changePion(card, pionId, (pion) => pion.set('file', placeholder)),
  );
};

/** The film comes with the update of its item. Should that fail, the next refresh ends the wait. */
const uploadVideoSuccess = (data: CardsData, { cardId, pionId }: Upload): CardsData =>
  changeStored(data, cardId, (card) =>
    changePion(card, pionId, (pion) =>
      isUploading(pion.get('file')) ? pion.setIn(['file', 'sent'], true) : pion,
    ),
  );

const uploadVideoError = (data: CardsData, { cardId, pionId }: Upload): CardsData =>
  changeStored(data, cardId, (card) => changePion(card, pionId, (pion) => pion.set('file', null)));

export const uploadHandlers: Handlers<CardsData> = {
  [Types.UPLOAD_PHOTO.START]: startUpload,
  [Types.UPLOAD_PHOTO.SUCCESS]: uploadSuccess,
  [Types.UPLOAD_PHOTO.ERROR]: uploadError,
  [Types.UPLOAD_VIDEO.START]: startVideoUpload,
  [Types.UPLOAD_VIDEO.SUCCESS]: uploadVideoSuccess,
  [Types.UPLOAD_VIDEO.ERROR]: uploadVideoError,
};
