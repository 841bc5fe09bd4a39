/*
 * Reads from the `general` slice who is signed in, the language, the home, the pending error and
 * the installed update. The functions take the whole state and change nothing, and the broader
 * ones are built on the narrow ones, as `currentUser` is on `userId`. `presence.ts` compares
 * `userId` after each action to learn that a session has ended or that somebody is back.
 */
import { APP_INIT_STATE } from '@/core/constants/app';
import { languages, type ShortenedLocale, toAppLocale } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { getAppVersion, getBuildNumber } from '@/platform/system/device';
import type { AppErrorOptions } from './actions';

const general = (state: RootState) => state.get('general');

/**
 * A missing id comes out as null, never as undefined, so that the strict comparisons in
 * `presence.ts` know a single value for nobody.
 */
export const userId = (state: RootState): string | null => general(state).get('userId') ?? null;
/** The slice keeps only a flag that somebody signed in, never the token. */
export const isAuthenticated = (state: RootState): boolean => general(state).get('token') !== null;
export const language = (state: RootState): string => general(state).get('language');
/** Keys the guidance, whatever label the language was stored with. */
export const shortenedLanguage = (state: RootState): ShortenedLocale =>
  languages[toAppLocale(language(state))].shortenedName;
export const currentHomeId = (state: RootState): string | null => general(state).get('currentHomeId') ?? null;
export const isFirstAppInit = (state: RootState): boolean =>
  general(state).get('appInit') === APP_INIT_STATE.FIRST_INIT;
export const appFirstInitTime = (state: RootState): number | undefined =>
  general(state).get('appFirstInitTime');

/**
 * Builds a new object on each call, so two results for the same state are equal in content but
 * never identical.
 */
export const currentUser = (state: RootState) => {
  const slice = general(state);
  return {
    id: userId(state),
    email: slice.get('email'),
    firstName: slice.get('firstName') || '',
    lastName: slice.get('lastName') || '',
    image: slice.getIn(['userData', 'image']),
    createdAt: slice.getIn(['userData', 'createdAt']),
    hasPassword: Boolean(slice.get('hasPassword')),
  };
};

export const getAppError = (state: RootState): AppErrorOptions | null =>
  toPlain(general(state).get('appError')) ?? null;

export const hasCodePushMeta = (state: RootState): boolean => Boolean(general(state).get('codePushMeta'));
export const codePushLabel = (state: RootState): string | null =>
  general(state).getIn(['codePushMeta', 'label']) ?? null;

/** "2.1.0-140", followed by the label of an installed update; null when nothing is known. */
export const appFullVersion = (state: RootState): string | null => {
  // A version or build number that is missing or empty is dropped before the joining, so that no
  // stray hyphen remains: with the build number 140 alone the text is "140".
  const parts = [getAppVersion(), getBuildNumber()].filter(Boolean);
  if (hasCodePushMeta(state)) parts.push(codePushLabel(state) ?? '');
  return parts.length ? parts.join('-') : null;
};
