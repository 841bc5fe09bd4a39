import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { answerTo } from '@/core/request/outcome';
import { currentUser } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { UPDATE_USER_IMAGE, updateUserImage } from '@/data/general/actions';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { type Pictures, type Place, replacePicture } from './upload/replacePicture';

/** Tells whether the server has accepted it as the user's picture. */
export async function sendUserImage(pictures: Pictures) {
  const shown = currentUser(getState()).image?.get('id');
  const save: Place['save'] = async (change) => {
    const send = () => answerTo({}, UPDATE_USER_IMAGE, () => dispatch(updateUserImage.fetch(change)));
    const outcome = await saveWithRetry(`picture of ${pictures.id}`, send);
    dispatch(updateUserImage.reset());
    return outcome;
  };
  const tryAgain = () => uploadUserImage(pictures);
  return (await replacePicture(pictures, { kind: 'user', shown, save, tryAgain }))?.saved ?? false;
}

/** Goes on when the page is closed. The tick shows only once the picture is the user's on the server. */
export async function uploadUserImage(pictures: Pictures): Promise<void> {
  if (!pictures.images.length) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  overlay.hide({ success: await sendUserImage(pictures) });
}

export type UserImageProps = { uploadUserImage: typeof uploadUserImage };

export const withUserImage = withProps({ uploadUserImage });
