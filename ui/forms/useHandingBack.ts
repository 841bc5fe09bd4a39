import { useRef } from 'react';
import { useAskBeforeClosing } from '@/ui/hooks/useAskBeforeClosing';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { finishEdits } from './edits';

/**
 * For what is chosen over a screen, and handed back to it only at the end. `handBack` is its "Done", which closes it. It
 * is called also when the app goes out of sight, where it may be ended without a word.
 */
export function useHandingBack(handBack: () => unknown, isChanged: boolean) {
  const isHandedBack = useRef(false);
  useOnHidden(() => {
    // A page that closes tells so twice, before the next drawing.
    if (isHandedBack.current) return;
    isHandedBack.current = true;
    handBack();
    // A form below has saved itself already, and without it.
    finishEdits({ onlyOpen: true });
  }, isChanged);
  useAskBeforeClosing(isChanged);
}
