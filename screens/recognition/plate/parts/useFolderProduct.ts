import { useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { isLocalId, LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getFirstBrandPionByCardId, getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutablePion } from '@/data/records';
import { editsOf } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useLatest } from '@/ui/hooks/useLatest';
import { textsOf } from '../../brand/productFields';
import { type ProductForm, productSender } from '../../brand/productForm';

/** For the product that a folder does not have yet, so that a plate which is opened again finds what is being saved. */
const newIn = (cardId: string) => LOCAL_ID_PREFIX + cardId;

/** Whether what was typed before this product was known can be meant for it. Other info is added to what it has. */
function suits({ detected, ...typed }: Partial<ProductForm>, product: ImmutablePion) {
  const texts = textsOf(product);
  return (['brand', 'model', 'serial'] as const).every(
    (name) => !typed[name] || !texts[name] || [texts[name], detected?.[name]].includes(typed[name]),
  );
}

type Options = {
  /** The folder in which the plate lies by now. */
  cardId?: string;
  /** Of what could not be saved when the plate was last open. */
  editsId?: string | null;
  /** Shows what could not be saved. */
  openAgain: (editsId: string) => void;
};

/**
 * The product that a type plate describes: the first of its folder, which is made when something is written in it. What was
 * typed before that one was known goes to it too, unless it says something else. Then it is a product of its own.
 */
export function useFolderProduct({ cardId, editsId, openAgain }: Options) {
  const first = useSelector((state: RootState) => getFirstBrandPionByCardId(state, cardId));
  const [unplaced] = useState(makeUID);
  const unmade = cardId ? newIn(cardId) : unplaced;
  /** Whoever has written in a product stays with it. */
  const [written, setWritten] = useState(editsId);
  const id = written ?? (first && !editsOf(unmade).isUnsaved ? first.get('id') : unmade);

  const own = useSelector((state: RootState) => getPionByIdFromCard(state, cardId, id));
  const isFirst = first && isLocalId(id) && suits(editsOf<ProductForm>(id).getShown(), first);
  const found = isFirst ? first : own;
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
