/*
 * Uploads one photo behind an overlay that blocks taps, and returns the id of the stored file, or
 * undefined after an alert, so callers need not catch a failed upload.
 */
import type { CapturedImage } from '@/capture/upload/types';
import { upload } from '@/capture/upload/withUpload';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { requireRecord } from '@/core/request/epics';
import { showLoadingOverlay } from '@/ui/components/actionOverlays/actionOverlays';

/** The person waits for it, and is told when it fails. */
export async function uploadPhoto(photo: CapturedImage): Promise<string | undefined> {
  const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  try {
    const [file] = await upload([photo]);
    return requireRecord(file).id;
  } catch {
    showUploadErrorAlert();
    return undefined;
  } finally {
    // Runs on both paths, so the overlay cannot stay behind after a failure.
    overlay.hide({ success: false });
  }
}
