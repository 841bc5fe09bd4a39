/*
 * Signs a person in through a provider, or sends them on to the e-mail screen. The four wrappers
 * at the end supply the login functions. A press on a provider's button is logged, then its road
 * fetches a token or code from the provider and hands it to `login`; whatever fails on the way is
 * recorded, and shown if the person is still here.
 */
import { logSignInStep } from '@/auth/kit/logStep';
import { usePending } from '@/auth/kit/usePending';
import { type AppleLoginProps, withAppleLogin } from '@/auth/login/appleLogin';
import { type LoginProps, withLogin } from '@/auth/login/login';
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import {
  type FacebookLoginProps,
  type GoogleLoginProps,
  withFacebookLogin,
  withGoogleLogin,
} from '@/data/account/socialSignIn';
import { SIGN_UP_BUTTON_TYPES, type SignUpButtonType } from '../constants';
import { MethodChooser } from './MethodChooser';
import { PROVIDERS, type Provider, recordProviderFailure, showProviderFailure } from './providerFailures';

type Logins = LoginProps & FacebookLoginProps & GoogleLoginProps & AppleLoginProps;
type Props = Logins & { navigation: ScreenNavigation; onCancelPress: () => void };

function Methods({
  navigation,
  onCancelPress,
  login,
  loginWithFacebook,
  loginWithGoogle,
  loginWithApple,
}: Props) {
  const [signingIn, run] = usePending();

  // Each road must pass its failure on, as `signInThrough` is the one place that catches. `left`
  // goes along to `login` as well.
  const roads: Record<Provider, (left: AbortSignal) => Promise<void>> = {
    facebook: async (left) => login({ facebookToken: (await loginWithFacebook()).accessToken }, left),
    google: async (left) =>
      login({ googleTokens: { access_token: (await loginWithGoogle()).accessToken } }, left),
    // Without an address the code goes to the server as a login. With one, the whole `authData`
    // travels to the terms page, because Apple will not give the address again.
    apple: async (left) => {
      const authData = await loginWithApple();
      // Apple tells the address only the first time: this person has no account yet.
      if (!authData.email) await login({ appleCode: authData.authorizationCode }, left);
      else navigation.navigate(RouteNames.GENERAL_TERMS, { authType: SIGN_UP_BUTTON_TYPES.APPLE, authData });
    },
  };

  const signInThrough = (provider: Provider) =>
    run(async (left) => {
      const { method } = PROVIDERS[provider];
      void Analytics.logEvent(EVENTS.SIGNIN, { method });
      logSignInStep(EVENTS.BTN_SIGNIN_METHOD, { method });
      try {
        // Awaited inside the `try`, or a rejected road would get past the `catch`.
        await roads[provider](left);
      } catch (failure) {
        // Recording comes first and happens in any case. The alert is held back once `left` is
        // aborted, so that it does not appear over something else.
        recordProviderFailure(provider, failure);
        if (!left.aborted) showProviderFailure(provider, failure);
      }
    });

  const signInByEmail = () => {
    logSignInStep(EVENTS.BTN_SIGNIN_METHOD, { method: AUTH.METHODS.GENERAL });
    navigation.navigate(RouteNames.LOGIN);
  };
  // The check for e-mail also narrows the type: what remains is a key of both `roads` and
  // `PROVIDERS`.
  const choose = (type: SignUpButtonType) =>
    type === SIGN_UP_BUTTON_TYPES.EMAIL ? signInByEmail() : signInThrough(type);
  const cancel = () => {
    logSignInStep(EVENTS.BTN_SIGNIN_CANCEL, {}, { method: AUTH.METHODS.GENERAL });
    onCancelPress();
  };

  return (
    <MethodChooser
      title={t('introScreen.loginTitle')}
      appleTitle={t('loginScreen.apple')}
      busy={signingIn}
      onChoose={choose}
      onCancel={cancel}
      testIDs={{
        panel: 'SignUpScreen',
        title: 'Auth.SignInMethods',
        email: 'Auth.SignInMethods.EmailSignInButton',
      }}
    />
  );
}

/**
 * Each wrapper adds its own login properties, so a parent has to pass only `navigation` and
 * `onCancelPress`.
 */
export const SignInMethods = withFacebookLogin(withGoogleLogin(withAppleLogin(withLogin(Methods))));
