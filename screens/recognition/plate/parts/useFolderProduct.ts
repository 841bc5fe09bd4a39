import { useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { isLocalId, LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { type Edits, editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { canBeOne, findMeant, textsOf } from '../../brand/productFields';
import { type ProductForm, productSender } from '../../brand/productForm';
import type { Detected } from '../sheet/sheetState';

/** For the product that a folder does not have yet, so that a plate which is opened again finds what is being saved. */
const newIn = (cardId: string) => LOCAL_ID_PREFIX + cardId;

/** What tells of which product it was typed. What was written over a text of the one that is shown does not. */
const typedIn = ({ typed, getShown }: Edits<ProductForm>): Partial<ProductFields> =>
  Object.fromEntries(
    Object.entries(getShown()).filter(([name]) => !typed.replaces[name as keyof ProductForm]),
  );

type Options = {
  /** The folder in which the plate lies by now. */
  cardId?: string;
  /** What the server has read on the plate. */
  read: Detected;
  /** Only then it may tell of a further product. Of one that is opened again the person may have corrected what was read. */
  isScan: boolean;
  /** Of what could not be saved when the plate was last open. */
  editsId?: string | null;
  /** Shows what could not be saved. */
  openAgain: (editsId: string) => void;
};

/**
 * The product that a type plate tells of: the one of its folder that is meant by what was read and typed. If there is none,
 * it is a new one, which is made when something is written in it.
 *
 * What is typed may come before anybody can say which product that is. Then it lies under the id of a new one, over the
 * product that is meant so far, and goes to that one when it is saved.
 */
export function useFolderProduct({ cardId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const meantBy = (typed: Partial<ProductFields>) =>
    findMeant(products, { ...read, ...typed }) ?? (isScan ? undefined : findMeant(products, typed));
  const isUnread = isScan && !read.brand && !read.model;

  const [ownId] = useState(makeUID);
  /** What is being saved there when a plate is scanned is of another. */
  const isTaken = isScan && cardId && editsOf(newIn(cardId)).isUnsaved;
  const newId = cardId && !isTaken ? newIn(cardId) : ownId;
  const idAtFirst = () => {
    const meant = meantBy({})?.get('id');
    if (!meant || editsOf(newId).isUnsaved) return newId;
    // What will be read may name another. Only a product that somebody is writing in keeps all in one place.
    return isUnread && !editsOf(meant).isUnsaved ? newId : meant;
  };
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const id = written ?? idAtFirst();

  const own = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const typed = typedIn(editsOf(id));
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
  const send = productSender({ edits, stored: textsNow, place: { cardId }, isOfPlate: true });

  const save = useLatest(() => {
    if (found && isLocalId(edits.id)) edits.becomes(found.get('id'));
    return enterAdd(cardId, saveForm(edits, send, showAgain));
  });

  return {
    edits,
    isStored: Boolean(pion),
    hasPhoto: Boolean(pion?.get('productPhoto')),
    /** What was read tells of another product than this, and is nothing for it. */
    isOther: !canBeOne(read, stored),
    values,
    /** The same after a change that has not been drawn yet. */
    latestValues: useLatest((): ProductForm => ({ ...stored, ...edits.getShown() })),
    change: useLatest((fields: Partial<ProductForm>) => {
      setWritten(edits.id);
      change(fields);
    }),
    save,
  };
}
