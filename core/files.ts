import { copyContentToFile } from '@/platform/sharing/files';

/** How Android begins the address of a file that belongs to another app. */
export const androidContentAssets = 'content://';

const IMAGE_ENDING = /\.(png|jpe?g|bmp|tiff)$/i;
export const isImageType = (name?: string | null): boolean => IMAGE_ENDING.test(name ?? '');
export const isPDFType = (name?: string | null): boolean => /\.pdf$/i.test(name ?? '');

/**
 * Whether a picture on the device is of a kind that most browsers cannot draw: an iPhone's camera and scanners store such.
 * The server's copy they can. `url` is "blob:…" where a browser was given the file.
 */
export const isUndrawable = (url?: string | null, mime?: string | null): boolean =>
  Boolean(url?.startsWith('blob:')) && /^image\/(hei[cf]|tiff)/.test(mime ?? '');

/** How the addresses of the device's photo library begin. */
export const ASSETS_PREFIX = 'assets-library://';

export const JPEG_MIME = 'image/jpeg';
export const MP4_MIME = 'video/mp4';
export const imageType = (extension: string): string =>
  extension === 'jpg' ? JPEG_MIME : `image/${extension}`;
export const pdfType = (): string => 'application/pdf';

/** A bare path, for what cannot read file addresses. */
export const getFilePath = (path: string): string => path.replace('file://', '');

/** Uploads need an address: a bare path becomes one, what already is one stays as it is. */
export const resolvePlatformSpecificFilePath = (path: string): string =>
  /^(file|content|blob|data|https?):/i.test(path) ? path : `file://${path}`;

type PickedFile = { uri: string; type?: string | null };

/** Gives a file of another app a path of its own; when that fails, the address it came with serves. */
export const resolveAndroidContentPath = async ({ uri, type }: PickedFile) => {
  const extension = type?.split('/')[1]?.replace('jpeg', 'jpg') ?? '';
  const path = await copyContentToFile(uri, /^\w+$/.test(extension) ? extension : '').catch(() => uri);
  return { path, uri: path, type, mime: type };
};
