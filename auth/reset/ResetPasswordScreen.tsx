/*
 * Takes an e-mail address and asks the server for a password link. The request runs through
 * `usePending`, which ignores further presses meanwhile and aborts its signal when the screen
 * goes. Success closes the screen and shows an alert; failure shows an alert and leaves the form
 * for another try. A remote flag chooses between texts with and without a mail.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { FormScreen } from '@/auth/kit/FormScreen';
import { emailField } from '@/auth/kit/fields';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles } from '@/auth/kit/styles';
import { usePending } from '@/auth/kit/usePending';
import { failureMessage } from '@/auth/login/failures';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics, type EventParams } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { useRemoteFlag } from '@/core/remoteConfig';
import { RouteNames } from '@/core/routeNames';
import { resetPassword } from '@/data/account/requests';
import { isEmail } from '@/ui/forms/validators';
import { Padding } from '@/ui/tokens';

/**
 * `source` is spread over last, so a caller cannot replace it.
 */
const log = (params: EventParams) =>
  void Analytics.logEvent(EVENTS.RESET_PASSWORD, { ...params, source: RouteNames.RESET_PASSWORD });

/** Has a link for a new password mailed. Once the server has taken that on, it closes and says where the link goes. */
export function ResetPasswordScreen({ navigation }: ScreenProps<'ResetPassword'>) {
  const [email, setEmail] = useState('');
  const [asking, run] = usePending();
  const mail = useRemoteFlag('mail');
  // Only a remote value can say that no mail is sent. A false value from another source still
  // gives the usual texts.
  const sendsNoMail = mail.source === 'remote' && !mail.value;
  useEffect(() => log({ state: STATE.LOADED }), []);

  const ask = () =>
    run(async (left) => {
      try {
        await resetPassword({ email });
        // Logged before the check for `left`: the server has accepted the request even if the
        // person has gone meanwhile.
        log({ action: ACTIONS.TAP_RESET_PASSWORD });
        if (left.aborted) return;
        // Going back may unmount the screen and abort the signal, but the check is already behind,
        // so the alert still comes.
        navigation.goBack();
        const message = sendsNoMail ? 'resetPasswordScreen.askedNoMail' : 'resetPasswordScreen.asked';
        showPlainAlert({ title: t('resetPasswordScreen.title'), message: t(message, { email }) });
      } catch (failure) {
        const tag = { name: TAGS.RESET_PASSWORD, value: failureMessage(failure) };
        // Reported whether or not the screen is still there; only the alert depends on that.
        logError(ERRORS.SIGN_IN.RESET_PASSWORD, failure, { report: true, tag });
        if (left.aborted) return;
        showPlainAlert({
          title: t('resetPasswordScreen.errorTitle'),
          message: t('resetPasswordScreen.errorText'),
        });
      }
    });

  return (
    <FormScreen title={t('resetPasswordScreen.title')} onLeave={() => navigation.goBack()}>
      <DefaultInput
        {...emailField()}
        autoFocus
        onChangeText={(text) => setEmail(text.trim())}
        containerStyle={authStyles.input}
        testID="LoginScreenEmailField"
      />
      <View style={styles.below}>
        <Text style={authStyles.descriptionText}>
          {t(sendsNoMail ? 'resetPasswordScreen.noMail' : 'resetPasswordScreen.description')}
        </Text>
        {isEmail(email) && (
          <View style={styles.buttonArea}>
            <SubmitButton
              text={t('resetPasswordScreen.requestNewPassword')}
              onPress={ask}
              busy={asking}
              containerStyle={styles.button}
              testID="LoginScreenSubmitButton"
            />
          </View>
        )}
      </View>
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  below: { marginTop: Padding.MEDIUM },
  buttonArea: { marginTop: 2 * Padding.SMALL, paddingHorizontal: 2 * Padding.MEDIUM },
  button: { width: '100%' },
});
