import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { logError } from '@/core/errors/report';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { endUpload, keepUpload } from '@/core/request/keptUploads';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import { updateHomeImage as updateHomeImageAction } from '@/data/homes/actions';
import { UPDATE_HOME_IMAGE } from '@/data/homes/actionTypes';
import { getHomeImageJS, getHomeImageUpdated } from '@/data/homes/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { captureService } from '../upload/captureService';
import type { FileDescriptor } from '../upload/types';
import { upload } from '../upload/upload';
import { addGalleryImages } from './galleryUploads';

/** The picture is stored by now, and need not go again. */
const makeCover = (id: string, image: string) =>
  saveWithRetry(`cover of ${id}`, () =>
    outcomeOf(updateHomeImageAction.fetch({ id, image }, makeUID()), UPDATE_HOME_IMAGE),
  );

/** By home, what was chosen last. On a slow line an earlier picture may arrive later. */
const newest = new Map<string, readonly FileDescriptor[]>();

/** Only that is kept for the next start. */
const keyOf = (home: string) => `cover of ${home}`;
const endCover = (home: string, images: readonly FileDescriptor[]) => {
  if (newest.get(home) === images) endUpload(keyOf(home));
};

/** Tells whether the picture was uploaded, not yet whether it is the home's cover. */
async function setCover(
  id: string | null | undefined,
  images: readonly FileDescriptor[],
  caption?: string,
  onFailed?: (error: unknown) => void,
): Promise<boolean> {
  if (id) newest.set(id, images);
  try {
    const [file] = await upload(images, caption);
    if (!id) return false;
    const image = requireRecord(file).id;
    if (newest.get(id) === images) void makeCover(id, image).then(() => endCover(id, images));
    return true;
  } catch (error) {
    logError('[HomeImage:uploadFailed]', error);
    onFailed?.(error);
    return false;
  }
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
  if (images?.length === 1) await setCover(id, images, caption);
}

type Pictures = { id: string; images: readonly FileDescriptor[]; caption?: string };

function sendCover(pictures: Pictures): Promise<boolean> {
  const { id, images, caption } = pictures;
  const tryAgain = () => updateHomeImage(pictures);
  const discard = () => endCover(id, images);
  keepUpload({ kind: 'cover', id: keyOf(id), work: pictures });
  return setCover(id, images, caption, (error) => showUploadErrorAlert(error, tryAgain, discard));
}

/** Makes the first of these pictures the home's cover. The person is told when it was not uploaded. */
export async function updateHomeImage(pictures: Pictures): Promise<void> {
  if (!pictures.images.length) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  overlay.hide({ success: await sendCover(pictures) });
}

/** What an ended app has left takes the place of no cover that was chosen since, but joins the pictures behind it. */
export function resumeCover(pictures: Pictures) {
  const { id, images } = pictures;
  if (!getHomeImageJS(getState(), id)) return sendCover(pictures);
  addGalleryImages(id, images.slice(0, 1));
  endUpload(keyOf(id));
}

const nameAt = (address: string) => address.split(/[?#]/)[0]?.split('/').pop();

/** The same for a picture at a web address, without a word to the user. */
export const setGoogleImageForHome = ({
  upload: image,
  homeId,
}: {
  upload: FileDescriptor;
  homeId: string | null | undefined;
}) => setCover(homeId, [{ name: nameAt(image.path), ...image }]);

const operations = { setImage, setGoogleImageForHome, updateHomeImage };
export type HomeImageProps = typeof operations;

/** Gives a screen these operations, and forgets that a cover was set as soon as it was. */
export const withHomeImage = <Props extends Partial<HomeImageProps>>(Screen: ComponentType<Props>) =>
  function WithHomeImage(props: Omit<Props, keyof HomeImageProps>) {
    const isUpdated = useSelector(getHomeImageUpdated);
    useOnChange(isUpdated, () => isUpdated && dispatch(updateHomeImageAction.reset()));
    return <Screen {...({ ...props, ...operations } as unknown as Props)} />;
  };
