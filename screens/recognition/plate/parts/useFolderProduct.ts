import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { isLocalId, LOCAL_ID_PREFIX } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getBrandPionsByCardId, getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { type Edits, editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import { canBeOne, findMeant, plateOf, textsOf } from '../../brand/productFields';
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
 * As long as a plate has none, what is typed lies under the id of a new one. Below it shows the product without a plate that it
 * completes, and becomes that one when it is saved. If there is none, a new one is made: rather one too many, which can be
 * deleted, than one overwritten.
 */
export function useFolderProduct({ cardId, plateId, read, isScan, editsId, openAgain }: Options) {
  const products = useSelector((state: RootState) => getBrandPionsByCardId(state, cardId));
  const editsIn = (one: ImmutablePion) => editsOf<ProductForm>(one.get('id'));
  const own = products.find((one) => (editsIn(one).getShown().plate?.id ?? plateOf(one)) === plateId);
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  /** What others add or take away while somebody writes does not change where that goes. */
  const atFirst = useRef(products);
  if (!written || atFirst.current.size === 0) atFirst.current = products;
  /** What is still being saved in one may name another. The server then decides. */
  const free = atFirst.current.filter((one) => !plateOf(one) && !editsIn(one).isUnsaved);
  /** A plate that is opened again shows the only product of its folder too, and corrects it. */
  const only = isScan || atFirst.current.size > 1 ? undefined : free.first();

  const id = written ?? own?.get('id') ?? newOf(plateId);
  const stored = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const find = ({ getShown, typed, madeBy }: Edits<ProductForm>) => {
    if (stored || !isLocalId(id)) return stored;
    // What will be read may name another.
    const saysNothing = isScan && !read.brand && !read.model && Object.keys(getShown()).length === 0;
    if (own || saysNothing || madeBy) return own;
    // Whoever types over the brand that shows corrects that product. Over its model too, and it is another.
    const { brand, model } = typed.replaces;
    const texts = { ...read, ...getShown(), ...(brand && !model && { brand }) };
    const onlyFits = canBeOne({ ...read, brand: texts.brand }, textsOf(only));
    return findMeant(free, texts) ?? (onlyFits ? only : undefined);
  };
  const found = find(editsOf(id));
  // One that is deleted while somebody writes in it is made anew as it was.
  const last = useRef<ImmutablePion>(undefined);
  if (found) last.current = found;
  const pion = found ?? (last.current?.get('id') === id ? last.current : undefined);
  const texts = textsOf(pion);
  const { edits, values, change } = useEdits<ProductForm>(id, texts);
  if (written && written !== edits.id) setWritten(edits.id);

  return {
    edits,
    /** One that was made by hand has the brand and model that were read. */
    hasSameHandMade: products.some((one) => !plateOf(one) && canBeOne(textsOf(one), read)),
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
      const plate = { id: plateId, read: { ...edits.getShown().plate?.read, ...detected } };
      change({ ...fields, plate });
    },
    save: () => {
      // What was typed goes to the product that shows below it.
      const below = find(edits);
      if (below && isLocalId(edits.id) && !edits.madeBy) edits.becomes(below.get('id'));
      const send = productSender({
        edits,
        stored: () => textsOf(getPionByIdFromCard(getState(), cardId, edits.id) ?? pion),
        place: { cardId },
      });
      return enterAdd(
        cardId,
        saveForm(edits, send, () => openAgain(edits.id)),
      );
    },
  };
}
