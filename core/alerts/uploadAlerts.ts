import { showUploadErrorAlert } from './alerts';

const FAILING_TOGETHER = 5000;

let lastAlert: { time: number } | undefined;

/** The alert for a photo that starts now. It is left out when one has just been shown for a photo that went with it. */
export function sharedUploadErrorAlert() {
  const beforeStart = lastAlert;
  return () => {
    if (lastAlert && lastAlert !== beforeStart && Date.now() - lastAlert.time < FAILING_TOGETHER) return;
    lastAlert = { time: Date.now() };
    showUploadErrorAlert();
  };
}
