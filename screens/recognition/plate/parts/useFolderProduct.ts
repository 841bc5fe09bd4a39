import { useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { isLocalId, LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getPionByIdFromCard, getPionsByCardId } from '@/data/cards/pionSelectors';
import { hasId } from '@/data/entries';
import type { ImmutablePion } from '@/data/records';
import { editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { canBeOne, findMeant, plateOf, textsOf } from '../../brand/productFields';
import { type ProductForm, productSender } from '../../brand/productForm';
import type { Detected } from '../sheet/sheetState';

/** For the product that a folder does not have yet, so that a plate which is opened again finds what is being saved. */
const newIn = (cardId: string) => LOCAL_ID_PREFIX + cardId;

type Options = {
  /** The folder in which the plate lies by now. */
  cardId?: string;
  /** Until it is made, the key by which that is done. */
  plateId: string;
  /** What the server has read on the plate. */
  read: Detected;
  /** It was photographed just now. */
  isScan: boolean;
  /** Of what could not be saved when the plate was last open. */
  editsId?: string | null;
  /** Shows what could not be saved. */
  openAgain: (editsId: string) => void;
};

/**
 * The product that a type plate tells of: the one that was made from it, else the one of its folder that is meant by what was
 * read and typed. If there is none, it is a new one, which is made when something is written in it.
 *
 * A plate corrects its own product alone. To another it only adds, and whoever types over the brand, model or number of that
 * tells of a further one: rather one too many, which can be deleted, than one overwritten.
 *
 * What is typed may come before anybody can say which product that is. Then it lies under the id of a new one, over the
 * product that is meant so far, and goes to that one when it is saved.
 */
export function useFolderProduct({ cardId, plateId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const made = products.find((one) => plateOf(one) === plateId);
  const [first, second] = products;
  const inFolder = useSelector((state: RootState) => getPionsByCardId(state, cardId));
  const isOfAnother = (one: ImmutablePion) => plateOf(one) !== plateId && inFolder.some(hasId(plateOf(one)));
  /** A plate that is opened again shows and corrects the folder's only product too, unless that is of another plate. */
  const only = isScan || !first || second || isOfAnother(first) ? undefined : first;
  const meantBy = (typed: Partial<ProductFields>) => {
    const texts = { ...read, ...typed };
    return (
      made ?? findMeant(products, texts, isOfAnother) ?? (canBeOne(texts, textsOf(only)) ? only : undefined)
    );
  };
  const isUnread = isScan && !read.brand && !read.model;

  const [ownId] = useState(makeUID);
  /** What is being saved there when a plate is scanned is of another. */
  const isTaken = isScan && cardId && editsOf(newIn(cardId)).isUnsaved;
  const newId = cardId && !isTaken ? newIn(cardId) : ownId;
  const idAtFirst = () => {
    const meant = meantBy({})?.get('id');
    if (!meant || (!made && editsOf(newId).isUnsaved)) return newId;
    // What will be read may name another. Only a product that somebody is writing in keeps all in one place.
    return isUnread && !editsOf(meant).isUnsaved ? newId : meant;
  };
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const id = written ?? idAtFirst();

  const own = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const typed = editsOf<ProductForm>(id).getShown();
  const saysNothing = isUnread && Object.keys(typed).length === 0;
  const found = own ?? (isLocalId(id) && !saysNothing ? meantBy(typed) : undefined);
  // One that is deleted while somebody writes in it is made anew as it was.
  const last = useRef<ImmutablePion>(undefined);
  if (found) last.current = found;
  const pion = found ?? (last.current?.get('id') === id ? last.current : undefined);
  const stored = useMemo(() => textsOf(pion), [pion]);
  const { edits, values, change } = useEdits<ProductForm>(id, stored);
  if (written && written !== edits.id) setWritten(edits.id);

  const showAgain = () => openAgain(edits.id);
  const textsNow = () => textsOf(getPionByIdFromCard(getState(), cardId, edits.id) ?? pion);
  const send = productSender({ edits, stored: textsNow, place: { cardId }, plateId });

  /** The product as it was when it was first shown here: what this form has written in it since is no other's. */
  const foundAs = useRef({ id: pion?.get('id'), texts: stored });
  if (foundAs.current.id !== pion?.get('id')) foundAs.current = { id: pion?.get('id'), texts: stored };

  const isMade = Boolean(edits.madeBy) || plateOf(pion) === plateId;
  /** All that was typed here, also what has been saved since. */
  const told = useRef<Partial<ProductForm>>({});
  const tellOfAnother = (fields: Partial<ProductForm>) => {
    const another = isLocalId(edits.id) ? edits : editsOf<ProductForm>(makeUID());
    if (another !== edits) edits.cancel();
    // One that was emptied differs from the text that stood there, and stays empty.
    const replaced = Object.entries(stored).filter(([name]) => name in fields);
    another.change({ ...read, detected: read, ...told.current }, Object.fromEntries(replaced));
    setWritten(another.id);
  };

  return {
    edits,
    isStored: Boolean(pion),
    /** The folder has products, and none is known to be of this plate, which is opened again. */
    isFurther: !isScan && !pion && products.size > 0,
    isMade,
    hasPhoto: Boolean(pion?.get('productPhoto')),
    /** What was read tells of another product than this, and is nothing for it. */
    isOther: !canBeOne(read, stored),
    values,
    /** The same after a change that has not been drawn yet. */
    latestValues: useLatest((): ProductForm => ({ ...stored, ...edits.getShown() })),
    change: useLatest(({ photo, ...fields }: Partial<ProductForm>) => {
      told.current = { ...told.current, ...fields };
      // The number of the only one may have been mistyped. Another brand is another thing.
      const marks = pion === only ? { brand: fields.brand } : fields;
      if (!isMade && !canBeOne(marks, foundAs.current.texts)) return tellOfAnother(fields);
      setWritten(edits.id);
      change(photo ? { ...fields, photo } : fields);
    }),
    save: useLatest(() => {
      if (found && isLocalId(edits.id)) edits.becomes(found.get('id'));
      return enterAdd(cardId, saveForm(edits, send, showAgain));
    }),
  };
}
