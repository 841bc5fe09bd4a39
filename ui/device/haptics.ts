import { getState } from '@/core/store/storeRef';
import { getHaptickFeedbackStatus } from '@/data/general/selectors';
import { type HapticKind, playHaptic } from '@/platform/system/haptics';

export const HapticFeedback = {
  /** A short vibration, unless the user has switched them off. */
  trigger(type: HapticKind = 'impactHeavy'): void {
    if (getHaptickFeedbackStatus(getState())) playHaptic(type);
  },
};

/** A press handler that begins with this vibration. */
export const withHaptic = (type: HapticKind, press?: () => void) => () => {
  HapticFeedback.trigger(type);
  press?.();
};

/** A press handler that begins with a light impact, whatever the setting says. */
export const withLightHapticTouchPress = (handler: () => void) => () => {
  playHaptic('impactLight');
  handler();
};
