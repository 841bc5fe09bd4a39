import { useRef, useState } from 'react';
import { type OnboardingHomeMode, OnboardingHomeModes } from './modes';

/** The step in view. */
export function useSteps() {
  const [mode, showMode] = useState<OnboardingHomeMode>(OnboardingHomeModes.INTRO);
  const latest = useRef(mode);

  return {
    mode,
    /** What `mode` is by now, for work that began in an earlier step. */
    getMode: () => latest.current,
    setMode(next: OnboardingHomeMode) {
      latest.current = next;
      showMode(next);
    },
    /** A second quick press, or an answer that comes late, must not act in the step after its own. */
    during:
      <Given extends unknown[]>(
        modes: readonly OnboardingHomeMode[],
        handler: (...given: Given) => unknown,
      ) =>
      (...given: Given) => {
        if (modes.includes(latest.current)) void handler(...given);
      },
  };
}
export type Steps = ReturnType<typeof useSteps>;
