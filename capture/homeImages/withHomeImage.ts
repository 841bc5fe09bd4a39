/*
 * Uploads pictures and makes the first one a home's cover, with a loading overlay for
 * updateHomeImage and silently for setGoogleImageForHome. Both go through setFirst, which turns a
 * failure into a logged error and false, so callers get a boolean and need not catch a failed
 * upload.
 */
import { upload } from '@/capture/upload/withUpload';
import { logError } from '@/core/errors/report';
import { dispatch } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { updateHomeImage as updateHomeImageAction } from '@/data/homes/actions';
import { showLoadingOverlay } from '@/ui/components/actionOverlays/actionOverlays';
import type { FileDescriptor } from '../upload/types';

type Pictures = { id: string; images: readonly FileDescriptor[]; caption?: string };

async function setFirst(id: string, images: readonly FileDescriptor[], caption?: string) {
  try {
    const [file] = await upload(images, caption);
    // The request is dispatched without waiting for its outcome, so true means that the file was
    // uploaded, not that the server has changed the cover.
    if (file) dispatch(updateHomeImageAction.fetch({ id, image: file.id }));
    return file !== undefined;
  } catch (error) {
    logError('[HomeImage:uploadFailed]', error);
    return false;
  }
}

/** Makes the first of these pictures the home's cover. Tells whether it was uploaded. */
export async function updateHomeImage({ id, images, caption }: Pictures) {
  // Returns before the overlay is shown, so nothing flashes up for an empty list.
  if (!images.length) return false;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  const success = await setFirst(id, images, caption);
  overlay.hide({ success });
  return success;
}

/** The same for a picture at a web address, without a word to the user. */
export const setGoogleImageForHome = async ({
  upload: image,
  homeId,
}: {
  upload: FileDescriptor;
  /**
   * A null, undefined or empty id gives false without an upload. The cast is needed because
   * Boolean() does not narrow the type.
   */
  homeId: string | null | undefined;
}) => Boolean(homeId) && setFirst(homeId as string, [image]);

export type HomeImageProps = {
  updateHomeImage: typeof updateHomeImage;
  setGoogleImageForHome: typeof setGoogleImageForHome;
};

export const withHomeImage = withProps({ updateHomeImage, setGoogleImageForHome });
