import { type ReactNode, useEffect, useState } from 'react';
import { Text } from 'react-native';
import { useLatest } from '@/ui/hooks/useLatest';
import { Color, FontStyle } from '@/ui/tokens';

/** Counts the seconds since the component appeared, and calls back at each. */
function useSeconds(onSecond: (passed: number) => void) {
  const [passed, setPassed] = useState(0);
  const tell = useLatest(onSecond);
  useEffect(() => {
    let seconds = 0;
    const timer = setInterval(() => {
      seconds += 1;
      setPassed(seconds);
      tell(seconds);
    }, 1000);
    return () => clearInterval(timer);
  }, [tell]);
  return passed;
}

function time(seconds: number, color: string): ReactNode {
  if (seconds <= 0) return null;
  const text = `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  return (
    <Text role="timer" allowFontScaling={false} style={[FontStyle.TITLE_BIG, { color }]}>
      {text}
    </Text>
  );
}

type TimerProps = {
  /** In seconds, like `countDown`. There the time stands still. */
  limit?: number;
  countDown?: number;
  onCountDownStart?: () => void;
  /** Called each second past the limit. */
  onLimitReach?: () => void;
};

/** The time that has passed. */
export function Timer({ limit = 0, countDown = 0, onCountDownStart, onLimitReach }: TimerProps) {
  const passed = useSeconds((seconds) => {
    if (seconds === countDown) onCountDownStart?.();
    if (seconds > limit) onLimitReach?.();
  });
  return time(Math.min(passed, limit), Color.WHITE);
}

/** The time that is left, from `start` seconds on. */
export function CountDownTimer({ start = 0, onLimitReach }: { start?: number; onLimitReach?: () => void }) {
  const passed = useSeconds((seconds) => {
    if (seconds > start) onLimitReach?.();
  });
  return time(start - passed, Color.TIMER_RED);
}
