/** Asked of the browser directly: the toolkit's way also works out number formats, which holds up the start. */
export const getDeviceLocale = (): string => navigator.language || 'en-GB';

export const getTimeZone = (): string | null => Intl.DateTimeFormat().resolvedOptions().timeZone ?? null;

/** By this a screen reader chooses its voice, and the browser whether to offer a translation. */
export function setPageLanguage(language: string): void {
  document.documentElement.lang = language;
}
