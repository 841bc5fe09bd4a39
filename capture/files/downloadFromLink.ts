import { isImageURL, isPdfURL } from '@/core/links';
import { readClipboard } from '@/platform/input/clipboard';
import { askForLink } from '../links/askForLink';

type Request = {
  /** Gets the address as it was typed, or an empty list when the clipboard cannot be read. */
  onAdd: (link: string | []) => void;
};

/** Asks for the address of a PDF file or a picture, and proposes the one on the clipboard. */
export async function downloadFromLink({ onAdd }: Request): Promise<void> {
  const copied = await readClipboard();
  if (copied === null) return onAdd([]);
  await askForLink({
    proposed: isPdfURL(copied) || isImageURL(copied) ? copied : null,
    onConfirm: onAdd,
  });
}
