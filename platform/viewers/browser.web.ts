import type { BrowserLook } from './browser';

/** Links are typed by people: one that is a script must not run in the app's own page. */
const SAFE = /^(https?|mailto|tel|sms|blob):/i;

export const canOpen = async (url: string): Promise<boolean> => SAFE.test(url);

export const openOutside = async (url: string): Promise<void> => {
  if (!SAFE.test(url)) throw new Error('This kind of link cannot be opened');
  if (/^https?:|^blob:/i.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.href = url;
};

/** A browser opens every page beside the app. */
export const openPageInApp = (url: string, _look: BrowserLook): Promise<void> => openOutside(url);
