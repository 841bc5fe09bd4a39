import { keepPicture, sendPicture } from '@/capture/upload/sendPicture';
import type { CapturedImage } from '@/capture/upload/types';
import { PionTypes } from '@/core/constants/pions';
import { endUpload, isUpload, pictureOf, picturesFor } from '@/core/request/keptUploads';
import { addToOutbox, callOf } from '@/core/request/outbox';
import { CreatePion } from '@/data/pions/documents';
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
  /** The texts of the product as it is stored by then. */
  stored: () => ProductFields;
  /** Where a new one belongs. */
  place: { cardId?: string | null; homeId?: string | null };
};

/** The product as its form shows it, to be made. Null says that somebody has emptied a text. */
function wholeOf({ edits, stored, place: { cardId, homeId } }: Options, photoTaken?: object) {
  const shown = edits.getShown();
  const all = { ...stored(), ...shown };
  const texts = PRODUCT_FIELDS.filter((name) => all[name] || name in shown).map((name) => [
    name,
    all[name] || null,
  ]);
  const { id: plate, read: detected } = shown.plate ?? {};
  const payload = { ...Object.fromEntries(texts), ...photoTaken, ...(plate && { plate }) };
  return { type: PionTypes.BRAND, cardId, home: homeId, payload, ...(plate && { detected }) };
}

/** The key of the photo stands for its id. */
const ownPhoto = (image: CapturedImage, creationId: string, id: string, options: Options) => ({
  image,
  creationId,
  edit: { id, payload: { file: creationId }, replaces: {} },
  item: wholeOf(options, { file: creationId }),
});

const addressOf = (photo?: PhotoChoice) => (photo?.found?.url ? { file: photo.found.url } : undefined);

/** Has the next start save it under this key, should the app end before its form does. Gives what takes that back. */
export function keepProduct(options: Options, key: string) {
  const { photo } = options.edits.getShown();
  if (photo?.own) keepPicture(ownPhoto(photo.own, pictureOf(key), key, options));
  const whole = wholeOf(options, addressOf(photo));
  const forget = addToOutbox({ ...callOf(CreatePion, whole), idempotencyKey: key });
  return () => {
    forget();
    endUpload(pictureOf(key));
  };
}

/**
 * Saves what was edited of a product: its texts at once, since the app may be about to end, and its own photo once that is
 * stored. One that does not reach the server is offered again.
 */
export function productSender(options: Options) {
  const { edits, stored } = options;
  return async (change: Change<ProductForm>): Promise<void> => {
    const { photo, plate, ...texts } = change.values;
    const creationId = pictureOf(change.key);
    const product = () => sentId(edits) ?? change.key;
    if (photo && !tried.has(change)) {
      tried.add(change);
      const earlier = picturesFor(product());
      if (photo.own) keepPicture(ownPhoto(photo.own, creationId, product(), options)); // the app may end before the texts are saved
      earlier.forEach(endUpload);
    }
    /** Until it is given up, or another is chosen. */
    const isWanted = () => isUpload(creationId);
    if (photo?.own && isWanted()) uploadOwnPhoto(photo).catch(() => {}); // told of below

    const known = stored();
    const isOutdated = (name: ProductFieldName) => known[name] && texts[name] === plate?.read[name];
    const names = PRODUCT_FIELDS.filter((name) => name in texts && !isOutdated(name));
    const photoTaken = addressOf(photo);
    const sendTexts = itemSender<ProductForm>({
      edits,
      // Null takes away what the server has.
      payloadOf: (values) => ({
        ...Object.fromEntries(names.map((name) => [name, values[name] || null])),
        ...(values.photo && photoTaken),
        ...(values.plate && { plate: values.plate.id }),
      }),
      whole: () => wholeOf(options, photoTaken),
    });
    if (names.length || photoTaken || !sentId(edits)) await sendTexts(change);
    if (photo?.own && isWanted())
      await sendPicture(
        ownPhoto(photo.own, creationId, product(), options),
        async () => ({ id: await uploadOwnPhoto(photo) }),
        (id) => edits.becomes(id),
      );
  };
}
