import { useEffect } from 'react';
import { afterInteractions } from '@/core/afterInteractions';
import { watchPresence } from '@/platform/lifecycle/presence';
import { finishNotes } from '@/screens/pion-screens/note/NoteSaving';

/** Saves what notes have left unsaved: at the start, and whenever the app returns to the front. */
export function useUnfinishedNotes(isSignedIn: boolean) {
  useEffect(() => {
    if (!isSignedIn) return;
    const cancel = afterInteractions(finishNotes);
    const stop = watchPresence((isInFront) => isInFront && finishNotes());
    return () => {
      cancel();
      stop();
    };
  }, [isSignedIn]);
}
