import { type RefObject, useRef, useState } from 'react';
import { enterAdd } from '@/capture/upload/adds';
import { PionTypes } from '@/core/constants/pions';
import { PionSaver } from '@/data/pions/PionSaver';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { textsToSave } from '../../brand/productFields';
import { hasEdits } from '../../fields';
import type { SheetState } from '../sheet/sheetState';

type Options = {
  sheet: RefObject<SheetState>;
  /** The folder of the product. Without one nothing is written. */
  cardId?: string | null;
  /** As it is stored; without an id the first save makes it. */
  product: { id?: string; values: ProductFields };
  /** From now on edits are told from these values. */
  setBuiltFrom: (values: ProductFields) => void;
  /** What an earlier screen could not save: the chosen photo, and the product if it was still to be made. */
  unsaved?: { file?: string; creationId?: string };
};

/** Writes the fields of a type plate into the product of its folder, and makes one if there is none. */
export function useProductSaving({ sheet, cardId, product, setBuiltFrom, unsaved }: Options) {
  const [maker] = useState(() => new PionSaver(null, unsaved?.creationId));
  const saver = useRef(maker);
  const file = useRef(unsaved?.file);
  const takeBack = useLatest(() => setBuiltFrom(product.values));

  /** Does nothing when all is saved. `photo` is the id or the address of a chosen one. Rejects like the request. */
  const save = async (photo = file.current) => {
    file.current = photo;
    const { fields } = sheet.current;
    const isEmpty = !Object.values(fields.values).some(Boolean);
    if (!cardId || isEmpty || !(photo || hasEdits(fields))) return;

    // The one that is making the product takes later edits too, until the product is known.
    if (product.id && saver.current.pionId !== product.id) saver.current = new PionSaver(product.id);
    const payload = { ...textsToSave(saver.current, fields), ...(photo && { file: photo }) };
    setBuiltFrom(fields.values);
    // One that exists stays where it lies by now.
    const item = { ...(!product.id && { cardId }), type: PionTypes.BRAND, payload };
    try {
      await enterAdd(cardId, saver.current.save(item));
      if (file.current === photo) file.current = undefined;
    } catch (error) {
      takeBack();
      throw error;
    }
  };

  return { save, unsaved: () => ({ file: file.current, creationId: saver.current.creationId }) };
}
