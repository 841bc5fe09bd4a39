import { useEffect, useRef } from 'react';
import { isWeb } from '@/core/config';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { BottomPickerHandle } from './BottomPicker';

/** The sheet is on its way out before anything else opens. */
const CLOSING_TIME = isWeb ? 0 : 100;

/**
 * For a sheet whose rows or buttons each start something. It rises when it is shown, and closes for the first that is
 * pressed: others can still be pressed while it slides out.
 */
export function useSheetMenu(visible: boolean, rise: 'scrollToPartVisible' | 'scrollToEnd') {
  const sheet = useRef<BottomPickerHandle>(null);
  const hasChosen = useRef(false);

  useEffect(() => {
    if (visible) hasChosen.current = false;
  }, [visible]);
  // A quick press may have come before the sheet has risen.
  useTimeout(() => !hasChosen.current && sheet.current?.[rise](), visible ? 0 : null);

  /** Tells whether this was the first press. */
  function close() {
    if (hasChosen.current) return false;
    hasChosen.current = true;
    sheet.current?.scrollToClose();
    return true;
  }
  /** For what opens something else. */
  function closeThen(act: () => void) {
    if (close()) setTimeout(act, CLOSING_TIME);
  }
  return { sheet, close, closeThen };
}
