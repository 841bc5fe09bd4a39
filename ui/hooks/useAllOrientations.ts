import { useEffect } from 'react';
import { lockToPortrait, unlockAllOrientations } from '@/platform/system/orientation';

let users = 0;

/** Lets the app turn with the phone. It is upright again once the last component that asked for this has gone. */
export function useAllOrientations(enabled = true) {
  useEffect(() => {
    if (!enabled) return;
    if (users++ === 0) unlockAllOrientations();
    return () => {
      if (--users === 0) lockToPortrait();
    };
  }, [enabled]);
}
