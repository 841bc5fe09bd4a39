import { useEffect } from 'react';
import { afterInteractions } from '@/core/afterInteractions';
import { watchPresence } from '@/platform/lifecycle/presence';
import { finishNotes } from '@/screens/pion-screens/note/NoteSaving';
import { finishEdits } from '@/ui/forms/edits';

/**
 * Saves what people have typed and not saved: as a session begins, what the last one has left, and as the app goes out of
 * sight, what is in open forms. Notes are tried again whenever it returns.
 */
export function useUnfinishedTexts(isSignedIn: boolean) {
  useEffect(() => {
    if (!isSignedIn) return;
    const cancel = afterInteractions(() => {
      finishNotes();
      finishEdits();
    });
    const stop = watchPresence((isInFront) => (isInFront ? finishNotes() : finishEdits({ onlyOpen: true })));
    return () => {
      cancel();
      stop();
    };
  }, [isSignedIn]);
}
