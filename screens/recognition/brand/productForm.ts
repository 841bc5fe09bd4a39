import { keepPicture, sendPicture } from '@/capture/upload/sendPicture';
import type { CapturedImage } from '@/capture/upload/types';
import { PionTypes } from '@/core/constants/pions';
import { endUpload, isUpload, pictureOf, picturesFor } from '@/core/request/keptUploads';
import { itemSender, sentId } from '@/pions/frame/itemEdits';
import type { Change, Edits } from '@/ui/forms/edits';
import type { ProductPhotoRecord } from './fetchBMPhotos';
import { PRODUCT_FIELDS, type ProductFieldName, type ProductFields } from './fieldNames';
import { uploadOwnPhoto } from './uploadOwnPhoto';

/** Still to be uploaded. It may become the cover of a folder too. */
export type OwnPhoto = { own: CapturedImage; coverOf?: string | null; found?: undefined };
export type PhotoChoice = OwnPhoto | { found: ProductPhotoRecord; own?: undefined };

/** What is edited of a product, on its own screen or on that of a type plate. */
export type ProductForm = ProductFields & {
  photo?: PhotoChoice;
  /**
   * The type plate that tells of it. What was only read there never replaces what the product says by the time it is saved. If
   * the folder has that product by then, the server writes in that.
   */
  plate?: { id: string; read: Partial<ProductFields> };
};

/** Those that were sent once. Another try takes the place of no photo that was chosen since. */
const tried = new WeakSet<Change<ProductForm>>();

type Options = {
  edits: Edits<ProductForm>;
  /** The texts of the product as it is stored by then, and the type plate that it remembers. */
  stored: () => ProductFields & { plate?: string };
  /** Where a new one belongs. */
  place: { cardId?: string | null; homeId?: string | null };
};

/**
 * Saves what was edited of a product: its texts at once, since the app may be about to end, and its own photo once that is
 * stored. One that does not reach the server is offered again.
 */
export function productSender({ edits, stored, place: { cardId, homeId } }: Options) {
  const wholeWith = (photoTaken?: object) => {
    const shown = edits.getShown();
    const all = { ...stored(), ...shown };
    // Null tells that somebody has emptied it.
    const names = PRODUCT_FIELDS.filter((name) => all[name] || name in shown);
    const texts = Object.fromEntries(names.map((name) => [name, all[name] || null]));
    const payload = { ...texts, ...photoTaken, ...(shown.plate && { plate: shown.plate.id }) };
    return { type: PionTypes.BRAND, cardId, home: homeId, payload };
  };

  const send = async (change: Change<ProductForm>): Promise<void> => {
    const { photo, plate, ...texts } = change.values;
    const creationId = pictureOf(change.key);
    const product = () => sentId(edits) ?? change.key;
    /** Its key stands for the id of the photo. */
    const ownPhoto = (image: CapturedImage) => ({
      image,
      creationId,
      edit: { id: product(), payload: { file: creationId }, replaces: {} },
      item: wholeWith({ file: creationId }),
    });
    if (photo && !tried.has(change)) {
      tried.add(change);
      const earlier = picturesFor(product());
      if (photo.own) keepPicture(ownPhoto(photo.own)); // the app may end before the texts are saved
      earlier.forEach(endUpload);
    }
    /** Until it is given up, or another is chosen. */
    const isWanted = () => isUpload(creationId);
    if (photo?.own && isWanted()) uploadOwnPhoto(photo).catch(() => {}); // told of below

    const known = stored();
    const isOutdated = (name: ProductFieldName) => known[name] && texts[name] === plate?.read[name];
    const names = PRODUCT_FIELDS.filter((name) => name in texts && !isOutdated(name));
    const found = photo?.found?.url;
    const photoTaken = found ? { file: found } : undefined;
    const sendTexts = itemSender<ProductForm>({
      edits,
      // Null takes away what the server has.
      payloadOf: (values) => ({
        ...Object.fromEntries(names.map((name) => [name, values[name] || null])),
        ...(values.photo && photoTaken),
        ...(values.plate && !known.plate && { plate: values.plate.id }),
      }),
      whole: () => wholeWith(photoTaken),
    });
    if (names.length || found || (plate && !known.plate) || !sentId(edits)) await sendTexts(change);
    if (photo?.own && isWanted())
      await sendPicture(
        ownPhoto(photo.own),
        async () => ({ id: await uploadOwnPhoto(photo) }),
        (id) => edits.becomes(id),
      );
  };
  return send;
}
