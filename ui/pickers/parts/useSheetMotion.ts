import { useRef } from 'react';
import { HapticFeedback } from '@/ui/device/haptics';
import { useLatest } from '@/ui/hooks/useLatest';
import { useScrollRest } from '@/ui/hooks/useScrollRest';

const SLIDE_OUT = 300;
/** With less than this in view, there is nothing left to slide out. */
const NEARLY_HIDDEN = 20;

type Motion = {
  phase: 'open' | 'closing' | 'closed';
  /** Where the owner wants the sheet, until a person moves it. */
  goal?: number | 'end';
  timer?: ReturnType<typeof setTimeout>;
};

/**
 * Raises and closes a sheet that lies in a scroll view. Owners close with functions that toggle, so `onClose` is
 * called once for each closing, however many releases, rests and taps lead to it.
 */
export function useSheetMotion(closeLine: number, onClose?: () => void) {
  const motion = useRef<Motion>({ phase: 'open' }).current;

  const enter = (phase: Motion['phase'], goal?: Motion['goal']) => {
    clearTimeout(motion.timer);
    Object.assign(motion, { phase, goal });
  };
  const finish = useLatest(() => {
    if (motion.phase === 'closed') return;
    enter('closed');
    onClose?.();
  });

  const scroll = useScrollRest({
    onRelease: (offset) => {
      motion.goal = undefined;
      if (offset < closeLine) scrollToClose();
    },
    onRest: (offset) => {
      if (offset >= closeLine) return;
      if (offset >= NEARLY_HIDDEN && motion.phase === 'open') scrollToClose();
      else finish();
    },
  });

  const scrollToGoal = () => {
    if (motion.goal === 'end') scroll.ref.current?.scrollToEnd({ animated: true });
    else if (motion.goal !== undefined) scroll.ref.current?.scrollTo({ y: motion.goal, animated: true });
  };
  const raise = (goal: Motion['goal']) => {
    HapticFeedback.trigger('impactLight');
    enter('open', goal);
    scrollToGoal();
  };
  function scrollToClose() {
    if (motion.phase !== 'open') return;
    enter('closing', 0);
    scrollToGoal();
    // Outlives the sheet on purpose: its owner must hear of the closing even if a choice has led elsewhere.
    motion.timer = setTimeout(finish, SLIDE_OUT);
  }

  // The owner may ask before the sheet is laid out or filled, and a view scrolls no further than its content.
  return { scroll: { ...scroll, onContentSizeChange: scrollToGoal }, raise, scrollToClose, finish };
}
