import { TERMS_PRIVACY_DATA_TYPES } from '@/data/account/legalPages';

export const HTML_MESSAGE_TYPES = { SCROLL: 'scroll', CLICK: 'click' } as const;

const { SCROLL, CLICK } = HTML_MESSAGE_TYPES;
const { TERMS, PRIVACY } = TERMS_PRIVACY_DATA_TYPES;

export type PageMessage =
  { type: typeof SCROLL; position: number } | { type: typeof CLICK; button: typeof TERMS | typeof PRIVACY };

const sender = (fields: string) =>
  `function () { window.ReactNativeWebView.postMessage(JSON.stringify({ ${fields} })); }`;

/** The scripts that make a page tell what happens in it. It may have been scrolled while it was still loading. */
export const TELL_SCROLLING = `window.onscroll = ${sender(`type: '${SCROLL}', position: window.scrollY`)};
if (window.scrollY) window.onscroll();`;
export const TELL_SCROLLING_AND_LINKS = `${TELL_SCROLLING}
window.showTerms = ${sender(`type: '${CLICK}', button: '${TERMS}'`)};
window.showPrivacy = ${sender(`type: '${CLICK}', button: '${PRIVACY}'`)};`;

/** What a page says about signing in with Google, Facebook or Apple is hidden until this runs. */
export const SHOW_PROVIDERS = `
document.getElementById('providers')?.removeAttribute('hidden');`;

/** What is not JSON is no message of ours. */
export function parseMessage(text: string): PageMessage | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
