/*
 * Shares through the browser's share sheet, and falls back where that does not open: words go to
 * the clipboard, files among the downloads. Files are first fetched with downloadCopy and then
 * passed to shareCopies.
 */
import { copyText } from '../input/clipboard';
import { saveFile } from './saveFile.web';
import type { ShareWords, WordsOutcome } from './share';

/** Whether the browser's share sheet opened. Many have none, and none opens long after the press. */
async function offer(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false;
  try {
    await navigator.share(content);
    return true;
  } catch (error) {
    // Closing the sheet without a choice rejects with AbortError. That counts as opened, so a
    // cancelled share is not followed by a copy or a download.
    return error instanceof DOMException && error.name === 'AbortError';
  }
}

export async function shareWords({ title, message }: ShareWords): Promise<WordsOutcome> {
  if (await offer({ title, text: message })) return 'shared';
  return (await copyText(message || title || '')) ? 'copied' : 'refused';
}

export async function downloadCopy(url: string, fileName: string, type: string): Promise<File> {
  const answer = await fetch(url, { cache: 'no-store' });
  if (!answer.ok) throw new Error(`The file could not be fetched: ${answer.status}`);
  return new File([await answer.blob()], fileName, { type });
}

export async function shareCopies(files: File[], { title, message }: ShareWords = {}): Promise<void> {
  if (!(await offer({ files, title, text: message }))) files.forEach(saveFile);
}
