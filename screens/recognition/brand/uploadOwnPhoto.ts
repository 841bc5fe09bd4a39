import { upload } from '@/capture/upload/upload';
import { setCoverPhoto } from '@/cards/cover/setCoverPhoto';
import { requireRecord } from '@/core/request/epics';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import type { OwnPhoto } from './productForm';

async function store({ own, coverOf }: OwnPhoto) {
  const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  try {
    const [file] = await upload([own]);
    const { id } = requireRecord(file);
    // Nobody has asked for a cover. If the folder is gone, the product and its photo are saved elsewhere.
    if (coverOf) setCoverPhoto({ cardId: coverOf, imageId: id }, () => {});
    return id;
  } finally {
    overlay.hide({ success: false });
  }
}

const uploads = new WeakMap<OwnPhoto, Promise<string>>();

/** The id of the stored photo. The person waits for it. Each is sent only once, however often it is asked for. */
export function uploadOwnPhoto(photo: OwnPhoto): Promise<string> {
  const known = uploads.get(photo);
  if (known) return known;
  const uploading = store(photo);
  uploads.set(photo, uploading);
  uploading.catch(() => uploads.delete(photo));
  return uploading;
}
