import { useEffect, useRef } from 'react';
import { listenToBackButton } from '@/platform/input/backButton';

type Claim = { height: number; handle: () => boolean };

let claims: Claim[] = [];
let stopListening: (() => void) | undefined;

function setClaims(next: Claim[]) {
  claims = next.sort((a, b) => b.height - a.height);
  // Listening anew keeps the claims ahead of a navigator that was mounted meanwhile.
  stopListening?.();
  stopListening = listenToBackButton(() => claims.some(({ handle }) => handle()));
}

/** Lets a key of a computer do what Back does. Answers whether a screen or a layer has taken the press. */
export const pressBack = () => claims.some(({ height, handle }) => height >= 0 && handle());

/**
 * Takes the Back button while `enabled`. Whatever lies highest is asked first, and of equals the latest; a handler
 * that answers false passes the press on. Screens lie at height 0.
 */
export function useBackButton(handler: () => boolean, { enabled = true, height = 0 } = {}) {
  const latest = useRef(handler);
  // The claim lasts a moment longer than what it was for.
  latest.current = enabled ? handler : () => false;

  useEffect(() => {
    if (!enabled) return;
    const claim = { height, handle: () => latest.current() };
    setClaims([claim, ...claims]);
    return () => setClaims(claims.filter((other) => other !== claim));
  }, [enabled, height]);
}
