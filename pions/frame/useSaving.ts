import { useState } from 'react';
import { changePion } from '@/data/pions/changePion';
import { editInPlace, type savePion } from './savePion';

/** `savePion` for a kind that shows that the item is being saved. A failed save only ends that. */
export function useSaving() {
  const [running, setRunning] = useState(0);
  const finish = () => setRunning((count) => count - 1);

  const save: typeof savePion = (pion, changes, activityTab) => {
    setRunning((count) => count + 1);
    changePion(editInPlace(pion, changes), activityTab).then(finish, finish);
  };
  return { save, isSaving: running > 0 };
}
