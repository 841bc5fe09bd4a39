import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { logError } from '@/core/errors/report';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import { updateHomeImage as updateHomeImageAction } from '@/data/homes/actions';
import { UPDATE_HOME_IMAGE } from '@/data/homes/actionTypes';
import { getHomeImageJS, getHomeImageUpdated } from '@/data/homes/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { showWhileSaved } from '@/ui/overlays/showWhileMade';
import { captureService } from '../upload/captureService';
import { NO_PICTURE, type Pictures, type Place, replacePicture } from '../upload/replacePicture';
import type { FileDescriptor } from '../upload/types';
import { upload } from '../upload/upload';

const saveCover: Place['save'] = (change) =>
  outcomeOf(updateHomeImageAction.fetch(change, makeUID()), UPDATE_HOME_IMAGE);

/** Makes the first of these pictures the home's cover. */
export const sendCover = (pictures: Pictures, show?: Place['show']) =>
  replacePicture(pictures, {
    kind: 'cover',
    shown: getHomeImageJS(getState(), pictures.id)?.id,
    save: saveCover,
    show,
  });

type Choice = {
  id: string;
  /** One of the capture service's `Options`. Without it the person chooses. */
  captureOption?: string;
  caption?: string;
};

/** Asks the device for a picture, and makes it the home's cover. Several are none. */
async function setImage({ id, captureOption, caption }: Choice) {
  const { capture, captureWithOptions } = captureService;
  const known = getHomeImageJS(getState(), id) ? undefined : NO_PICTURE;
  const images = await (captureOption ? captureWithOptions(captureOption) : capture(false));
  if (images?.length === 1) await sendCover({ id, images, caption, known });
}

/** The same, while the person waits. */
export async function updateHomeImage(pictures: Pictures): Promise<void> {
  if (pictures.images.length) await sendCover(pictures, showWhileSaved);
}

const nameAt = (address: string) => address.split(/[?#]/)[0]?.split('/').pop();

type Found = { upload: FileDescriptor; homeId: string | null | undefined };

/** The same for a picture at a web address, unless the home has one by then. Nobody has taken it, so nobody misses it. */
export async function setGoogleImageForHome({ upload: image, homeId: id }: Found): Promise<boolean> {
  if (!id) return false;
  try {
    const [file] = await upload([{ name: nameAt(image.path), ...image }]);
    await saveCover({ id, image: requireRecord(file).id, known: NO_PICTURE });
    return true;
  } catch (error) {
    logError('[Pictures:uploadFailed]', error);
    return false;
  }
}

const operations = { setImage, setGoogleImageForHome, updateHomeImage };
export type HomeImageProps = typeof operations;

/** Gives a screen these operations, and forgets that a cover was set as soon as it was. */
export const withHomeImage = <Props extends Partial<HomeImageProps>>(Screen: ComponentType<Props>) =>
  function WithHomeImage(props: Omit<Props, keyof HomeImageProps>) {
    const isUpdated = useSelector(getHomeImageUpdated);
    useOnChange(isUpdated, () => isUpdated && dispatch(updateHomeImageAction.reset()));
    return <Screen {...({ ...props, ...operations } as unknown as Props)} />;
  };
