export const JPEG = 'image/jpeg';
export const MP4 = 'video/mp4';

export const MIME_PATTERNS = { image: 'image/*', video: 'video/*', pdf: 'application/pdf' };
export type FileKind = keyof typeof MIME_PATTERNS;

/** Of two endings for one type, the first is the one that new files get. */
const TYPES = new Map([
  ['jpg', JPEG],
  ['jpeg', JPEG],
  ['png', 'image/png'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['avif', 'image/avif'],
  ['heic', 'image/heic'],
  ['heif', 'image/heif'],
  ['pdf', 'application/pdf'],
  ['mp4', MP4],
  ['mov', 'video/quicktime'],
  ['webm', 'video/webm'],
]);

const ENDING = /\.(\w+)$/;

/** For a file whose type the device does not tell. */
export const mimeOfName = (name: string, otherwise = 'application/octet-stream'): string =>
  TYPES.get(ENDING.exec(name)?.[1]?.toLowerCase() ?? '') ?? otherwise;

export const endingOfMime = (mime: string): string | undefined =>
  [...TYPES].find(([, type]) => type === mime)?.[0];

let named = 0;

/** "1767225600000-0": no two are alike, also within one millisecond. */
export const uniqueStamp = (): string => `${Date.now()}-${named++}`;

/** "image-1767225600000-0.jpg" */
export function newFileName(mime: string): string {
  const [kind, format] = mime.split('/');
  return `${kind}-${uniqueStamp()}.${endingOfMime(mime) ?? format}`;
}

/** What the JPEG copy of a picture is called. */
export const jpegName = (original?: string): string =>
  original ? `${original.replace(ENDING, '')}.jpg` : newFileName(JPEG);
