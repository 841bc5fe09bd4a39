import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { AppAction, RootState } from '@/core/store/types';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { type LoadingOverlayHandle, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopup } from '@/ui/popups/context';
import type { ConfirmOptions } from '@/ui/popups/types';

type Options = {
  /** The store's flags for how the change ended, and the action that takes both back. */
  isChanged: (state: RootState) => boolean;
  hasFailed: (state: RootState) => boolean;
  reset: () => AppAction;
  /** Runs at once, before the waiting overlay has gone. */
  onChanged?: () => void;
  changedPopup: () => ConfirmOptions;
  failedPopup?: () => ConfirmOptions;
  /** The popup of a change has been read. */
  leave: () => void;
};

/**
 * Sends a change of what a person signs in with, and shows the wait and its end. The flags outlive a screen that is
 * left while the request runs, so they are taken back before anything is expected of them.
 */
export function useSubmission({
  isChanged,
  hasFailed,
  reset,
  onChanged,
  changedPopup,
  failedPopup,
  leave,
}: Options) {
  const dispatch = useDispatch();
  const isMounted = useIsMounted();
  const { showOverlay } = usePopup();
  const changed = useSelector(isChanged);
  const failed = useSelector(hasFailed);
  const waiting = useRef<LoadingOverlayHandle>(null);

  const stopWaiting = (then?: () => void) => {
    const overlay = waiting.current;
    waiting.current = null;
    if (overlay) overlay.hide({ success: false }, then);
    else then?.();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: as the screen opens and closes
  useEffect(() => {
    dispatch(reset());
    return () => stopWaiting();
  }, []);

  useOnChange(changed, () => {
    if (!changed) return;
    dispatch(reset());
    onChanged?.();
    // Whoever has left meanwhile is told all the same, and stays where they are.
    const onPressFirstButton = () => isMounted.current && leave();
    stopWaiting(() => showOverlay({ ...changedPopup(), onPressFirstButton }));
  });
  useOnChange(failed, () => {
    if (!failed) return;
    dispatch(reset());
    // A second press sends a second request. It fails because the first has changed it, which has been told.
    if (waiting.current) stopWaiting(() => failedPopup && showOverlay(failedPopup()));
  });

  return (change: AppAction) => {
    dispatch(reset());
    dispatch(change);
    waiting.current = showLoadingOverlay({ infiniteLoading: true });
  };
}
