import { useEffect, useId } from 'react';
import { askBeforeClosing } from '@/platform/lifecycle/closing';

/** Has a browser ask before its page closes, for as long as something here `isUnsaved`. */
export function useAskBeforeClosing(isUnsaved: boolean) {
  const reason = useId();
  useEffect(() => {
    askBeforeClosing(isUnsaved, reason);
    return () => askBeforeClosing(false, reason);
  }, [isUnsaved, reason]);
}
