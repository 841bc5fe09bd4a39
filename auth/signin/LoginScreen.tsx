/*
 * Holds the address and password and hands them to `useSignIn`, which runs the `login` injected by
 * `withLogin`. The state of both fields, the focus and the running request together choose what
 * stands under the inputs. Leaving by the header or by Back takes the same path.
 */
import { useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { FormScreen } from '@/auth/kit/FormScreen';
import { emailField, passwordField } from '@/auth/kit/fields';
import { logSignInStep } from '@/auth/kit/logStep';
import { NextButton } from '@/auth/kit/NextButton';
import { SecureInput } from '@/auth/kit/SecureInput';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles } from '@/auth/kit/styles';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { type LoginProps, withLogin } from '@/auth/login/login';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { isEmail, password as passwordComplaint } from '@/ui/forms/validators';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { ForgotPasswordButton } from './parts/ForgotPasswordButton';
import { useSignIn } from './parts/useSignIn';

/** Signing in with an e-mail address and a password. */
export const LoginScreen = withLogin(function LoginScreen({
  navigation,
  login,
}: ScreenProps<'Login'> & LoginProps) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  // The field focused last; it does not return to null on blur.
  const [inFocus, setInFocus] = useState<'email' | 'password' | null>(null);
  const emailInput = useRef<TextInput>(null);
  const passwordInput = useRef<TextInput>(null);
  const { signingIn, hasFailed, signIn } = useSignIn(login, () =>
    logSignInStep(EVENTS.BTN_SIGNIN_METHOD_GENERAL),
  );
  // Worked out on each render. It holds back the sign-in button at once, but is shown as an error
  // only after the password field has been focused.
  const complaint = passwordComplaint(password);

  const submit = () => signIn({ email, password });
  const focusPassword = () => passwordInput.current?.focus();
  const cancel = () => {
    navigation.goBack();
    logSignInStep(EVENTS.BTN_SIGNIN_CANCEL_METHOD_GENERAL);
  };
  useScreenBackButton(cancel);
  // The delay is 0 until a field reports focus and null from then on, so the address field is not
  // focused again while the person is in the password.
  useTimeout(() => emailInput.current?.focus(), inFocus ? null : 0);

  const forgotPassword = (
    <ForgotPasswordButton onPress={() => navigation.navigate(RouteNames.RESET_PASSWORD)} />
  );
  // With a valid address and password the sign-in button shows. With a valid address but a
  // complaint about the password, "Next" shows if the address was focused last, and the
  // forgotten-password link if the password was.
  const button = () => {
    // `signingIn` comes first so that the busy button stays even if a field is edited during the
    // request. After a failure the forgotten-password link joins it.
    if (signingIn || (isEmail(email) && !complaint)) {
      return (
        <>
          <SubmitButton
            text={t('loginScreen.loginButtonLabel')}
            onPress={submit}
            busy={signingIn}
            testID="LoginScreen.SubmitButton"
          />
          {hasFailed && forgotPassword}
        </>
      );
    }
    if (inFocus === 'email' && isEmail(email))
      return <NextButton text={t('common.next')} onPress={focusPassword} testID="LoginScreenSubmitButton" />;
    return forgotPassword;
  };

  // The address is trimmed, the password is kept exactly as typed. `submitBehavior="submit"`
  // leaves the address field focused on return, so the keyboard stays up while `focusPassword`
  // moves on.
  return (
    <FormScreen title={t('loginScreen.screenTitle')} onLeave={cancel}>
      <DefaultInput
        {...emailField()}
        handleRef={emailInput}
        onChangeText={(text) => setEmail(text.trim())}
        onFocus={() => setInFocus('email')}
        onSubmitEditing={focusPassword}
        submitBehavior="submit"
        containerStyle={authStyles.firstInput}
        testID="LoginScreen.EmailInput"
      />
      <SecureInput
        {...passwordField()}
        handleRef={passwordInput}
        onChangeText={setPassword}
        onFocus={() => setInFocus('password')}
        onSubmitEditing={submit}
        error={inFocus === 'password' ? complaint : null}
        testID="LoginScreen.PasswordInput"
      />
      <View style={authStyles.confirmButtonContainer}>{button()}</View>
    </FormScreen>
  );
});
