import { useEffect } from 'react';
import { watchOtherWindows } from '@/platform/lifecycle/presence';
import { useLatest } from './useLatest';
import { useOnHidden } from './useOnHidden';

/** For a field that is typed in: `useOnHidden`, and also when the person turns to another window beside this one. */
export function useOnLookingAway(save: () => unknown, isEnabled = true) {
  useOnHidden(save, isEnabled);
  const latest = useLatest(save);
  useEffect(() => (isEnabled ? watchOtherWindows(latest) : undefined), [isEnabled, latest]);
}
