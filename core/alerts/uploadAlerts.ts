import { isRefused, mayWorkLater } from '@/core/request/failure';
import { showUploadErrorAlert } from './alerts';

const FAILING_TOGETHER = 5000;

/** What becomes of a photo by the answer. */
type Offer = { tryAgain: () => void; discard?: () => void };

/** An alert that offers nothing, or is answered, has no `offers`. */
let lastAlert: { time: number; offers?: Offer[] } | undefined;

/** The alert for a photo that starts now. One that has just been shown for a photo that went with it serves both. */
export function sharedUploadErrorAlert() {
  const beforeStart = lastAlert;
  return (error: unknown, tryAgain: () => void, discard?: () => void) => {
    const offer = { tryAgain, discard };
    const isShared = lastAlert && lastAlert !== beforeStart && Date.now() - lastAlert.time < FAILING_TOGETHER;
    // A photo that the server has refused goes along, and is told of when that happens again.
    if (isShared && lastAlert?.offers) return void lastAlert.offers.push(offer);
    const canTryAgain = mayWorkLater(error);
    // Of refused ones each is named.
    if (isShared && !canTryAgain && !isRefused(error)) return discard?.();

    const offers = [offer];
    const alert = { time: Date.now(), offers: canTryAgain ? offers : undefined };
    lastAlert = alert;
    const answer = (choice: keyof Offer) => () => {
      alert.offers = undefined;
      for (const answered of offers) answered[choice]?.();
    };
    showUploadErrorAlert(error, answer('tryAgain'), answer('discard'));
  };
}
