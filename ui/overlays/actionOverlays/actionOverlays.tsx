import type { ReactNode } from 'react';
import { getCurrentLocale } from '@/core/i18n/translate';
import { setOverlays } from '@/core/overlays';
import { scanReceipt } from '@/ui/animations/scanReceipt';
import { doneTile, waitingTile } from '@/ui/icons/overlayPictures';
import { removeLayer, setLayer } from '@/ui/layers/layers';
import { LoadingActionOverlay } from './LoadingActionOverlay';
import { ActionOverlay } from './parts/ActionOverlay';
import { DoneOverlay } from './parts/DoneOverlay';
import { type ActionOverlayName, LOADING_TIMINGS, overlayTable } from './parts/table';

/** One overlay is shown at a time. One that was replaced can neither draw nor remove anything any more. */

let lastNumber = 0;
let shownKey: string | undefined;

function takeTheScreen() {
  if (shownKey) removeLayer(shownKey);
  lastNumber += 1;
  const key = `actionOverlay ${lastNumber}`;
  shownKey = key;

  const isShown = () => shownKey === key;
  return {
    isShown,
    draw(content: ReactNode) {
      if (isShown()) setLayer({ key, level: 'actionOverlay', content });
    },
    remove() {
      if (isShown()) shownKey = undefined;
      removeLayer(key);
    },
  };
}

// Pictures

function showPicture(name: string) {
  const entry = overlayTable.get(name);
  if (!entry) return;
  const { picture, timings } = entry;
  // Asked for now: the language may have changed since the start.
  const locale = getCurrentLocale();
  const { draw, remove } = takeTheScreen();
  draw(<ActionOverlay {...timings} image={picture[locale]} words={picture.words[locale]} close={remove} />);
}

/** A picture that confirms what just happened, such as `actionOverlays.textCopied()`. */
export const actionOverlays = Object.fromEntries(
  [...overlayTable.keys()].map((name) => [name, () => showPicture(name)]),
) as Record<ActionOverlayName, () => void>;

/** Called once at start: from then on the data can ask for these pictures too. */
export const connectActionOverlays = () => setOverlays(showPicture);

// Waiting

export const AnimationTypes = { SCAN_RECEIPT: 'scanReceipt' } as const;
const ANIMATIONS = { [AnimationTypes.SCAN_RECEIPT]: scanReceipt };

const HIDING_TIME = 1000;

type LoadingOptions = {
  infiniteLoading?: boolean;
  tappable?: boolean;
  showtime?: number;
  animationType?: keyof typeof ANIMATIONS;
};

export type LoadingOverlayHandle = { hide(options?: { success?: boolean }, callback?: () => void): void };

let lastLoading: LoadingOverlayHandle | undefined;

/** `onClose` runs only if the overlay comes to the end of its time: not when it was hidden or replaced. */
export function showLoadingOverlay(
  { infiniteLoading = false, tappable = true, showtime = 0, animationType }: LoadingOptions = {},
  onClose?: () => void,
): LoadingOverlayHandle {
  const { isShown, draw, remove } = takeTheScreen();
  const tile = infiniteLoading || showtime ? waitingTile : doneTile;
  const look = animationType ? { animation: ANIMATIONS[animationType] } : { image: tile };
  const props = { ...LOADING_TIMINGS, ...look, infiniteLoading, tappable, showtime };

  const close = () => {
    if (!isShown()) return;
    remove();
    onClose?.();
  };
  draw(<LoadingActionOverlay {...props} close={close} />);

  // Known from now on, not only once it is drawn: an answer may be quicker than the next frame.
  lastLoading = {
    hide({ success = true } = {}, callback) {
      draw(<LoadingActionOverlay {...props} succeeded={success} />);
      setTimeout(() => {
        remove();
        callback?.();
      }, HIDING_TIME);
    },
  };
  return lastLoading;
}

/** Ends the latest loading overlay, with a tick unless `success` is false. It is gone when `callback` runs. */
export const hideOverlay: LoadingOverlayHandle['hide'] = (options, callback) =>
  lastLoading?.hide(options, callback);

// Celebrating

export function showSuccessOverlay() {
  const { draw, remove } = takeTheScreen();
  draw(<DoneOverlay onFinish={remove} />);
}
