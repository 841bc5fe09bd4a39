import { useEffect } from 'react';
import { watchAttention } from '@/platform/lifecycle/presence';
import { useLatest } from './useLatest';
import { useOnHidden } from './useOnHidden';

/** For a field that is typed in: `useOnHidden`, and also when the person turns to another window beside this one. */
export function useOnLookingAway(save: () => unknown, isEnabled = true) {
  useOnHidden(save, isEnabled);
  const latest = useLatest(save);
  useEffect(
    () => (isEnabled ? watchAttention((isHere) => isHere || latest()) : undefined),
    [isEnabled, latest],
  );
}
