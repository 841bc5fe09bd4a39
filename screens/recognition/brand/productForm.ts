import type { CapturedImage } from '@/capture/upload/types';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { itemSender } from '@/pions/frame/itemEdits';
import type { Change, Edits } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import type { ProductPhotoRecord } from './fetchBMPhotos';
import type { ProductFieldName, ProductFields } from './fieldNames';
import { PRODUCT_FIELDS } from './productFields';
import { uploadOwnPhoto } from './uploadOwnPhoto';

/** Still to be uploaded. It may become the cover of a folder too. */
export type OwnPhoto = { own: CapturedImage; coverOf?: string | null; found?: undefined };
export type PhotoChoice = OwnPhoto | { found: ProductPhotoRecord; own?: undefined };

/** What is edited of a product, on its own screen or on that of a type plate. */
export type ProductForm = ProductFields & {
  photo?: PhotoChoice;
  /** Texts that were only read on a plate. They never replace what the product says by the time they are saved. */
  detected?: Partial<ProductFields>;
};

type Options = {
  edits: Edits<ProductForm>;
  /** The texts of the product as it is stored by then. */
  stored: () => ProductFields;
  /** Where a new one belongs. */
  place: { cardId?: string | null; homeId?: string | null };
  /** Shows what could not be saved. */
  openAgain: () => void;
};

/** Saves what was edited of a product. When its own photo does not reach the server, the texts do, and it is offered again. */
export function productSender({ edits, stored, place: { cardId, homeId }, openAgain }: Options) {
  const send = async (change: Change<ProductForm>): Promise<void> => {
    const { photo, detected, ...texts } = change.values;
    const failures: unknown[] = [];
    // Only a photo is waited for: a closing page loses what does not leave at once.
    const file = photo?.own
      ? await uploadOwnPhoto(photo).catch((error) => void failures.push(error))
      : photo?.found?.url;

    const known = stored();
    const isOutdated = (name: ProductFieldName) => known[name] && texts[name] === detected?.[name];
    const names = PRODUCT_FIELDS.filter((name) => name in texts && !isOutdated(name));
    if (!file && !names.length) {
      if (failures.length) throw failures[0];
      return;
    }

    const photoTaken = file && { file };
    // Null takes away what the server has.
    const payloadOf = (values: Partial<ProductForm>) => ({
      ...Object.fromEntries(names.map((name) => [name, values[name] || null])),
      ...(values.photo && photoTaken),
    });
    const whole = () => {
      const all = { ...known, ...edits.getShown() };
      const filled = PRODUCT_FIELDS.filter((name) => all[name]).map((name) => [name, all[name]]);
      const payload = { ...Object.fromEntries(filled), ...photoTaken };
      return { type: PionTypes.BRAND, cardId, home: homeId, payload };
    };
    await itemSender({ edits, payloadOf, whole })(change);

    const tryAgain = () => {
      edits.change({ photo }, {});
      void saveForm(edits, send, openAgain);
    };
    if (failures.length) showUploadErrorAlert(failures[0], tryAgain);
  };
  return send;
}
