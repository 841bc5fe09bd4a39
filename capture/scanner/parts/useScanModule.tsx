import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { isWeb } from '@/core/config';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { Paper } from '@/platform/paper/usePaper';
import { Camera, type CameraHandle, type CameraStatus } from '@/platform/pictures/camera';
import { editImage } from '@/platform/pictures/images';
import type { LocalImage } from '@/platform/pictures/localFile';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { COMPRESSION_BY_ORIGIN } from '../../constants';
import { type Insets, partInFrame } from './scanPage';
import { useStillPage } from './useStillPage';

type Options = {
  paper: Paper;
  /** Of the frame into which a type plate is held. Without it a document is looked for. */
  plateFrame?: Insets;
  isOn: boolean;
  hasLight: boolean;
  onPicture: (picture: LocalImage) => void;
};

/**
 * The live camera, and what is made of its pictures. A document is cut from the picture, and captured by itself once it
 * lies still. What cannot be cut is kept whole.
 */
export function useScanModule({ paper, plateFrame, isOn, hasLight, onPicture }: Options) {
  const camera = useRef<CameraHandle>(null);
  const [status, setStatus] = useState<CameraStatus>('starting');
  // Two presses can come before the next drawing, hence the ref.
  const isBusy = useRef(false);
  const [isCapturing, setCapturing] = useState(false);
  const isMounted = useIsMounted();

  async function cut(picture: LocalImage) {
    if (!plateFrame) return paper.straighten(picture);
    // The device's own camera has shown no frame.
    if (status === 'dialog') return picture;
    // The app stays upright when the phone is turned, but the picture does not. A computer's camera is always wide.
    const isSideways = !isWeb && picture.width > picture.height;
    return editImage(picture, {
      crop: partInFrame(picture, plateFrame, isSideways),
      ...COMPRESSION_BY_ORIGIN.cutPlate,
    });
  }

  async function capture() {
    if (isBusy.current || !camera.current) return;
    isBusy.current = true;
    setCapturing(true);
    try {
      const { scannedPlate, scannedDocument } = COMPRESSION_BY_ORIGIN;
      const picture = await camera.current.takePicture(plateFrame ? scannedPlate : scannedDocument);
      const page = picture && (await cut(picture).catch(() => picture));
      if (page && isMounted.current) onPicture(page);
    } catch (error) {
      logError(ERRORS.CAMERA.TAKE_PHOTOS, error);
    } finally {
      isBusy.current = false;
      setCapturing(false);
    }
  }

  const looks = useStillPage({
    camera,
    findOutline: paper.findOutline,
    enabled: isOn && !plateFrame && status === 'live' && !isCapturing,
    onStill: capture,
  });

  const light = plateFrame ? 'flash' : 'torch';
  const view = isOn && (
    <Camera
      ref={camera}
      light={hasLight ? light : 'off'}
      onStatus={setStatus}
      style={StyleSheet.absoluteFill}
    />
  );
  return { view, status, looks, isCapturing, capture };
}
