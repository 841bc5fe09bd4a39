import { APP_INIT_STATE } from '@/core/constants/app';
import { setCustomLocale } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { LoginResult } from '../actions';
import { APP_LOCK_STATE } from '../constants';
import { type General, type GeneralState, initialState } from './state';

/** The edges of a session: the start of the app, signing in, signing out. */

/** The one reducer with a side effect: what is drawn next must already be in the stored language. */
export const followLanguage = (state: GeneralState, { general }: { general?: GeneralState } = {}) => {
  if (general?.get('language')) setCustomLocale(general.get('language'));
  return state;
};

export const rehydrate = (state: GeneralState, slices?: { general?: GeneralState }) => {
  const saved = slices?.general;
  followLanguage(state, slices);
  const homesCount = saved?.getIn(['userData', 'homesCount']);
  const hasRunBefore = saved?.get('appInit') || saved?.get('userId');
  return state.merge(saved ?? {}).merge({
    initialized: true,
    appInit: hasRunBefore ? APP_INIT_STATE.INITED : APP_INIT_STATE.FIRST_INIT,
    onboarding: homesCount !== undefined && !homesCount,
    signedUp: false,
    // No request outlives the app, so nothing would ever end these.
    loading: 0,
    activityLoading: false,
  });
};

export const signIn = (state: GeneralState, login: LoginResult) => {
  const { userId, email, language, acceptTerms, acceptPrivacy, checkHomeInvites, firstName, lastName } =
    login;
  const { createdAt, image, homesCount } = login;
  return state.merge({
    userId,
    email,
    language,
    acceptTerms,
    acceptPrivacy,
    checkHomeInvites,
    firstName,
    lastName,
    token: Boolean(login.token),
    userData: toImmutable<General['userData']>({ createdAt, image, homesCount, infoPionCreated: false }),
    onboarding: !homesCount,
  });
};

/** These belong to the device and not to the person. */
const KEPT_AT_SIGN_OUT: readonly (keyof General)[] = [
  ...Object.values(APP_LOCK_STATE),
  'language',
  'appFirstInitTime',
  'codePushMeta',
  'sliders',
  'shortcutTooltipVisible',
  'useExternalLinking',
  'showDisclaimerSlider',
];

export const signOut = (state: GeneralState) =>
  KEPT_AT_SIGN_OUT.filter((key) => state.has(key))
    .reduce((next, key) => next.set(key, state.get(key)), initialState)
    .merge({ initialized: true, appInit: APP_INIT_STATE.INITED });
