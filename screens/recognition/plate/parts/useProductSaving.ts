import { type RefObject, useRef } from 'react';
import { enterAdd } from '@/capture/upload/adds';
import { PionTypes } from '@/core/constants/pions';
import { PionSaver } from '@/data/pions/PionSaver';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { editsOf } from '../../fields';
import type { SheetState } from './sheetState';

type Options = {
  sheet: RefObject<SheetState>;
  /** The folder of the product. Without one nothing is written. */
  cardId?: string | null;
  /** As it is stored; without an id the first save makes it. */
  product: { id?: string; values: ProductFields };
  /** From now on edits are told from these values. */
  setBuiltFrom: (values: ProductFields) => void;
  /** A photo that was chosen and could not be saved. */
  unsavedFile?: string;
};

/** Writes the fields of a type plate into the product of its folder, and makes one if there is none. */
export function useProductSaving({ sheet, cardId, product, setBuiltFrom, unsavedFile }: Options) {
  const saver = useRef<PionSaver>(undefined);
  const file = useRef(unsavedFile);
  const takeBack = useLatest(() => setBuiltFrom(product.values));

  /** Does nothing when all is saved. `photo` is the id or the address of a chosen one. Rejects like the request. */
  const save = async (photo = file.current) => {
    file.current = photo;
    const { fields } = sheet.current;
    const payload = { ...editsOf(fields), ...(photo && { file: photo }) };
    const isEmpty = !Object.values(fields.values).some(Boolean);
    if (!cardId || isEmpty || !Object.keys(payload).length) return;

    // The one that is making the product takes later edits too, until the product is known.
    if (!saver.current || (product.id && saver.current.pionId !== product.id))
      saver.current = new PionSaver(product.id);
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

  return { save, unsavedFile: () => file.current };
}
