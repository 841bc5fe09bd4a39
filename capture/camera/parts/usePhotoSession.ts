/*
 * Runs one visit to the camera. Pictures shot or tapped in the strip go through `add`, which
 * counts the work, logs failures and either hands a single photo over at once or gathers a series
 * until `completeSeries`. Handing over closes the camera first and then starts the upload, unless
 * the opener only wants the images. The library's picker takes a path of its own and closes the
 * camera through `closeWith`.
 */
import { useRef, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { CameraHandle } from '@/platform/pictures/camera';
import type { LocalImage } from '@/platform/pictures/localFile';
import { HapticFeedback } from '@/ui/device/haptics';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { COMPRESSION_BY_ORIGIN } from '../../constants';
import { asCaptured, shrink } from '../../upload/capturedImage';
import { Options } from '../../upload/captureService';
import {
  captureUploadAssociatePion,
  type PhotoTarget,
  uploadAssociate,
} from '../../upload/captureUploadAssociatePion';
import type { CapturedImage } from '../../upload/types';
import { useKeptWhileHidden } from '../../upload/useKeptWhileHidden';

type Session = {
  target: PhotoTarget;
  multicapture: boolean;
  returnImagesOnly: boolean;
  galleryOf?: string | null;
  close: (images?: CapturedImage[]) => void;
};

function copyOf(photo: LocalImage) {
  const { scale, qualityPercent } = COMPRESSION_BY_ORIGIN.stripPhoto;
  // A square box, since the library may tell the size of a photo as it lies on its side.
  const side = Math.round(scale * Math.max(photo.width, photo.height));
  // A photo of 4000 by 3000 gets a box of 3200 by 3200, as 0.8 * 4000 = 3200. Without a known size
  // there is no box, and only the quality is applied.
  const fit = side ? { width: side, height: side } : undefined;
  return shrink(photo, { fit, qualityPercent });
}

/** What happens between the camera's opening and its closing: photos are taken, picked, gathered and handed over. */
export function usePhotoSession({ target, multicapture, returnImagesOnly, galleryOf, close }: Session) {
  const camera = useRef<CameraHandle>(null);
  const [series, setSeries] = useState<CapturedImage[]>([]);
  // Set on closing, from the last image handed over; closing with an empty list clears it.
  const [lastPhoto, setLastPhoto] = useState<string>();
  /** Photos that are still being taken or copied. Two presses can come before the next drawing, hence the ref. */
  const pending = useRef(0);
  const [isWorking, setWorking] = useState(false);
  const isOpen = useIsMounted();

  const closeWith = useLatest((images: CapturedImage[]) => {
    setLastPhoto(images.at(-1)?.uri);
    close(images);
  });

  // The upload is not awaited, so the camera closes without waiting for the network.
  const handOver = useLatest((images: CapturedImage[]) => {
    closeWith(images);
    if (!returnImagesOnly) uploadAssociate({ ...target, images });
  });

  // Gives the series not yet handed over, in the shape that `finishUploads` can send. A gallery's
  // series is kept even with `returnImagesOnly`; otherwise that flag means nothing is kept,
  // because the images belong to the opener.
  useKeptWhileHidden(() => {
    if (!series.length) return null;
    if (galleryOf) return { kind: 'series', work: { home: galleryOf, files: series } };
    return returnImagesOnly ? null : { kind: 'album', work: { ...target, images: series } };
  });

  async function add(getPhoto: () => Promise<CapturedImage | null>) {
    // For a single photo, a second press is dropped while the first is at work. In a series they
    // may overlap: the count goes 1, 2, 1, 0, and `isWorking` ends only at 0.
    if (pending.current && !multicapture) return;
    setWorking(++pending.current > 0);
    try {
      const photo = await getPhoto();
      // The camera may have closed during the wait; a photo that comes later is dropped.
      if (!photo || !isOpen.current) return;
      if (!multicapture) return handOver([photo]);
      // Works on the newest list, since overlapping photos may finish in any order. One with the
      // same path moves to the end instead of appearing twice.
      setSeries((photos) => [...photos.filter(({ path }) => path !== photo.path), photo]);
    } catch (error) {
      const name = ERRORS.CAMERA.TAKE_PHOTOS;
      logError(name, new Error(`${name}:${(error as Error).message}`), { report: true });
    } finally {
      setWorking(--pending.current > 0);
    }
  }

  async function shoot() {
    // Thrown inside the `try` of `add`, so it is logged there and does not reach whoever pressed.
    if (!camera.current) throw new Error('NO_CAMERA_REF');
    HapticFeedback.trigger('impactLight');
    const shot = await camera.current.takePicture(COMPRESSION_BY_ORIGIN.shot);
    return shot && asCaptured(shot);
  }

  return {
    camera,
    series,
    lastPhoto,
    isWorking,
    takePicture: () => add(shoot),
    selectPickerImage: (photo: LocalImage) => add(() => copyOf(photo)),
    openImagesPicker: () =>
      captureUploadAssociatePion({
        ...target,
        returnImagesOnly,
        captureOption: Options.CAMERA_ROLL,
        multiple: multicapture,
        // Closes only after the picker's callback has returned. It uses `closeWith`, not
        // `handOver`, so `uploadAssociate` is not started from here: the picker call was given the
        // target itself.
        onSelect: (images) => setTimeout(closeWith, 0, images),
      }),
    removePhoto: (photo: CapturedImage) => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setSeries((photos) => photos.filter(({ uri }) => uri !== photo.uri));
    },
    discardSeries: () => setSeries([]),
    completeSeries: () => handOver(series),
  };
}

export type PhotoSession = ReturnType<typeof usePhotoSession>;
