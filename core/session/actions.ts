import { steps } from '@/core/actions/slices';
import { createActionCreator } from '@/core/actions/toolkit';

/**
 * The few actions of the session that requests, errors and analytics need. They stand here because those lie
 * below the data; the reducers and epics that answer them are in `data/general` and `data/account`.
 */
const family = createActionCreator('GENERAL');

export const DEAUTHENTICATE = family('DEAUTHENTICATE', () => ({}));
export const DELETE_USER = family('DELETE_USER', ({ id }: { id: string }) => ({ id }));

/** Whoever was signed in leaves, by their own wish or by the server's. */
export const endsSession = ({ type }: { type: string }) =>
  type === DEAUTHENTICATE.REQUEST || type === DELETE_USER.REQUEST;

export type AppErrorOptions = {
  viewType?: string;
  message?: string;
  alertTitle?: string;
  isCritical?: boolean;
};

export const APP_ERROR = steps('vorla/General/APP_ERROR', 'SET', 'CLEAR');
export const appError = {
  set: (options: AppErrorOptions = {}) => ({ type: APP_ERROR.SET, options }),
  clear: () => ({ type: APP_ERROR.CLEAR }),
};

export type UsageEvent = { type: string; objecttype?: string; home?: string | null; object?: unknown };

export const CREATE_EVENT = steps('vorla/General/CREATE_EVENT', 'FETCH', 'SUCCESS', 'ERROR');
export const createEvent = {
  fetch: (event: UsageEvent) => ({ type: CREATE_EVENT.FETCH, payload: { event } }),
  success: (event: unknown) => ({ type: CREATE_EVENT.SUCCESS, payload: { event } }),
  error: ({ error }: { error: unknown }) => ({ type: CREATE_EVENT.ERROR, payload: { error } }),
};

/** Why a sign-in or sign-up was refused: a reason or message of the server, or a type the app sets itself. */
export const AUTH_ERRORS = {
  ACCOUNT_ALREADY_EXISTS: 'accountAlreadyExists',
  NO_ACCOUNT: 'noAccount',
  WRONG_COMBINATION: 'wrongCombination',
  ACCOUNT_LOCK_WARNING: 'accountLockWarning',
  ACCOUNT_IS_LOCKED: 'accountIsLocked',
  BLOCKED_ACCOUNT: 'blockedAccount',
  EMAIL_IS_EMPTY: 'emailIsEmpty',
  CANCELED_BY_USER: 'canceledByUser',
  NO_EMAIL: 'noEmailProvidedByUser',
  UNAUTHORIZED: 'Unauthorized',
  WRONG_PASSWORD: 'wrongPassword',
  USER_ALREADY_EXISTS: 'User already exists',
} as const;
