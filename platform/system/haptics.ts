/*
 * Maps names to vibrations. The table's keys are also the type that callers may pass, so a new
 * entry widens both.
 */
import { ImpactFeedbackStyle, impactAsync, NotificationFeedbackType, notificationAsync } from 'expo-haptics';

const KINDS = {
  impactLight: () => impactAsync(ImpactFeedbackStyle.Light),
  impactMedium: () => impactAsync(ImpactFeedbackStyle.Medium),
  impactHeavy: () => impactAsync(ImpactFeedbackStyle.Heavy),
  notificationSuccess: () => notificationAsync(NotificationFeedbackType.Success),
  notificationWarning: () => notificationAsync(NotificationFeedbackType.Warning),
};

export type HapticKind = keyof typeof KINDS;

/** Returns at once. A device that cannot vibrate stays still. */
export const playHaptic = (kind: HapticKind): void => {
  // Nobody awaits the promise, so a failure not caught here would become an unhandled rejection.
  KINDS[kind]().catch(() => {});
};
