import { useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { PionTypes } from '@/core/constants/pions';
import { isLocalId, LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getPionByIdFromCard, getPionsByCardId } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import type { ProductFields } from '../../brand/fieldNames';
import { canBeOne, findMeant, plateOf, textsOf } from '../../brand/productFields';
import { keepProduct, type ProductForm, productSender } from '../../brand/productForm';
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
 * meant by what was read and typed, and that one becomes the plate's own when the form closes. If none is meant, a new one is
 * made. So whoever types over the brand, model or number that is shown tells of a further product: rather one too many, which
 * can be deleted, than one overwritten.
 */
export function useFolderProduct({ cardId, plateId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const inFolder = useSelector((state: RootState) => getPionsByCardId(state, cardId));
  const plates = inFolder.filter((one) => one.get('type') === PionTypes.TYPE_PLATE).map(plateOf);
  const editsIn = (one: ImmutablePion) => editsOf<ProductForm>(one.get('id'));
  const own = products.find((one) => (editsIn(one).getShown().plate?.id ?? plateOf(one)) === plateId);
  /** What is still being saved in one may name another. The server then decides. */
  const free = products.filter((one) => !plates.includes(plateOf(one)) && !editsIn(one).isUnsaved);
  /** A plate that is opened again shows the only product of its folder too, and corrects all of it but the brand. */
  const only = isScan || products.size > 1 ? undefined : free.first();
  const meantBy = (typed: Partial<ProductFields>) => {
    const texts = { ...read, ...typed };
    const isOnly = canBeOne({ ...read, brand: texts.brand }, textsOf(only));
    return findMeant(free, texts) ?? (isOnly ? only : undefined);
  };

  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const id = written ?? own?.get('id') ?? newOf(plateId);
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

  const options = {
    edits,
    stored: () => textsOf(getPionByIdFromCard(getState(), cardId, edits.id) ?? pion),
    place: { cardId },
  };
  const [keptAs] = useState(makeUID);
  const forgetKept = useRef<() => void>(undefined);
  const save = useLatest(() => {
    const below = find(edits.getShown());
    if (below && isLocalId(edits.id) && !edits.madeBy) edits.becomes(below.get('id'));
    const saved = saveForm(edits, productSender(options), () => openAgain(edits.id));
    forgetKept.current?.();
    return enterAdd(cardId, saved);
  });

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
    change: useLatest((fields: Partial<ProductForm>, detected: Detected = {}) => {
      setWritten(edits.id);
      const plate = { id: plateId, read: { ...edits.getShown().plate?.read, ...detected } };
      change({ ...fields, plate });
    }),
    save,
    /** For a form that stays open: what shows below may turn out to be another, so nothing is written in that yet. */
    keep: useLatest(() => {
      if (!found || !isLocalId(edits.id) || !edits.isOpen) return void save();
      forgetKept.current?.();
      forgetKept.current = keepProduct(options, keptAs);
    }),
  };
}
