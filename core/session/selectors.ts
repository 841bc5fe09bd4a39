import type { Map as ImmutableMap } from 'immutable';
import { APP_INIT_STATE } from '@/core/constants/app';
import { selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { getAppVersion, getBuildNumber } from '@/platform/device';
import type { AppErrorOptions } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: each selector below names what it reads
type General = ImmutableMap<string, any>;
const general = (state: RootState): General => state.get('general');

export const userId = (state: RootState): string | null => general(state).get('userId') ?? null;
/** The slice keeps only a flag that somebody signed in, never the token. */
export const isAuthenticated = (state: RootState): boolean => general(state).get('token') !== null;
export const language = (state: RootState): string => general(state).get('language');
export const currentHomeId = (state: RootState): string | null => general(state).get('currentHomeId') ?? null;
export const isFirstAppInit = (state: RootState): boolean =>
  general(state).get('appInit') === APP_INIT_STATE.FIRST_INIT;
export const appFirstInitTime = (state: RootState): number | undefined =>
  general(state).get('appFirstInitTime');

export const currentUser = (state: RootState) => {
  const slice = general(state);
  return {
    id: userId(state),
    email: slice.get('email') as string | null,
    firstName: (slice.get('firstName') || '') as string,
    lastName: (slice.get('lastName') || '') as string,
    image: slice.getIn(['userData', 'image']) as ImmutableMap<string, string> | undefined,
    createdAt: slice.getIn(['userData', 'createdAt']) as string | undefined,
    hasPassword: Boolean(slice.get('hasPassword')),
  };
};

export const getAppError = selectByIdentity(
  [(state: RootState) => general(state).get('appError')],
  (error): AppErrorOptions | null => error?.toJS?.() ?? error ?? null,
);

export const hasCodePushMeta = (state: RootState): boolean => Boolean(general(state).get('codePushMeta'));
export const codePushLabel = (state: RootState): string | null =>
  (general(state).getIn(['codePushMeta', 'label']) as string | undefined) ?? null;

/** "2.1.0-140", followed by the label of an installed update; null when nothing is known. */
export const appFullVersion = (state: RootState): string | null => {
  const parts = [getAppVersion(), getBuildNumber()].filter(Boolean);
  if (hasCodePushMeta(state)) parts.push(codePushLabel(state) ?? '');
  return parts.length ? parts.join('-') : null;
};
