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
 * The product that a type plate tells of. It remembers its plate, which corrects that one alone.
 *
 * As long as a plate has none, what is typed lies under the id of a new one. Below it shows the product without a plate that is
 * meant by what was read and typed, and that one becomes the plate's own when the form is saved. If none is meant, a new one is
 * made. So whoever types over the brand, model or number that is shown tells of a further product: rather one too many, which
 * can be deleted, than one overwritten.
 */
export function useFolderProduct({ cardId, plateId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const inFolder = useSelector((state: RootState) => getPionsByCardId(state, cardId));
  const own = products.find((one) => plateOf(one) === plateId);
  const free = products.filter((one) => !plateOf(one) || !inFolder.some(hasId(plateOf(one))));
  /** A plate that is opened again shows the only product of its folder too, and corrects all of it but the brand. */
  const only = isScan || products.size > 1 ? undefined : free.first();
  const meantBy = (typed: Partial<ProductFields>) => {
    const texts = { ...read, ...typed };
    const isOnly = canBeOne({ ...read, brand: texts.brand }, textsOf(only));
    return findMeant(free, texts) ?? (isOnly ? only : undefined);
  };

  const [ownId] = useState(makeUID);
  /** What is being saved there when a plate is scanned is of another. */
  const isTaken = isScan && cardId && editsOf(newIn(cardId)).isUnsaved;
  const newId = cardId && !isTaken ? newIn(cardId) : ownId;
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const id = written ?? own?.get('id') ?? newId;

  const stored = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const find = (typed: Partial<ProductForm>) => {
    if (stored || !isLocalId(id)) return stored;
    // What will be read may name another.
    const saysNothing = isScan && !read.brand && !read.model && Object.keys(typed).length === 0;
    return own || saysNothing || editsOf(id).madeBy ? own : meantBy(typed);
  };
  const found = find(editsOf<ProductForm>(id).getShown());
  // One that is deleted while somebody writes in it is made anew as it was.
  const last = useRef<ImmutablePion>(undefined);
  if (found) last.current = found;
  const pion = found ?? (last.current?.get('id') === id ? last.current : undefined);
  const texts = useMemo(() => textsOf(pion), [pion]);
  const { edits, values, change } = useEdits<ProductForm>(id, texts);
  if (written && written !== edits.id) setWritten(edits.id);

  /** What was typed goes to the product that shows below it, and joins what somebody is still writing there. */
  const editsToSave = () => {
    const typed = edits.getShown();
    const below = find(typed);
    if (!below || below.get('id') === edits.id || edits.madeBy) return edits;
    const there = editsOf<ProductForm>(below.get('id'));
    there.change(typed, textsOf(below));
    edits.drop();
    setWritten(there.id);
    return there;
  };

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
    change: useLatest((fields: Partial<ProductForm>) => {
      setWritten(edits.id);
      const typed = { ...edits.getShown(), ...fields };
      if (!found || find(typed)) return change(fields);
      // A further one says what was read too. What was emptied differs from the text that stood there, and stays empty.
      const replaced = Object.entries(texts).filter(([name]) => name in fields);
      edits.change({ ...read, detected: read, ...typed }, Object.fromEntries(replaced));
    }),
    save: useLatest(() => {
      const saved = editsToSave();
      const textsNow = () => textsOf(getPionByIdFromCard(getState(), cardId, saved.id) ?? pion);
      const send = productSender({ edits: saved, stored: textsNow, place: { cardId }, plateId });
      return enterAdd(
        cardId,
        saveForm(saved, send, () => openAgain(saved.id)),
      );
    }),
  };
}
