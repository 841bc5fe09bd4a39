import { showAlert } from '@/core/alerts/showAlert';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { JPEG_MIME, pdfType } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { isURL } from '@/core/links';
import { withProps } from '@/core/withProps';
import { downloadCopy, type ShareWords, shareCopies, shareWords } from '@/platform/sharing/share';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

/** Nothing here fails towards its caller: what goes wrong is logged, and no share sheet opens. */

export const SHAREABLE_FILE_TYPES = { IMAGE: 'image', PDF: 'pdf' } as const;
type FileType = (typeof SHAREABLE_FILE_TYPES)[keyof typeof SHAREABLE_FILE_TYPES];

const FORMATS = {
  image: { extension: 'jpeg', mime: JPEG_MIME },
  pdf: { extension: 'pdf', mime: pdfType() },
};

const DEFAULT_NAME = 'Photo';
/** In characters of up to four bytes; a file name holds 255 bytes. */
const LONGEST_NAME = 60;

/**
 * The name is somebody's title. It must neither lead out of the folder nor hide the file. Android throws on a file's
 * address with "[", "]" or "|", the only signs that it does not allow and that are not escaped on the way there.
 */
function safeName(name?: string | null) {
  const allowed = (name ?? '')
    .replaceAll('[', '(')
    .replaceAll(']', ')')
    .replace(/[\p{Cc}/\\:*?"<>|]/gu, '-')
    .replace(/^[.\s]+/, '');
  return [...allowed].slice(0, LONGEST_NAME).join('').trim() || DEFAULT_NAME;
}

async function download(url: string, type: FileType, name?: string | null) {
  const { extension, mime } = FORMATS[type];
  try {
    return await downloadCopy(url, `${safeName(name)}.${extension}`, mime);
  } catch (error) {
    logError(ERRORS.SHARE.GET_FILE_PATH, error);
    throw error;
  }
}

/** A link comes from the server some time after the press that asked for it. The press of this alert is a new one. */
const askForPress = (title: string | null, message: string) =>
  showAlert(title ?? '', message, [
    { text: t('header.cancel'), style: 'cancel' },
    { text: t('pion.menu.shareButtonLabel'), onPress: () => shareText(title, message) },
  ]);

export async function shareText(title: string | null = 'Title', message = ''): Promise<void> {
  try {
    const outcome = await shareWords({ title: title ?? undefined, message });
    if (outcome === 'copied') actionOverlays[isURL(message) ? 'linkCopied' : 'textCopied']();
    if (outcome === 'refused') askForPress(title, message);
  } catch (error) {
    logError(ERRORS.SHARE.TEXT, error);
  }
}

export async function shareFile(
  url: string,
  type: FileType = SHAREABLE_FILE_TYPES.IMAGE,
  { name, title, message }: ShareWords & { name?: string | null } = {},
): Promise<void> {
  try {
    await shareCopies([await download(url, type, name)], {
      ...(title && { title }),
      ...(message && { message }),
    });
  } catch (error) {
    logError(ERRORS.SHARE.FILE, error);
  }
}

type SharedFile = { url: string; type?: FileType; name?: string };

/** Several at once, each as what it is. No two may have one name; photos need none. */
export async function shareFiles(files: readonly SharedFile[]): Promise<void> {
  try {
    const copies = files.map(({ url, type = SHAREABLE_FILE_TYPES.IMAGE, name }, index) =>
      download(url, type, name ?? `${DEFAULT_NAME}${index}`),
    );
    await shareCopies(await Promise.all(copies));
  } catch (error) {
    logError(ERRORS.SHARE.IMGS, error);
  }
}

export const shareImages = (urls: readonly string[] = []) => shareFiles(urls.map((url) => ({ url })));

export type WithShareText = { shareText: typeof shareText };
export const withShareText = withProps<WithShareText>({ shareText });
export const withShareFile = withProps({ shareFile });
export const withShareImages = withProps({ shareImages });
