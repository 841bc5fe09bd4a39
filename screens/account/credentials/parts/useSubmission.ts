import { useEffect, useRef } from 'react';
import { answerTo, type Family } from '@/core/request/outcome';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { type LoadingOverlayHandle, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopup } from '@/ui/popups/context';
import type { ConfirmOptions } from '@/ui/popups/types';

type Options = {
  family: Family;
  /** Takes back the store's flags for how the change ended. */
  reset: () => AppAction;
  /** Runs at once, before the waiting overlay has gone. */
  onChanged?: () => void;
  changedPopup: () => ConfirmOptions;
  /** Nothing for a failure that has been told. */
  failedPopup?: (error: unknown) => ConfirmOptions | false;
  /** The popup of a change has been read. */
  leave: () => void;
};

/**
 * Sends a change of what a person signs in with, and shows the wait and its end. Whoever leaves meanwhile is told all the
 * same, and stays where they are.
 */
export function useSubmission({ family, reset, onChanged, changedPopup, failedPopup, leave }: Options) {
  const isMounted = useIsMounted();
  const { showOverlayInTurn } = usePopup();
  const waiting = useRef<LoadingOverlayHandle>(null);
  /** A second press sends nothing: it would fail, because the first has changed it. */
  const sent = useRef<string>(null);

  const stopWaiting = (then?: () => void) => {
    const overlay = waiting.current;
    waiting.current = null;
    if (overlay) overlay.hide({ success: false }, then);
    else then?.();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: as the screen closes
  useEffect(() => () => stopWaiting(), []);

  const end = (popup?: ConfirmOptions | false) => {
    sent.current = null;
    dispatch(reset());
    stopWaiting(() => popup && showOverlayInTurn(popup));
  };
  const handleChanged = () => {
    onChanged?.();
    end({ ...changedPopup(), onPressFirstButton: () => isMounted.current && leave() });
  };

  return (change: AppAction) => {
    waiting.current = showLoadingOverlay({ infiniteLoading: true });
    if (sent.current === JSON.stringify(change)) return;
    sent.current = JSON.stringify(change);
    answerTo({}, family, () => dispatch(change)).then(handleChanged, (error) => end(failedPopup?.(error)));
  };
}
