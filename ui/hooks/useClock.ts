import { useSyncExternalStore } from 'react';
import { watchPresence } from '@/platform/lifecycle/presence';

const MINUTE = 60_000;

function subscribe(onTick: () => void) {
  const timer = setInterval(onTick, MINUTE);
  // Out of sight, timers rest.
  const stop = watchPresence(onTick);
  return () => {
    clearInterval(timer);
    stop();
  };
}

/**
 * What `read` makes of the present time, such as "2 minutes ago" or today's date. The component is drawn again as soon as
 * that has changed, also where nothing else happens.
 */
export const useClock = <Reading extends string | number | undefined>(read: () => Reading): Reading =>
  useSyncExternalStore(subscribe, read);
