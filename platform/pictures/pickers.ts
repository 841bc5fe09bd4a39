/**
 * The system's own dialogs for choosing files. Cancelled, they give an empty list or null; refused or broken, they
 * fail. A browser opens them only right after a press, so call them before waiting for anything else.
 *
 * Files come as they are. A picture that the device cannot read comes too, 0 pixels wide and high: the server knows
 * more formats than a browser does, and refuses what is really broken.
 */
import { getDocumentAsync } from 'expo-document-picker';
import { type ImagePickerAsset, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { type FileKind, JPEG, MIME_PATTERNS, MP4, mimeOfName, newFileName } from '../parts/fileNames';
import type { LocalFile, LocalImage, LocalVideo } from './localFile';

export type FileChoice = { kinds: FileKind[]; multiple: boolean };

function fileOf({ uri, fileName, mimeType, fileSize }: ImagePickerAsset, usualType: string): LocalFile {
  const mime = mimeType ?? mimeOfName(fileName ?? uri, usualType);
  return { uri, name: fileName ?? newFileName(mime), mime, size: fileSize };
}

const imageOf = (asset: ImagePickerAsset): LocalImage => ({
  ...fileOf(asset, JPEG),
  width: Math.max(0, asset.width),
  height: Math.max(0, asset.height),
});

/** At most `limit` photos of the photo library. */
export async function pickPhotos(limit: number): Promise<LocalImage[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
  });
  return assets?.map(imageOf) ?? [];
}

/** One photo, taken with the device's own camera app. It is not added to the photo library. */
export async function pickPhotoFromCamera(): Promise<LocalImage | null> {
  const { assets } = await launchCameraAsync({ mediaTypes: 'images' });
  return assets?.[0] ? imageOf(assets[0]) : null;
}

/** On the phone these keep their `content:` addresses: the picker's own copying would block the screen. */
export async function pickFiles({ kinds, multiple }: FileChoice): Promise<LocalFile[]> {
  const type = kinds.map((kind) => MIME_PATTERNS[kind]);
  const { assets } = await getDocumentAsync({ type, multiple, copyToCacheDirectory: false });
  return (assets ?? []).map(({ uri, name, mimeType, size }) => ({
    uri,
    name,
    mime: mimeType ?? mimeOfName(name),
    size: size ?? undefined,
  }));
}

/** Of a video among its files the phone does not tell the duration. */
export async function pickVideo(source: 'library' | 'files'): Promise<LocalVideo | null> {
  if (source === 'files') return (await pickFiles({ kinds: ['video'], multiple: false }))[0] ?? null;
  const video = (await launchImageLibraryAsync({ mediaTypes: 'videos' })).assets?.[0];
  return video ? { ...fileOf(video, MP4), duration: video.duration ?? undefined } : null;
}
