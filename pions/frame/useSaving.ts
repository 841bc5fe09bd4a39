import { useState } from 'react';
import { savePion } from './savePion';

/** `savePion` for a kind that shows that the item is being saved. */
export function useSaving() {
  const [running, setRunning] = useState(0);

  const save: typeof savePion = async (...edit) => {
    setRunning((count) => count + 1);
    const outcome = await savePion(...edit);
    setRunning((count) => count - 1);
    return outcome;
  };
  return { save, isSaving: running > 0 };
}
