import { useEffect, useState } from 'react';

/** By then a finger that taps one thing after the other has left for the next. */
const TAPPING_CEASES = 1000;

/**
 * A state that is forgotten a second after it was last set. What it tells can keep things in their places while one after
 * the other is tapped: the next tap is meant for what stands there.
 */
export function useBriefState<Value extends object>() {
  const [value, setValue] = useState<Value>();
  useEffect(() => {
    const timer = value && setTimeout(() => setValue(undefined), TAPPING_CEASES);
    return () => clearTimeout(timer);
  }, [value]);
  return [value, setValue] as const;
}
