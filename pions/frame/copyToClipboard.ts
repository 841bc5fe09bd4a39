import { copyText } from '@/platform/input/clipboard';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

/** Says so only when the device has taken it. */
export async function copyToClipboard(text?: string | null) {
  if (await copyText(text ?? '')) actionOverlays.textCopied();
}
