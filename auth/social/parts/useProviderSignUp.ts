/*
 * Turns a press on "Create account" into a signed-in account. signUp runs the steps of the named
 * provider: Facebook and Google get a token from their dialog, have the server check it and then
 * log in, while Apple logs in directly. Failures part in two: a failed login is handled inside
 * createUser by the callback it was given, and what the dialog throws reaches the catch in signUp.
 */
import { useState } from 'react';
import { loginWithApple } from '@/auth/login/appleLogin';
import { failureMessage, failureType } from '@/auth/login/failures';
import { useSignUpLogin } from '@/auth/signup/signUpSession';
import { showPlainAlert, showSlowConnectionAlert } from '@/core/alerts/alerts';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { Family } from '@/core/request/outcome';
import { AUTH_ERRORS } from '@/core/session/actions';
import type { AppAction } from '@/core/store/types';
import type { LoginVariables } from '@/data/account/requests';
import { googleLogout, loginWithFacebook, loginWithGoogle } from '@/data/account/socialSignIn';
import {
  VALIDATE_FACEBOOK_SIGN_UP_DATA,
  VALIDATE_GOOGLE_SIGN_UP_DATA,
  validateFacebookSignUpData,
  validateGoogleSignUpData,
} from '@/data/general/actions';
import type { AppleCredential } from '@/platform/signIn/appleSignIn';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { logErrors, PROVIDERS, type ProviderName } from './providers';
import { useValidation } from './useValidation';

const LOADING_OVERLAY = { infiniteLoading: false, tappable: false, showtime: 7000 };

/** Blocks the screen for a while. A request that outlasts that goes on, and the person is told that it is slow. */
async function withLoadingIndicator(request: () => Promise<void>) {
  let requestIsProcessing = true;
  // The callback asks for the flag when it runs, not now: a login that is still going on after the
  // 7000 ms brings the alert, a finished one brings nothing.
  const overlay = showLoadingOverlay(LOADING_OVERLAY, () => requestIsProcessing && showSlowConnectionAlert());
  try {
    await request();
  } finally {
    // Cleared before the overlay is hidden, so that a callback that comes with or after the hiding
    // finds the request done.
    requestIsProcessing = false;
    overlay.hide({ success: false });
  }
}

/** The way from "Create account" to an account: the provider's dialog, the server's check, the sign-in. */
export function useProviderSignUp(name: ProviderName, authData?: AppleCredential) {
  const { method, errorName, failureTitle, failureText } = PROVIDERS[name];
  const [hasAccount, setHasAccount] = useState(false);
  const login = useSignUpLogin();
  const isValid = useValidation();

  const showFailure = (text: TextKey = failureText) =>
    showPlainAlert({ title: t(failureTitle), message: t(text) });

  // `onFailure` is the second argument of `then`, so a rejected login ends here and is not logged
  // and alerted again by signUp.
  const createUser = (credential: LoginVariables, onFailure: () => void) =>
    withLoadingIndicator(() => login(credential).then(() => setHasAccount(true), onFailure));

  const createCheckedUser = async (token: LoginVariables, check: AppAction, family: Family) => {
    // On false there is nothing left to tell: useValidation has shown its alert, or the attempt is
    // no longer awaited.
    if (await isValid(check, family))
      await createUser(token, () => showPlainAlert({ title: 'Oops.', message: 'Something went wrong' }));
  };

  const createAppleUser = ({ authorizationCode: appleCode, email, fullName }: AppleCredential) =>
    createUser({ appleCode, email, firstName: fullName?.givenName, lastName: fullName?.familyName }, () => {
      // The text about the missing address needs a code and no e-mail. With a code and null it is
      // shown and logged; with an address, or without a code, the general text is used.
      if (!appleCode || email) return showFailure();
      logErrors(AUTH_ERRORS.NO_EMAIL, method);
      showFailure('loginScreen.appleLoginFailNoEmail');
    });

  const providerSteps = {
    facebook: async () => {
      const token = { facebookToken: (await loginWithFacebook()).accessToken };
      await createCheckedUser(token, validateFacebookSignUpData.fetch(token), VALIDATE_FACEBOOK_SIGN_UP_DATA);
    },
    google: async () => {
      const token = { googleTokens: { access_token: (await loginWithGoogle()).accessToken } };
      await createCheckedUser(token, validateGoogleSignUpData.fetch(token), VALIDATE_GOOGLE_SIGN_UP_DATA);
    },
    // Given `authData`, every press sends that same credential and no dialog opens.
    apple: async () => createAppleUser(authData ?? (await loginWithApple())),
  };

  const signUp = () =>
    providerSteps[name]().catch(async (failure) => {
      // Returns before the alert and before googleLogout, so a cancelled dialog is only counted.
      if (failureType(failure) === AUTH_ERRORS.CANCELED_BY_USER)
        return logErrors(AUTH_ERRORS.CANCELED_BY_USER, method);
      logErrors(errorName, method, name === 'apple' ? failure : failureMessage(failure) || failure);
      showFailure();
      if (name === 'google') await googleLogout();
    });

  return { hasAccount, signUp };
}
