import type { FileDescriptor } from '@/capture/upload/types';
import { upload } from '@/capture/upload/upload';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { logError } from '@/core/errors/report';
import { answerTo } from '@/core/request/outcome';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { UPDATE_USER_IMAGE, updateUserImage } from '@/data/general/actions';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';

/** Makes a stored file the user's picture, and tells whether the server has accepted that. The file need not go again. */
async function setUserImage(id: string, image: string) {
  const send = () => answerTo({}, UPDATE_USER_IMAGE, () => dispatch(updateUserImage.fetch({ id, image })));
  const outcome = await saveWithRetry(`picture of ${id}`, send);
  dispatch(updateUserImage.reset());
  return outcome === 'saved';
}

type Pictures = { id: string; images: readonly FileDescriptor[]; caption?: string };

/** What was chosen last. On a slow line an earlier picture may arrive later. */
let newest: Pictures | undefined;

/** Goes on when the page is closed. The tick shows only once the picture is the user's on the server. */
export async function uploadUserImage(pictures: Pictures): Promise<void> {
  const { id, images, caption } = pictures;
  if (!images.length) return;
  newest = pictures;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  try {
    const [file] = await upload(images, caption);
    const isStillWanted = newest === pictures && userId(getState()) === id;
    overlay.hide({ success: file !== undefined && isStillWanted && (await setUserImage(id, file.id)) });
  } catch (error) {
    logError('[Account:pictureUploadFailed]', error);
    overlay.hide({ success: false });
    showUploadErrorAlert(error, () => uploadUserImage(pictures));
  }
}

export type UserImageProps = { uploadUserImage: typeof uploadUserImage };

export const withUserImage = withProps({ uploadUserImage });
