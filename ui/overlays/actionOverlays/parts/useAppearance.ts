import { useState } from 'react';
import { useFade } from '@/ui/hooks/animatedValues';
import { useTimeout } from '@/ui/hooks/useTimeout';

/** In milliseconds: the wait before fading in, the fade, the time fully shown, and the fade out. */
export type Timings = { delayIn?: number; fadeIn?: number; delayOut?: number; fadeOut?: number };

/** The opacity of an overlay that fades in, and begins to fade out `leaveAt` milliseconds after it appeared. */
export function useAppearance({ delayIn, fadeIn, fadeOut }: Timings, leaveAt: number) {
  const [leaving, setLeaving] = useState(false);
  useTimeout(() => setLeaving(true), leaveAt);
  return useFade(
    leaving ? 0 : 1,
    leaving ? { duration: fadeOut } : { from: 0, delay: delayIn, duration: fadeIn },
  );
}
