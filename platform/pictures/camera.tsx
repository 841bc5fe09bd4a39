import { CameraView } from 'expo-camera';
import { File } from 'expo-file-system';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { JPEG, MP4, newFileName } from '../parts/fileNames';
import { saveJpeg } from '../parts/saveJpeg';
import type { LocalImage, LocalVideo } from './localFile';
import { notLive, PREVIEW, startStopwatch, VIDEO_BITS_PER_SECOND } from './parts/cameraRules';
import { useCameraAccess } from './parts/useCameraAccess';
import { useUntilUnmount } from './parts/useUntilUnmount';

export type CameraStatus =
  | 'starting'
  | 'live'
  /** A browser on plain http shows nothing and reads no codes: `takePicture` and `record` open the device's own camera. */
  | 'dialog'
  /** Keep the camera mounted under what explains this: the phone's starts once it is allowed in the settings. */
  | 'refused'
  /** There is none, another app has it, or it broke off. */
  | 'unavailable';

/**
 * Each call fails unless the status is `live` or `dialog`, and gives null when the dialog is cancelled or the camera
 * is removed first. A browser opens the dialog only right after a press.
 */
export type CameraHandle = {
  /** An upright JPEG at the camera's full resolution. `qualityPercent` runs from 0 to 100. */
  takePicture: (options: { qualityPercent: number }) => Promise<LocalImage | null>;
  /** A small, silent still for looking at what is in view. Its address is `data:`, so nothing is left behind. Only when `live`. */
  takePreview: () => Promise<LocalImage | null>;
  /** Films in 1080p until `stopRecording`, or for `maxDuration` ms. The dialog knows no limit: see the result's `duration`. */
  record: (options: { maxDuration: number }) => Promise<LocalVideo | null>;
  stopRecording: () => void;
};

export type CameraProps = {
  ref?: Ref<CameraHandle>;
  /** `video` is for `record` alone. It asks for the microphone, and films without sound when that is refused. */
  mode?: 'photo' | 'video';
  /** A browser has no flash: there it lights the torch, where it may. */
  light?: 'off' | 'flash' | 'torch';
  /** Gets the text of a QR code, again and again while the code is in view. */
  onCode?: (text: string) => void;
  onStatus?: (status: CameraStatus) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Android waits without a word for a camera that another app holds. */
const START_TIMEOUT = 10_000;

/** Without it the device's own camera is opened for each picture. */
export const hasLiveCamera = () => true;

/** The back camera's picture, covering its box. It runs while it is mounted; buttons and texts are laid over it. */
export const Camera = (props: CameraProps) => <CameraInMode key={props.mode ?? 'photo'} {...props} />;

function CameraInMode({ ref, mode = 'photo', light = 'off', onCode, onStatus, style, testID }: CameraProps) {
  const view = useRef<CameraView>(null);
  const access = useCameraAccess(mode === 'video');
  const [running, setRunning] = useState<CameraStatus>('starting');
  const status = access?.camera === false ? 'refused' : running;
  // The native calls never answer once their view is gone.
  const untilUnmount = useUntilUnmount();

  const tell = useEffectEvent((news: CameraStatus) => onStatus?.(news));
  useEffect(() => void tell(status), [status]);

  const isOpening = access?.camera && running === 'starting';
  useEffect(() => {
    if (!isOpening) return;
    const timer = setTimeout(() => setRunning('unavailable'), START_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isOpening]);

  const whenLive = <Result,>(work: (camera: CameraView) => Promise<Result>) =>
    view.current && status === 'live' ? untilUnmount(work(view.current)) : Promise.reject(notLive());

  useImperativeHandle(ref, () => ({
    takePicture: ({ qualityPercent }) => whenLive((camera) => takePicture(camera, qualityPercent)),
    takePreview: () => whenLive(takePreview),
    record: ({ maxDuration }) => whenLive((camera) => record(camera, maxDuration)),
    stopRecording: () => view.current?.stopRecording(),
  }));

  return (
    <View style={style} testID={testID}>
      {access?.camera && (
        <CameraView
          ref={view}
          style={StyleSheet.absoluteFill}
          mode={mode === 'video' ? 'video' : 'picture'}
          flash={light === 'flash' ? 'on' : 'off'}
          enableTorch={light === 'torch'}
          animateShutter={false}
          mute={!access.microphone}
          videoQuality="1080p"
          videoBitrate={VIDEO_BITS_PER_SECOND}
          barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
          // `data` is shortened for display; `raw` is what the code holds.
          onBarcodeScanned={onCode && (({ raw, data }) => onCode(raw ?? data))}
          onCameraReady={() => setRunning('live')}
          onMountError={() => setRunning('unavailable')}
        />
      )}
    </View>
  );
}

async function takePicture(camera: CameraView, qualityPercent: number): Promise<LocalImage> {
  const { uri, width, height } = await camera.takePictureAsync({ quality: qualityPercent / 100 });
  return { uri, width, height, name: newFileName(JPEG), mime: JPEG, size: new File(uri).size };
}

async function takePreview(camera: CameraView): Promise<LocalImage> {
  const bitmap = await camera.takePictureAsync({ pictureRef: true, shutterSound: false });
  const { uri, width, height, base64 } = await saveJpeg(bitmap, PREVIEW, { base64: true });
  new File(uri).delete();
  return { uri: `data:${JPEG};base64,${base64}`, width, height, name: newFileName(JPEG), mime: JPEG };
}

async function record(camera: CameraView, maxDuration: number): Promise<LocalVideo> {
  const recorded = startStopwatch(maxDuration);
  const film = await camera.recordAsync({ maxDuration: Math.ceil(maxDuration / 1000) });
  if (!film) throw notLive();
  const { uri } = film;
  return { uri, name: newFileName(MP4), mime: MP4, size: new File(uri).size, duration: recorded() };
}
