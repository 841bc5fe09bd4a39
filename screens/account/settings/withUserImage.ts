import type { FileDescriptor } from '@/capture/upload/types';
import { upload } from '@/capture/upload/upload';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { logError } from '@/core/errors/report';
import { DEFAULT_TIMEOUT } from '@/core/request/query';
import { userId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { UPDATE_USER_IMAGE, updateUserImage } from '@/data/general/actions';
import { getUserImageUpdated } from '@/data/general/selectors';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';

/** Makes a stored file the user's picture, and tells whether the server has accepted that. */
async function setUserImage(id: string, image: string) {
  // The flag is stored on the device, and may be left from a run that was cut off.
  dispatch(updateUserImage.reset());
  const accepted = await new Promise<boolean>((resolve) => {
    const end = (outcome: boolean) => {
      clearTimeout(deadline);
      stopWatching();
      resolve(outcome);
    };
    const deadline = setTimeout(() => end(false), DEFAULT_TIMEOUT.timeout);
    const stopWatching = watchActions(({ type }) => {
      if (getUserImageUpdated(getState())) end(true);
      else if (type === UPDATE_USER_IMAGE.ERROR) end(false);
    });
    dispatch(updateUserImage.fetch({ id, image }));
  });
  dispatch(updateUserImage.reset());
  return accepted;
}

type Pictures = { id: string; images: readonly FileDescriptor[]; caption?: string };

/** Goes on when the page is closed. The tick shows only once the picture is the user's on the server. */
export async function uploadUserImage(pictures: Pictures): Promise<void> {
  const { id, images, caption } = pictures;
  if (!images.length) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  try {
    const [file] = await upload(images, caption);
    const isStillSignedIn = userId(getState()) === id;
    overlay.hide({ success: file !== undefined && isStillSignedIn && (await setUserImage(id, file.id)) });
  } catch (error) {
    logError('[Account:pictureUploadFailed]', error);
    overlay.hide({ success: false });
    showUploadErrorAlert(error, () => uploadUserImage(pictures));
  }
}

export type UserImageProps = { uploadUserImage: typeof uploadUserImage };

export const withUserImage = withProps({ uploadUserImage });
