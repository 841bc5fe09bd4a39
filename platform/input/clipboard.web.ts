import { withTimeout } from '../parts/withTimeout';

/** The browser may ask before it lets the page read, and waits for ever when the question is ignored. */
const ANSWER_TIME = 10_000;

export const READS_ONLY_ON_PRESS: boolean = true;

/** The text goes in through the event. A hidden field to copy from would take the focus, and so end an edit. */
function copyByCommand(text: string): boolean {
  const copying = new AbortController();
  const options = { signal: copying.signal, capture: true };
  let isCopied = false;
  const handleCopy = (event: ClipboardEvent) => {
    event.preventDefault();
    event.stopPropagation();
    event.clipboardData?.setData('text/plain', text);
    isCopied = true;
  };

  // With nothing selected, some browsers run the command only for a page that claims it beforehand.
  addEventListener('beforecopy', (event) => event.preventDefault(), options);
  addEventListener('copy', handleCopy, options);
  document.execCommand('copy');
  copying.abort();
  return isCopied;
}

/** A page on plain http has no `navigator.clipboard`. There the old command copies, during a press. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copyByCommand(text);
  }
}

export async function readClipboard(): Promise<string | null> {
  if (!navigator.clipboard?.readText || navigator.userActivation?.isActive === false) return null;
  return withTimeout(navigator.clipboard.readText(), ANSWER_TIME, null).catch(() => null);
}
