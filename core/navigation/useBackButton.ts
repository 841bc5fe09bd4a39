import { useEffect, useRef } from 'react';
import { listenToBackButton } from '@/platform/backButton';

type Claim = { height: number; handle: () => boolean };

let claims: Claim[] = [];
let stopListening: (() => void) | undefined;

function setClaims(next: Claim[]) {
  claims = next.sort((a, b) => b.height - a.height);
  // Listening anew keeps the claims ahead of a navigator that was mounted meanwhile.
  stopListening?.();
  stopListening = listenToBackButton(() => claims.some(({ handle }) => handle()));
}

/**
 * Takes the Back button while `enabled`. Whatever lies highest is asked first, and of equals the latest; a handler
 * that answers false passes the press on. Screens lie at height 0.
 */
export function useBackButton(handler: () => boolean, { enabled = true, height = 0 } = {}) {
  const latest = useRef(handler);
  latest.current = handler;

  useEffect(() => {
    if (!enabled) return;
    const claim = { height, handle: () => latest.current() };
    setClaims([claim, ...claims]);
    return () => setClaims(claims.filter((other) => other !== claim));
  }, [enabled, height]);
}
