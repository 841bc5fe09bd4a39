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
import { useFinishing } from '@/ui/forms/useFinishing';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { canBeOne, saysSame, textsOf } from '../../brand/productFields';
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
 * The product that a type plate describes: the first of its folder that says nothing else than what was read, and typed before
 * that one was known. If there is none, it is a product of its own, which is made when something is written in it.
 */
export function useFolderProduct({ cardId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const saying = (texts: Partial<ProductFields>) => {
    const possible = products.filter((one) => canBeOne(texts, textsOf(one)));
    return possible.find((one) => saysSame(texts, textsOf(one))) ?? possible.first();
  };
  const productFor = (typed: Partial<ProductFields>) =>
    saying({ ...read, ...typed }) ?? (isScan ? undefined : saying(typed));

  const [unplaced] = useState(makeUID);
  /** What is being saved there when a plate is scanned is of another. */
  const isFree = cardId && !(isScan && editsOf(newIn(cardId)).isUnsaved);
  const unmade = isFree ? newIn(cardId) : unplaced;
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const meant = productFor({})?.get('id');
  /** What is typed before a scanned plate has been read goes along to the product that it then names. */
  const isUnread = isScan && !read.brand && !read.model;
  const isMeant = meant && !editsOf(unmade).isUnsaved && (!isUnread || editsOf(meant).isUnsaved);
  const id = written ?? (isMeant ? meant : unmade);

  const own = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const typed = typedIn(editsOf(id));
  /** Nobody knows yet what a scanned plate is about of which nothing was read or typed. */
  const isNamed = !isUnread || Object.keys(typed).length > 0;
  const found = own ?? (isLocalId(id) && isNamed ? productFor(typed) : undefined);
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
  useFinishing(edits, save);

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
