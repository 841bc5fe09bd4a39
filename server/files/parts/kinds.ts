import { readParts } from './readParts.ts';

export type FileKind = 'image' | 'pdf' | 'video' | 'scene';

export interface Kind {
  kind: FileKind;
  extension: string;
  mime: string;
}

const image = (extension: string, mime = `image/${extension}`): Kind => ({ kind: 'image', extension, mime });
const video = (extension: string, mime = `video/${extension}`): Kind => ({ kind: 'video', extension, mime });
export const PDF: Kind = { kind: 'pdf', extension: 'pdf', mime: 'application/pdf' };
/** Kept as it is, under a name that no browser runs. */
const OTHER: Kind = { kind: 'scene', extension: 'bin', mime: 'application/octet-stream' };

/** One wrapping holds sound, moving and still pictures; the word behind "ftyp" says which. */
const HEIC = ['heic', 'heix', 'heim', 'heis', 'hevc', 'hevx', 'mif1', 'msf1'].map((brand) => `ftyp${brand}`);

/** What stands at which byte: one of these. The first that fits, counts. */
const SIGNATURES: [at: number, bytes: string[], kind: Kind][] = [
  [0, ['\xff\xd8\xff'], image('jpg', 'image/jpeg')],
  [0, ['\x89PNG\r\n\x1a\n'], image('png')],
  [0, ['GIF87a', 'GIF89a'], image('gif')],
  [8, ['WEBP'], image('webp')],
  [0, ['II*\0', 'MM\0*'], image('tif', 'image/tiff')],
  [8, ['AVI '], video('avi', 'video/x-msvideo')],
  [0, ['\x1a\x45\xdf\xa3'], video('mkv', 'video/x-matroska')],
  [4, ['ftypavif', 'ftypavis'], image('avif')],
  [4, HEIC, image('heic')],
  [4, ['ftyp3g'], video('3gp', 'video/3gpp')],
  [4, ['ftypM4A'], OTHER],
  // The oldest films begin without a brand.
  [4, ['ftypqt', 'moov', 'mdat', 'wide', 'free', 'skip'], video('mov', 'video/quicktime')],
  [4, ['ftyp'], video('mp4')],
];

/** How much of a file tells its kind. */
const HEAD = 1100;

/** What a file is, told by how it begins. */
export async function kindOf(path: string): Promise<Kind> {
  const head = await readParts(path, (read) => read(0, HEAD));
  const text = head.toString('latin1');
  const found = SIGNATURES.find(([at, bytes]) => bytes.some((one) => text.startsWith(one, at)))?.[2];
  if (found?.extension === 'mkv' && text.includes('webm')) return video('webm');
  // Its first box is short, so a HEIC begins with zeros. Anything else would be kept as one that cannot be decoded.
  if (found?.extension === 'heic' && !text.startsWith('\0\0')) return OTHER;
  if (found) return found;
  if (/^BM.{4}\0{4}/s.test(text)) return image('bmp');
  // Some writers put a few bytes before the header of a document, and readers accept it.
  return text.includes('%PDF-') ? PDF : OTHER;
}
