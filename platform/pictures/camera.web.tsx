/*
 * Gives a page the same camera as the phone's, from a live stream where the browser offers one and
 * otherwise through the file dialog. The live one opens a stream, plays it in a video element and
 * only then becomes `live`; pictures, films, torch and code reading all wait for that status.
 * Pictures are drawn from the video's current frame, while films are recorded from the stream
 * itself. Unmounting closes the stream and settles pending pictures and films with null.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { drawEdited, LARGEST_CANVAS, toJpeg } from '../parts/canvas.web';
import { JPEG, newFileName } from '../parts/fileNames';
import type { Geometry } from '../parts/imageGeometry';
import type { CameraHandle, CameraProps, CameraStatus } from './camera';
import { editImage } from './images';
import { notLive, PREVIEW } from './parts/cameraRules';
import {
  closeStream,
  FULL_HD,
  FULL_RESOLUTION,
  openStream,
  type Recording,
  setTorch,
  startRecording,
} from './parts/cameraStream.web';
import { readCodes } from './parts/codeReader.web';
import { chooseFiles, withDuration } from './parts/fileDialog.web';
import { useUntilUnmount } from './parts/useUntilUnmount';

/**
 * This trims only what is shown: a picture is drawn from the whole frame, so it can hold more than
 * the screen does.
 */
const COVERING = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

/** A browser gives a page the camera only over https, or on the server's own machine. */
export const hasLiveCamera = () => Boolean(navigator.mediaDevices);

/**
 * The key mounts a new camera when the mode changes, as the stream's size is chosen only once per
 * mount.
 */
export const Camera = (props: CameraProps) =>
  hasLiveCamera() ? <LiveCamera key={props.mode ?? 'photo'} {...props} /> : <DialogCamera {...props} />;

/**
 * Tells the first status too, then each change. A new `onStatus` function alone causes no further
 * report.
 */
function useStatusReport(status: CameraStatus, onStatus: CameraProps['onStatus']) {
  const tell = useEffectEvent((news: CameraStatus) => onStatus?.(news));
  useEffect(() => void tell(status), [status]);
}

function LiveCamera({ ref, mode = 'photo', light = 'off', onCode, onStatus, style, testID }: CameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const recording = useRef<Recording>(null);
  const [stream, setStream] = useState<MediaStream>();
  const [status, setStatus] = useState<CameraStatus>('starting');
  const untilUnmount = useUntilUnmount();
  // A boolean, so that a new `onCode` function on each render does not restart the reader.
  const readsCodes = !!onCode;
  // Chosen once: a screen that pauses its reading must not restart the camera.
  const [size] = useState(mode === 'video' || readsCodes ? FULL_HD : FULL_RESOLUTION);

  useStatusReport(status, onStatus);

  // The cleanup waits for the opening itself, so a stream that arrives after the unmount is closed
  // too. Its empty handler is there because a failed opening leaves nothing to close.
  useEffect(() => {
    const opening = openStream(size, mode === 'video');
    opening.then(setStream, ({ name }) => setStatus(name === 'NotAllowedError' ? 'refused' : 'unavailable'));
    return () => void opening.then(closeStream, () => {});
  }, [size, mode]);

  // `ended` comes when the device is lost, not when `closeStream` stops the track.
  useEffect(() => {
    if (!stream || !video.current) return;
    const breakOff = () => setStatus('unavailable');
    stream.getVideoTracks()[0]?.addEventListener('ended', breakOff);
    video.current.srcObject = stream;
    video.current.play().then(() => setStatus('live'), breakOff);
  }, [stream]);

  useEffect(() => {
    if (stream && status === 'live') setTorch(stream, light !== 'off');
  }, [stream, status, light]);

  const handOver = useEffectEvent((text: string) => onCode?.(text));
  useEffect(() => {
    if (readsCodes && status === 'live' && video.current)
      return readCodes(video.current, handOver, () => setStatus('unavailable'));
  }, [readsCodes, status]);

  // Throws at once, which the async methods below turn into a rejection. The frame is taken at the
  // call, before any encoding.
  function drawFrame(edit: Geometry = {}) {
    if (status !== 'live' || !video.current) throw notLive();
    const { videoWidth: width, videoHeight: height } = video.current;
    return drawEdited(video.current, { width, height }, edit);
  }

  // Made anew on each render, so the methods see the current status and stream. The recording
  // lives in a ref, so a later `stopRecording` still reaches it.
  useImperativeHandle(ref, () => ({
    takePicture: async ({ qualityPercent }) =>
      untilUnmount(toJpeg(drawFrame(), newFileName(JPEG), qualityPercent)),
    async takePreview() {
      const canvas = drawFrame(PREVIEW);
      const uri = canvas.toDataURL(JPEG, PREVIEW.qualityPercent / 100);
      return { uri, name: newFileName(JPEG), mime: JPEG, width: canvas.width, height: canvas.height };
    },
    async record({ maxDuration }) {
      if (status !== 'live' || !stream) throw notLive();
      if (recording.current?.isRunning()) throw new Error('The camera is recording already');
      recording.current = startRecording(stream, maxDuration);
      return untilUnmount(recording.current.film);
    },
    stopRecording: () => recording.current?.stop(),
  }));

  return (
    <View style={style} testID={testID} aria-hidden>
      <video ref={video} muted playsInline disablePictureInPicture style={COVERING} />
    </View>
  );
}

const DIALOG: CameraHandle = {
  async takePicture({ qualityPercent }) {
    const [photo] = await chooseFiles({ kinds: ['image'], capture: true });
    if (!photo) return null;
    const { uri } = photo;
    // The chosen file's address is released whether the edit succeeds or fails; the result has its
    // own.
    return editImage({ uri }, { fit: LARGEST_CANVAS, qualityPercent }).finally(() =>
      URL.revokeObjectURL(uri),
    );
  },
  takePreview: () => Promise.reject(notLive()),
  async record() {
    const [film] = await chooseFiles({ kinds: ['video'], capture: true });
    return film ? withDuration(film) : null;
  },
  stopRecording() {},
};

function DialogCamera({ ref, onStatus, style, testID }: CameraProps) {
  useStatusReport('dialog', onStatus);
  useImperativeHandle(ref, () => DIALOG);
  return <View style={style} testID={testID} />;
}
