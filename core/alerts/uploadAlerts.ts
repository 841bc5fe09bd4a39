import { mayWorkLater } from '@/core/request/failure';
import { showUploadErrorAlert } from './alerts';

const FAILING_TOGETHER = 5000;

type TryAgain = () => void;

/** `offers` is what its answer sends again. An alert that offers nothing, or is answered, has none. */
let lastAlert: { time: number; offers?: TryAgain[] } | undefined;

/** The alert for a photo that starts now. One that has just been shown for a photo that went with it serves both. */
export function sharedUploadErrorAlert() {
  const beforeStart = lastAlert;
  return (error: unknown, tryAgain: TryAgain) => {
    const isShared = lastAlert && lastAlert !== beforeStart && Date.now() - lastAlert.time < FAILING_TOGETHER;
    // A photo that the server has refused goes along, and is told of when that happens again.
    if (isShared && lastAlert?.offers) return void lastAlert.offers.push(tryAgain);
    const canTryAgain = mayWorkLater(error);
    if (isShared && !canTryAgain) return;

    const offers = [tryAgain];
    const alert = { time: Date.now(), offers: canTryAgain ? offers : undefined };
    lastAlert = alert;
    const close = () => {
      alert.offers = undefined;
    };
    showUploadErrorAlert(
      error,
      () => {
        close();
        for (const sendAgain of offers) sendAgain();
      },
      close,
    );
  };
}
