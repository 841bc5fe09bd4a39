import { useEffect, useEffectEvent, useRef } from 'react';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getLaunchLink, listenToLinks } from '@/platform/lifecycle/incomingLinks';
import { followLink } from './followLink';
import { onInitialDynamicLink, readInitialDynamicLink } from './parts/firstLink';

const follow = (url: string | null) => void followLink({ url, incoming: true });

const readLaunchLink = () =>
  getLaunchLink().catch((error) => void logError(ERRORS.DEEP_LINKING.HANDLE_ERROR, error));

/** Follows the links that come from outside. Those that come while the app is not `ready` wait until it is. */
export function useIncomingLinks(ready: boolean) {
  const waiting = useRef<string[]>([]);
  const isLaunched = useRef(false);
  const hear = useEffectEvent((url: string) => (ready ? follow(url) : waiting.current.push(url)));

  useEffect(() => {
    void readInitialDynamicLink(onInitialDynamicLink);
    return listenToLinks((url) => hear(url));
  }, []);

  useEffect(() => {
    if (!ready) return;
    const early = waiting.current.splice(0);
    const launch = isLaunched.current ? Promise.resolve(null) : readLaunchLink();
    isLaunched.current = true;
    // The system may tell of the same link in both ways.
    void launch.then((url) => new Set([url || null, ...early]).forEach(follow));
  }, [ready]);
}
