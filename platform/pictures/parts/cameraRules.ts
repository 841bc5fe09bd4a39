import type { ImageEdit } from '../images';

/** Three minutes of it stay well below what the server takes. */
export const VIDEO_BITS_PER_SECOND = 8_000_000;

export const PREVIEW: ImageEdit = { fit: { width: 640, height: 640 }, qualityPercent: 70 };

export const notLive = () => new Error('The camera is not running');

/** Gives the time recorded so far. Stopping takes a moment, which must not make a film count as too long. */
export function startStopwatch(maxDuration: number): () => number {
  const start = Date.now();
  return () => Math.min(Date.now() - start, maxDuration);
}
