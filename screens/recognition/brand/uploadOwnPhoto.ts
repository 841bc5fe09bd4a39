import type { CapturedImage } from '@/capture/upload/types';
import { upload } from '@/capture/upload/withUpload';
import { requireRecord } from '@/core/request/epics';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';

/** The id of the stored photo. The person waits for it. */
export async function uploadOwnPhoto(photo: CapturedImage): Promise<string> {
  const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  try {
    const [file] = await upload([photo]);
    return requireRecord(file).id;
  } finally {
    overlay.hide({ success: false });
  }
}
