/*
 * Uploads a single picture and answers with its id, its address and the size at which its second
 * thumbnail fits the frame.
 */
import { getFrame } from '@/core/config';
import { requireRecord } from '@/core/request/epics';
import type { CapturedImage } from './types';
import { upload } from './upload';

type Thumbnail = { s3_url?: string; width?: number; height?: number };

/** Stores a picture, and once for each key. It is as large as fits the screen. */
export async function storePicture(picture: CapturedImage, creationId?: string) {
  const { id, payload } = requireRecord((await upload([picture], null, undefined, creationId))[0]);
  const [, thumbnail] = (payload?.thumbnails ?? []) as Thumbnail[];
  const { s3_url: url, width, height } = thumbnail ?? {};
  if (!url || !width || !height) throw new Error('The stored picture cannot be shown');

  const frame = getFrame();
  // The smaller ratio keeps both sides inside: 2000 by 1000 in a frame of 400 by 800 gives 0.2, so
  // 400 by 200.
  const scale = Math.min(frame.width / width, frame.height / height);
  return { id, url, width: width * scale, height: height * scale };
}
