/*
 * Replaces the user's picture: `replacePicture` gets the pictures, the id of the image now shown
 * and a `save` that sends the change and waits for its outcome. `withUserImage` hands the upload
 * to components as a prop.
 */
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { currentUser } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { UPDATE_USER_IMAGE, updateUserImage } from '@/data/general/actions';
import { showWhileSaved } from '@/ui/overlays/showWhileMade';
import { type Pictures, type Place, replacePicture } from './upload/replacePicture';

const save: Place['save'] = async (change) => {
  // A new id for each sending ties the answer to this request.
  await outcomeOf(updateUserImage.fetch({ ...change, requestId: makeUID() }), UPDATE_USER_IMAGE);
  dispatch(updateUserImage.reset());
};

export const sendUserImage = (pictures: Pictures, show?: Place['show']) =>
  replacePicture(pictures, { kind: 'user', shown: currentUser(getState()).image?.get('id'), save, show });

/** Goes on when the page is closed. The tick shows only once the picture is the user's on the server. */
export async function uploadUserImage(pictures: Pictures): Promise<void> {
  // An empty list sends nothing and shows no overlay.
  if (pictures.images.length) await sendUserImage(pictures, showWhileSaved);
}

export type UserImageProps = { uploadUserImage: typeof uploadUserImage };

export const withUserImage = withProps({ uploadUserImage });
