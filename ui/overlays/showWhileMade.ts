import { showLoadingOverlay } from './actionOverlays/actionOverlays';

/** In milliseconds. */
const PATIENCE = 1000;

/**
 * For what is added from a form, a sheet or a camera that has closed, unless it is still open. On a slow line nothing else
 * would show for long that it is on its way, and the person would add it again.
 */
export function showWhileMade<Result>(making: Promise<Result>, isOpen = () => false): Promise<Result> {
  let hide = () => {};
  const timer = setTimeout(() => {
    if (isOpen()) return;
    const overlay = showLoadingOverlay({ infiniteLoading: true });
    // Without a tick: its files may only begin to be sent.
    hide = () => overlay.hide({ success: false });
  }, PATIENCE);
  return making.finally(() => {
    clearTimeout(timer);
    hide();
  });
}

/** For what the person waits for. The tick shows once it is saved. */
export async function showWhileSaved(saving: Promise<unknown>): Promise<void> {
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  let success = false;
  try {
    await saving;
    success = true;
  } finally {
    overlay.hide({ success });
  }
}
