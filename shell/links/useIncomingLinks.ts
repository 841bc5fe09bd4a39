import { useEffect, useRef } from 'react';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getLaunchLink, listenToLinks } from '@/platform/incomingLinks';
import { followLink } from './followLink';
import { onInitialDynamicLink, readInitialDynamicLink } from './parts/firstLink';

const follow = (url: string | null) => void followLink({ url, incoming: true });

/** Follows the links that come from outside. Those that come before the first navigator is `ready` wait for it. */
export function useIncomingLinks(ready: boolean) {
  const waiting = useRef<string[] | null>([]);

  useEffect(() => {
    void readInitialDynamicLink(onInitialDynamicLink);
    return listenToLinks((url) => (waiting.current ? waiting.current.push(url) : follow(url)));
  }, []);

  useEffect(() => {
    const early = waiting.current;
    if (!ready || !early) return;
    waiting.current = null;
    void getLaunchLink()
      .catch((error) => logError(ERRORS.DEEP_LINKING.HANDLE_ERROR, error))
      // The system may tell of the same link in both ways.
      .then((launch) => new Set([launch || null, ...early]).forEach(follow));
  }, [ready]);
}
