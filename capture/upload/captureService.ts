/**
 * Asks the device for pictures. Whoever cancels gives an empty list; a camera or photo library that is refused or
 * broken gives none. A browser opens its dialogs only right after a press, so call this before waiting for anything.
 */
import { showWrongKindAlert } from '@/core/alerts/alerts';
import { openDialog } from '@/core/alerts/dialog';
import { t } from '@/core/i18n/translate';
import { withProps } from '@/core/withProps';
import { pickPhotoFromCamera, pickPhotos } from '@/platform/pictures/pickers';
import { COMPRESSION_BY_ORIGIN, type CompressionType, compressTo } from '../constants';
import { asCaptured, pickAndPrepare, shrink } from './capturedImage';
import type { CapturedImage } from './types';

const MOST_PHOTOS = 10;

/** Each option is its label, in the language of the moment. */
export const Options = {
  get CAMERA() {
    return t('capture.camera');
  },
  get CAMERA_ROLL() {
    return t('capture.cameraRoll');
  },
  get FILES() {
    return t('capture.files');
  },
  PHOTO_FILE: 'photoFile',
  get CANCEL() {
    return t('capture.cancel');
  },
};

type Capture = Promise<CapturedImage[] | undefined>;

const noList = (error: unknown) => void showWrongKindAlert(error);

const fromCamera = (): Capture =>
  pickPhotoFromCamera().then((photo) => (photo ? [asCaptured(photo)] : []), noList);

const fromLibrary = (multiple: boolean, level: CompressionType | null): Capture =>
  pickPhotos(multiple ? MOST_PHOTOS : 1).then(
    (photos) =>
      Promise.all(photos.map((photo) => (level ? shrink(photo, compressTo(level)) : asCaptured(photo)))),
    noList,
  );

const fromFiles = (multiple: boolean): Capture =>
  pickAndPrepare({ kinds: ['image'], multiple }, (file) => shrink(file, COMPRESSION_BY_ORIGIN.file));

class CaptureService {
  /** For the photo library. Both stay as the last call left them. */
  multiple = true;
  compression: CompressionType | null = null;

  get menuOptions() {
    return Object.values(Options);
  }

  openCamera = fromCamera;

  /** An option that is not on the menu opens the camera. */
  captureWithOptions = (option: string, multiple = true, compression: CompressionType | null = null) => {
    this.multiple = multiple;
    this.compression = compression;
    return this.handleSelection(Math.max(0, this.menuOptions.indexOf(option)));
  };

  /** Lets the person choose where the pictures come from. */
  capture = (multiple = true): Capture => {
    this.multiple = multiple;
    return new Promise((resolve) => {
      const buttons = this.menuOptions.map((text, index) => ({
        text,
        onPress: () => resolve(this.handleSelection(index)),
      }));
      openDialog({ title: t('capture.addPhotos'), list: true, buttons, onDismiss: () => resolve([]) });
    });
  };

  async handleSelection(index: number): Capture {
    switch (this.menuOptions[index]) {
      case Options.CAMERA:
        return fromCamera();
      case Options.CAMERA_ROLL:
        return fromLibrary(this.multiple, this.compression);
      case Options.FILES:
        return fromFiles(true);
      case Options.PHOTO_FILE:
        return fromFiles(false);
      default:
        return [];
    }
  }
}

export const captureService = new CaptureService();

const entryPoints = (multiple: boolean) => ({
  capture: () => captureService.capture(multiple),
  captureWithOptions: captureService.captureWithOptions,
});

export const withCaptureService = ({ multiple = true } = {}) => withProps(entryPoints(multiple));

export const withCapture = ({ multiple = true } = {}) =>
  withProps({ ...entryPoints(multiple), openCamera: captureService.openCamera });
