import { getCalendars, getLocales } from 'expo-localization';

/** The language the person has set on the device or in the browser, as a tag: "sv-SE", "en-US", "de". */
export const getDeviceLocale = (): string => getLocales()[0]?.languageTag ?? 'en-GB';

/** "Europe/Stockholm" */
export const getTimeZone = (): string | null => getCalendars()[0]?.timeZone ?? null;

/** A phone's screen reader takes its voice from the device. */
export const setPageLanguage = (_language: string): void => {};
