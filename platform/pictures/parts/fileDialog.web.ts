import { loadImage } from '../../parts/canvas.web';
import { type FileKind, MIME_PATTERNS, mimeOfName } from '../../parts/fileNames';
import { withTimeout } from '../../parts/withTimeout';
import { type LocalFile, type LocalImage, type LocalVideo, WrongKindError } from '../localFile';

/** Some browsers read nothing of a video until it is played, and never say so. */
const METADATA_TIMEOUT = 5000;

type FileDialog = {
  kinds: FileKind[];
  multiple?: boolean;
  /** A phone opens its camera in place of its files; a desktop does not mind it. */
  capture?: boolean;
};

const showDialog = ({ kinds, multiple = false, capture }: FileDialog) =>
  new Promise<File[]>((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.hidden = true;
    input.accept = kinds.map((kind) => MIME_PATTERNS[kind]).join();
    input.multiple = multiple;
    if (capture) input.setAttribute('capture', 'environment');
    const finish = () => {
      resolve(Array.from(input.files ?? []));
      input.remove();
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Outside the page, some browsers forget the input while its dialog is open.
    document.body.append(input);
    input.click();
  });

const mimeOf = (file: File) => file.type || mimeOfName(file.name);

export async function chooseFiles(dialog: FileDialog): Promise<LocalFile[]> {
  // Unasked by a press, the browser shows no dialog and sends no event.
  if (navigator.userActivation?.isActive === false)
    throw new Error('Files can be chosen only right after a press');
  const files = await showDialog(dialog);

  // The dialog only suggests the kinds: "All files" is one click away.
  const isWanted = (file: File) =>
    dialog.kinds.some((kind) => mimeOf(file).startsWith(MIME_PATTERNS[kind].replace('*', '')));
  if (!files.every(isWanted))
    throw new WrongKindError(`Only files of these kinds can be chosen: ${dialog.kinds.join(', ')}`);

  return files.map((file) => ({
    uri: URL.createObjectURL(file),
    name: file.name,
    mime: mimeOf(file),
    size: file.size,
  }));
}

export async function withPixelSize(file: LocalFile): Promise<LocalImage> {
  const { width, height } = await loadImage(file.uri).catch(() => ({ width: 0, height: 0 }));
  return { ...file, width, height };
}

export async function withDuration(file: LocalFile): Promise<LocalVideo> {
  const video = document.createElement('video');
  const loading = new Promise((resolve) => {
    video.preload = 'metadata';
    video.onloadedmetadata = resolve;
    video.onerror = resolve;
    video.src = file.uri;
  });
  await withTimeout(loading, METADATA_TIMEOUT, null);
  return Number.isFinite(video.duration) ? { ...file, duration: Math.round(video.duration * 1000) } : file;
}
