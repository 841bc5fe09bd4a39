/*
 * Sends the two analytics events of an item's menu, one for its opening and one for a choice in
 * it. Both name the screen that is current at the call, and neither makes its caller wait.
 */
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';

export function logOpenPionMenu(pionType: string | undefined) {
  void Analytics.logEvent(EVENTS.MENU_PION_VIEWED, { source: getCurrentScreenName(), pion_type: pionType });
}

/** `action` is one of `ACTIONS`. */
export function logPionMenuOptionPressed(pionType: string | undefined, action: string) {
  void Analytics.logEvent(EVENTS.MENU_PION_ACTION, {
    source: getCurrentScreenName(),
    pion_type: pionType,
    action,
  });
}
