/*
 * Selects the brand and model recognized for a picture and returns them on each render. An effect
 * compares them with the pair it saw last and passes on a text that has newly appeared.
 */
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { NOT_RECOGNIZED } from '@/data/pions/actionTypes';
import { getRecognizedBrand, getRecognizedModel } from '@/data/pions/selectors';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Detected } from '../sheet/sheetState';

const known = (text: string | null) => (text && text !== NOT_RECOGNIZED ? text : undefined);

/** What the server has detected on a picture. `onDetect` gets what is new. */
export function useRecognizedProduct(
  remoteKey: string | undefined,
  onDetect: (news: Detected) => void,
): Detected {
  const brand = useSelector((state: RootState) => known(getRecognizedBrand(state, remoteKey)));
  const model = useSelector((state: RootState) => known(getRecognizedModel(state, remoteKey)));
  // Starts with what the first render finds, so texts that are known by then are not told as news.
  const before = useRef<Detected>({ brand, model });
  const tell = useLatest(onDetect);

  useEffect(() => {
    const last = before.current;
    before.current = { brand, model };
    if (brand === last.brand && model === last.model) return;
    // Only a field that was empty before counts: a brand that joins the model W1 is told alone,
    // and one that changes from Asko to Bosch gives `{}`.
    tell({ ...(!last.brand && brand && { brand }), ...(!last.model && model && { model }) });
  }, [brand, model, tell]);

  return { brand, model };
}
