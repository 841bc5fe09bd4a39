import { isVorlaApp } from '@/core/config';
import { isGoogleSignInSetUp } from '@/data/account/socialSignIn';
import { isAppleSignInSupported } from '@/platform/signIn/appleSignIn';
import { isFacebookSignInSetUp } from '@/platform/signIn/facebookSignIn';
import { SIGN_UP_BUTTON_TYPES } from './constants';

const { FACEBOOK, GOOGLE, APPLE } = SIGN_UP_BUTTON_TYPES;

/** The providers that can work in this build and on this device, in the order of their buttons. */
export function offeredProviders() {
  const works = {
    [FACEBOOK]: isFacebookSignInSetUp,
    [GOOGLE]: isGoogleSignInSetUp,
    [APPLE]: isAppleSignInSupported,
  };
  return isVorlaApp ? [FACEBOOK, GOOGLE, APPLE].filter((provider) => works[provider]) : [];
}

/** With e-mail as the only way in, there is nothing to choose. */
export const hasChoiceOfMethod = () => offeredProviders().length > 0;
