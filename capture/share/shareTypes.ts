import { SHARE_EXTENSION } from '@/core/constants/pions';
import type { SharedFile, SharedItem } from '@/platform/sharing/sharedItems';

/**
 * What becomes of the things that another app shares: the first of them decides, and each type is also that of the new
 * item. Only a file can be a photo or a document. A text that reads like a path stays a text, or another app could have
 * this one send its own files.
 */
const TYPES = { URL: 'url', PHOTO: 'photo', PDF: 'pdf', NOTE: 'note' } as const;
export type ShareType = (typeof TYPES)[keyof typeof TYPES];

const SUPPORTED_IMAGES = ['jpg', 'jpeg', 'png', 'bmp', 'tif', 'tiff'];

export const isFile = (item: SharedItem): item is SharedFile => 'uri' in item;

/** What its name ends in, and what its sender calls it. A name may end in anything: "Lease 1.2". */
const kindsOf = ({ name, mime }: SharedFile) =>
  [name.replace(/^.*\./, ''), mime.replace(/^.*\/(x-ms-)?/, '')].map((kind) => kind.toLowerCase());

const isUrl = (text: string) => /^https?:\/\//.test(text);

function getPionType(item?: SharedItem): ShareType | null {
  if (!item) return null;
  if (!isFile(item)) {
    if (!item.text) return null;
    return isUrl(item.text) ? TYPES.URL : TYPES.NOTE;
  }
  const kinds = kindsOf(item);
  if (kinds.some((kind) => SUPPORTED_IMAGES.includes(kind))) return TYPES.PHOTO;
  if (kinds.includes('pdf')) return TYPES.PDF;
  return item.text === undefined ? null : TYPES.NOTE;
}

export const ShareTypeHelper = {
  TYPES,
  getPionType,
  /** Its content goes up as files, into an item that is made first. */
  shouldCreateFileFirst: (type: ShareType) => type === TYPES.PHOTO || type === TYPES.PDF,
};

/** What the new item holds from the start. */
export function payloadOf(type: ShareType, [first]: readonly SharedItem[]) {
  const text = first?.text ?? '';
  const content = {
    [TYPES.PHOTO]: { files: [] },
    [TYPES.PDF]: {},
    [TYPES.URL]: { url: text },
    [TYPES.NOTE]: { content: text },
  };
  return { ...content[type], source: SHARE_EXTENSION };
}
