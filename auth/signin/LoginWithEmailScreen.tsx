/*
 * Signs somebody in whose address came with the navigation, so that just the password is missing.
 * The typed password is kept in local state, and useSignIn runs the login that withLogin hands in.
 * Its two flags, together with whether anything has been typed, decide which of the two buttons
 * stands under the field.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormScreen } from '@/auth/kit/FormScreen';
import { passwordField } from '@/auth/kit/fields';
import { SecureInput } from '@/auth/kit/SecureInput';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles } from '@/auth/kit/styles';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { type LoginProps, withLogin } from '@/auth/login/login';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { password as passwordComplaint } from '@/ui/forms/validators';
import { FontStyle, Padding } from '@/ui/tokens';
import { ForgotPasswordButton } from './parts/ForgotPasswordButton';
import { useSignIn } from './parts/useSignIn';

type Props = ScreenProps<'LoginWithEmail'> & LoginProps;

/** Asks only for the password, of somebody who tried to sign up with an address that has an account. */
export const LoginWithEmailScreen = withLogin(function LoginWithEmailScreen({
  navigation,
  route,
  login,
}: Props) {
  const [password, setPassword] = useState('');
  // useSignIn does not set hasFailed back, so after a first failure the way to a new password
  // stays beside the submit button. Before that just one of the two shows: nothing typed gives
  // "forgot", while a typed password or a running sign-in gives "submit".
  const { signingIn, hasFailed, signIn } = useSignIn(login);

  // The password goes out exactly as typed, spaces included. Without route params the email is
  // undefined, which the credentials of signIn allow.
  const submit = () => signIn({ email: route.params?.email, password });
  const cancel = () => navigation.goBack();
  useScreenBackButton(cancel);

  return (
    <FormScreen title={t('loginScreen.screenTitle')} onLeave={cancel}>
      <Text style={styles.reason}>{t('loginScreen.emailExists')}</Text>
      <SecureInput
        {...passwordField()}
        onChangeText={setPassword}
        onSubmitEditing={submit}
        error={passwordComplaint(password)}
        containerStyle={authStyles.firstInput}
        testID="LoginScreenPasswordField"
      />
      <View style={authStyles.confirmButtonContainer}>
        {(password || signingIn) && (
          <SubmitButton
            text={t('loginScreen.loginButtonLabel')}
            onPress={submit}
            busy={signingIn}
            testID="LoginScreenSubmitButton"
          />
        )}
        {((!password && !signingIn) || hasFailed) && (
          <ForgotPasswordButton onPress={() => navigation.navigate(RouteNames.RESET_PASSWORD)} />
        )}
      </View>
    </FormScreen>
  );
});

const styles = StyleSheet.create({
  reason: { ...FontStyle.TEXT_NORMAL, marginTop: 2 * Padding.SMALL, textAlign: 'center' },
});
