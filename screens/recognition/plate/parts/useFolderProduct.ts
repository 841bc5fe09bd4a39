import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { LOCAL_ID_PREFIX } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import { canBeOne, plateOf, productOf, textsOf } from '../../brand/productFields';
import { type ProductForm, productSender } from '../../brand/productForm';
import type { Detected } from '../sheet/sheetState';

/** For the product that is still to be made, so that a plate which is opened again finds what is being saved. */
const newOf = (plateId: string) => `${LOCAL_ID_PREFIX}product-${plateId}`;

type Options = {
  /** The folder in which the plate lies by now. */
  cardId?: string;
  /** By which the plate and its product know each other. */
  plateId: string;
  /** What the server has read on the plate. */
  read: Detected;
  /** Whether it has read it, and perhaps found nothing. */
  isRead: boolean;
  /** It was photographed just now. */
  isScan: boolean;
  /** Of what could not be saved when the plate was last open. */
  editsId?: string | null;
  /** Shows what could not be saved. */
  openAgain: (editsId: string) => void;
};

/**
 * The fields of a type plate's product (`productOf`), and what is typed in them. Somebody may type before it has been read. So
 * that lies under the id of a new product, and goes to the one that shows below it when it is saved.
 */
export function useFolderProduct({ cardId, plateId, read, isRead, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const newId = newOf(plateId);
  const { isUnsaved, madeBy, getShown } = editsOf<ProductForm>(newId);
  const isNew = isScan || isUnsaved;
  const isGuess = !read.brand && !read.model && products.size > 1;
  const free = products.filter((one) =>
    // What is still being saved in one may name another. The server then decides.
    isGuess ? plateOf(one) === plateId : !isNew || !editsOf(one.get('id')).isUnsaved,
  );
  const typed = getShown();
  const names = { brand: read.brand ?? typed.brand, model: read.model ?? typed.model };
  /** Whoever types after a scan that is still to be read may tell of another product by any text. */
  const [isEarly, setEarly] = useState(false);
  const named = read.model || !isScan || (isRead && !isEarly) ? names : { ...typed, ...names };
  const meant = productOf(plateId, named, free);

  const meantId = meant?.get('id') ?? newId;
  // What is still to be read may tell of another product than this.
  const isUndecided = !isRead && plateOf(meant) !== plateId && !editsOf(meantId).isUnsaved;
  const id = written ?? (isNew || isUndecided ? newId : meantId);
  const stored = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const found = stored ?? (id === newId && !madeBy ? meant : undefined);
  // One that is deleted while somebody writes in it is made anew as it was.
  const last = useRef<ImmutablePion>(undefined);
  if (found) last.current = found;
  const pion = found ?? (last.current?.get('id') === id ? last.current : undefined);
  const texts = textsOf(pion);
  const { edits, values, change } = useEdits<ProductForm>(id, texts);
  if (written && written !== edits.id) setWritten(edits.id);

  return {
    edits,
    isStored: Boolean(pion),
    isOwn: Boolean(edits.madeBy) || plateOf(pion) === plateId,
    hasPhoto: Boolean(values.photo || pion?.get('productPhoto')),
    /** What was read tells of another product than this, and is nothing for it. */
    isOther: !canBeOne(read, texts),
    values,
    /** The same after a change that has not been drawn yet. */
    latestValues: useLatest((): ProductForm => ({ ...texts, ...edits.getShown() })),
    /** `detected` are those of the texts that nobody has typed. */
    change: (fields: Partial<ProductForm>, detected: Detected = {}) => {
      setWritten(edits.id);
      if (!isRead) setEarly(true);
      const plate = { id: plateId, read: { ...edits.getShown().plate?.read, ...detected } };
      change({ ...fields, plate });
    },
    save: () => {
      if (pion && edits.id === newId && !edits.madeBy) edits.becomes(pion.get('id'));
      const stored = () => {
        const product = getPionByIdFromCard(getState(), cardId, edits.id) ?? pion;
        return { ...textsOf(product), plate: plateOf(product) };
      };
      const send = productSender({ edits, stored, place: { cardId } });
      return enterAdd(
        cardId,
        saveForm(edits, send, () => openAgain(edits.id)),
      );
    },
  };
}
