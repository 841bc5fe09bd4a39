import { failureOf } from '@/core/request/failure';
import { showUploadErrorAlert } from './alerts';

const FAILING_TOGETHER = 5000;

type TryAgain = () => void;

/** `offers` is what its answer sends again. An alert that offers nothing, or is answered, has none. */
let lastAlert: { time: number; offers?: TryAgain[] } | undefined;

/** The alert for a photo that starts now. One that has just been shown for a photo that went with it serves both. */
export function sharedUploadErrorAlert() {
  const beforeStart = lastAlert;
  return (error: unknown, tryAgain: TryAgain) => {
    const offer = failureOf(error) === 'offline' ? [tryAgain] : [];
    const isShared = lastAlert && lastAlert !== beforeStart && Date.now() - lastAlert.time < FAILING_TOGETHER;
    if (isShared && (lastAlert?.offers || !offer.length)) return void lastAlert?.offers?.push(...offer);

    const alert = { time: Date.now(), offers: offer.length ? offer : undefined };
    lastAlert = alert;
    const close = () => {
      alert.offers = undefined;
    };
    showUploadErrorAlert(
      error,
      () => {
        close();
        for (const sendAgain of offer) sendAgain();
      },
      close,
    );
  };
}
