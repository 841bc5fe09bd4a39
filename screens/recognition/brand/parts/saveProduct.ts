import { setCoverPhoto } from '@/cards/cover/withSetCoverPhoto';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import type { RouteParams } from '@/core/navigation/types';
import type { PionSaver } from '@/data/pions/PionSaver';
import { type Fields, hasEdits } from '../../fields';
import type { ProductFields } from '../fieldNames';
import type { PhotoChoice } from '../photo/useProductPhoto';
import { textsToSave } from '../productFields';
import { uploadOwnPhoto } from '../uploadOwnPhoto';

/** What the person has entered. */
export type Entered = { fields: Fields<ProductFields>; photo?: PhotoChoice };

type Place = Pick<NonNullable<RouteParams['Brand']>, 'cardId' | 'homeId'>;

/**
 * Saves a product, and calls `leave` when the screen may close: once an own photo has been sent, or could not be. Then
 * the texts are saved without it. An own photo also becomes the folder's cover.
 */
export async function saveProduct(
  saver: PionSaver,
  place: Place,
  entered: Entered,
  leave: () => void,
): Promise<void> {
  const { cardId, homeId } = place;
  const { fields, photo } = entered;
  let file = photo?.found?.url;
  let failedUpload: unknown;
  if (photo?.own) {
    try {
      file = await uploadOwnPhoto(photo.own);
      if (cardId) setCoverPhoto({ cardId, imageId: file });
    } catch (error) {
      failedUpload = error;
    }
  }

  // A product that exists stays where it lies by now.
  const added = saver.pionId ? {} : { ...(cardId && { cardId }), ...(homeId && { home: homeId }) };
  // Null takes away what the server has.
  const texts = Object.entries(textsToSave(saver, fields)).map(([name, text]) => [name, text || null]);
  const payload = { ...Object.fromEntries(texts), ...(file && { file }) };
  const isPhotoAlone = failedUpload && !hasEdits(fields);
  const saving = isPhotoAlone
    ? Promise.reject(failedUpload)
    : saver.save({ ...added, type: PionTypes.BRAND, payload });
  leave();
  await saving;
  // The texts have arrived. Sent again, they would undo what was changed since.
  const photoAlone = { photo, fields: { ...fields, builtFrom: fields.values } };
  const tryAgain = () =>
    saveProduct(saver, place, photoAlone, () => {}).catch((error) => showUploadErrorAlert(error, tryAgain));
  if (failedUpload) showUploadErrorAlert(failedUpload, tryAgain);
}
