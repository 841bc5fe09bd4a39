import { useState } from 'react';
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { editInPlace, type savePion } from './savePion';

/** `savePion` for a kind that shows that the item is being saved. A failed save only ends that. */
export function useSaving() {
  const [running, setRunning] = useState(0);
  const finish = () => setRunning((count) => count - 1);

  const save: typeof savePion = (pion, changes, activityTab) => {
    setRunning((count) => count + 1);
    const request = updatePion.fetch(editInPlace(pion, changes), activityTab, makeUID());
    outcomeOf(request, PionsActionTypes.UPDATE_PION).then(finish, finish);
  };
  return { save, isSaving: running > 0 };
}
