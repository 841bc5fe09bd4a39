import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { logError } from '@/core/errors/report';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch } from '@/core/store/storeRef';
import { updateHomeImage as updateHomeImageAction } from '@/data/homes/actions';
import { UPDATE_HOME_IMAGE } from '@/data/homes/actionTypes';
import { getHomeImageUpdated } from '@/data/homes/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { captureService } from '../upload/captureService';
import type { FileDescriptor } from '../upload/types';
import { upload } from '../upload/upload';

/** The picture is stored by now, and need not go again. */
const makeCover = (id: string, image: string) =>
  saveWithRetry(`cover of ${id}`, () =>
    outcomeOf(updateHomeImageAction.fetch({ id, image }, makeUID()), UPDATE_HOME_IMAGE),
  );

/** By home, what was chosen last. On a slow line an earlier picture may arrive later. */
const newest = new Map<string, readonly FileDescriptor[]>();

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
    if (newest.get(id) === images) void makeCover(id, image);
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

/** Makes the first of these pictures the home's cover. The person is told when it was not uploaded. */
export async function updateHomeImage(pictures: Pictures): Promise<void> {
  const { id, images, caption } = pictures;
  if (!images.length) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true });
  const tellFailure = (error: unknown) => showUploadErrorAlert(error, () => updateHomeImage(pictures));
  overlay.hide({ success: await setCover(id, images, caption, tellFailure) });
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
