import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { recognizeTypePlate } from '@/data/pions/actions';
import { getRecognizedImage } from '@/data/pions/selectors';
import type { DetectedWord } from '@/data/records';

/** The words on a page. Each key is asked for once, as soon as the picture has one. */
export function useDetectedWords(remoteKey: string | undefined): readonly DetectedWord[] {
  const words = useSelector((state: RootState) => getRecognizedImage(state, remoteKey)?.get('detectedWords'));
  const areKnown = Boolean(words);
  // biome-ignore lint/correctness/useExhaustiveDependencies: words that come later are no reason to ask
  useEffect(() => {
    if (remoteKey && !areKnown) dispatch(recognizeTypePlate.fetch({ remoteKey }));
  }, [remoteKey]);
  return toPlain(words) ?? EMPTY_ARRAY;
}
