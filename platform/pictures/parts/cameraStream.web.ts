import { newFileName } from '../../parts/fileNames';
import type { LocalVideo } from '../localFile';
import { startStopwatch, VIDEO_BITS_PER_SECOND } from './cameraRules';

/** Wishes: the browser gives the nearest that the camera has. Unasked, it gives 640 by 480. */
export const FULL_RESOLUTION = { width: 4096, height: 3072 };
export const FULL_HD = { width: 1920, height: 1080 };

/** The first plays on every device; not every browser can write it. */
const VIDEO_FORMATS = ['video/mp4;codecs=avc1.640028,mp4a.40.2', 'video/webm'];

/** In bytes. Stopped at once, the recorder gives a header that nothing can play. */
const SMALLEST_FILM = 2048;

export async function openStream(size: typeof FULL_HD, withSound: boolean): Promise<MediaStream> {
  const open = (audio: boolean) =>
    navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', ...size }, audio });
  return withSound ? open(true).catch(() => open(false)) : open(false);
}

export function closeStream(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

/** Most cameras have no torch, and stay as they are. */
export function setTorch(stream: MediaStream, torch: boolean): void {
  const [track] = stream.getVideoTracks();
  if (!track || !('torch' in (track.getCapabilities?.() ?? {}))) return;
  const advanced = [{ torch } as MediaTrackConstraintSet];
  track.applyConstraints({ ...track.getConstraints(), advanced }).catch(() => {});
}

export type Recording = { film: Promise<LocalVideo>; stop: () => void; isRunning: () => boolean };

/** It also ends, with what it has, when the stream does. */
export function startRecording(stream: MediaStream, maxDuration: number): Recording {
  const mimeType = VIDEO_FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(stream, { mimeType, videoBitsPerSecond: VIDEO_BITS_PER_SECOND });
  const stop = () => recorder.stop();
  recorder.start();
  const recorded = startStopwatch(maxDuration);
  const limit = setTimeout(stop, maxDuration);

  const film = new Promise<LocalVideo>((resolve, reject) => {
    recorder.onerror = () => reject(new Error('The recording broke off'));
    // Without a time slice there is one piece, at the end.
    recorder.ondataavailable = ({ data }) => {
      clearTimeout(limit);
      if (data.size < SMALLEST_FILM) return reject(new Error('The recording ended before it held a picture'));
      const mime = data.type.replace(/;.*/, ''); // without its list of codecs
      const uri = URL.createObjectURL(data.slice(0, data.size, mime));
      resolve({ uri, name: newFileName(mime), mime, size: data.size, duration: recorded() });
    };
  });
  return { film, stop, isRunning: () => recorder.state === 'recording' };
}
