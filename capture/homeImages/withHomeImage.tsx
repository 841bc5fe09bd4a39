import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import { updateHomeImage as updateHomeImageAction } from '@/data/homes/actions';
import { UPDATE_HOME_IMAGE } from '@/data/homes/actionTypes';
import { getHomeImageJS, getHomeImageUpdated } from '@/data/homes/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { captureService } from '../upload/captureService';
import { type Pictures, type Place, replacePicture } from '../upload/replacePicture';
import type { FileDescriptor } from '../upload/types';

/** Tells whether the picture was uploaded, not yet whether it is the home's cover. */
async function setCover(pictures: Pictures, tryAgain?: () => void) {
  const { id } = pictures;
  const shown = getHomeImageJS(getState(), id)?.id;
  const save: Place['save'] = (change) =>
    saveWithRetry(`cover of ${id}`, () =>
      outcomeOf(updateHomeImageAction.fetch(change, makeUID()), UPDATE_HOME_IMAGE),
    );
  return (await replacePicture(pictures, { kind: 'cover', shown, save, tryAgain })) !== null;
}

type Choice = {
  id: string;
  /** One of the capture service's `Options`. Without it the person chooses. */
  captureOption?: string;
  caption?: string;
};

/** Asks the device for a picture, and makes it the home's cover. Several are none. */
export async function setImage({ id, captureOption, caption }: Choice) {
  const { capture, captureWithOptions } = captureService;
  const images = await (captureOption ? captureWithOptions(captureOption) : capture(false));
  if (images?.length === 1) await setCover({ id, images, caption });
}

/** The person is told when it was not uploaded. */
export const sendCover = (pictures: Pictures) => setCover(pictures, () => updateHomeImage(pictures));

/** Makes the first of these pictures the home's cover. */
export async function updateHomeImage(pictures: Pictures): Promise<void> {
  if (!pictures.images.length) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  overlay.hide({ success: await sendCover(pictures) });
}

const nameAt = (address: string) => address.split(/[?#]/)[0]?.split('/').pop();

/** The same for a picture at a web address, without a word to the user. */
export const setGoogleImageForHome = async ({
  upload: image,
  homeId: id,
}: {
  upload: FileDescriptor;
  homeId: string | null | undefined;
}) => (id ? setCover({ id, images: [{ name: nameAt(image.path), ...image }] }) : false);

const operations = { setImage, setGoogleImageForHome, updateHomeImage };
export type HomeImageProps = typeof operations;

/** Gives a screen these operations, and forgets that a cover was set as soon as it was. */
export const withHomeImage = <Props extends Partial<HomeImageProps>>(Screen: ComponentType<Props>) =>
  function WithHomeImage(props: Omit<Props, keyof HomeImageProps>) {
    const isUpdated = useSelector(getHomeImageUpdated);
    useOnChange(isUpdated, () => isUpdated && dispatch(updateHomeImageAction.reset()));
    return <Screen {...({ ...props, ...operations } as unknown as Props)} />;
  };
