import { useEffect } from 'react';
import { finishUploads } from '@/capture/finishUploads';
import { afterInteractions } from '@/core/afterInteractions';
import { LINE } from '@/core/request/line';
import { beginSession } from '@/core/request/outbox';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { watchActions } from '@/core/store/actionLog';
import { finishNotes } from '@/pions/kinds/note/NoteSaving';
import { watchPresence } from '@/platform/lifecycle/presence';
import { sendOlderNotes } from '@/screens/pion-screens/note/olderNotes';
import { finishEdits } from '@/ui/forms/edits';

/**
 * Saves what people have typed and not saved: as a session begins, what the last one or an app that was ended has left, and
 * as it ends or the app goes out of sight, what is in open forms. Notes are tried again whenever it returns. When the line to the server
 * is back they are too, and what a window that was closed meanwhile has left is sent.
 */
export function useUnfinishedTexts(isSignedIn: boolean) {
  useEffect(() => {
    if (!isSignedIn) return;
    const cancel = afterInteractions(() => {
      sendOlderNotes();
      finishNotes();
      finishEdits();
      void beginSession().catch(() => {});
      void finishUploads();
    });
    const stops = [
      beforeSessionEnds(() => finishEdits({ onlyOpen: true })),
      watchPresence((isInFront) => (isInFront ? finishNotes() : finishEdits({ onlyOpen: true }))),
      watchActions(({ type }) => {
        if (type !== LINE.IS_BACK) return;
        finishNotes();
        void beginSession().catch(() => {});
        void finishUploads();
      }),
    ];
    return () => {
      cancel();
      for (const stop of stops) stop();
    };
  }, [isSignedIn]);
}
