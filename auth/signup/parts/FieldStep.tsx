/*
 * Shows the one field that the current step asks for, with a button to go on and a link to cancel.
 * It keeps no state: typing goes to type and confirming to check, both from useSteps, whose new
 * account and step then come back as props. The two fields are different components, so a change
 * of step mounts a fresh one, which takes the focus.
 */
import { KeyboardAvoidingView, ScrollView, View } from 'react-native';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { FootLink } from '@/auth/kit/FormScreen';
import { emailField, passwordField } from '@/auth/kit/fields';
import { SecureInput } from '@/auth/kit/SecureInput';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles, KEYBOARD_BEHAVIOR, KEYBOARD_PADDING } from '@/auth/kit/styles';
import { isAndroid11AndNewer, isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { isEmail, isPassword, password as passwordRule } from '@/ui/forms/validators';
import { TABBAR_TYPES } from '../SignUpTabs';
import type { useSteps } from './useSteps';

/**
 * Taken from what useSteps returns, so the screen can spread that result into this component and a
 * change in the hook shows up here at compile time.
 */
type Props = ReturnType<typeof useSteps> & { onCancel: () => void };

/** The step of the address or of the password: one field, "Continue" once it looks right, and "Cancel". */
export function FieldStep({ step, account, isChecking, type, check, onCancel }: Props) {
  const asksForEmail = step === TABBAR_TYPES.EMAIL;
  // Decides only whether the button is there. The keyboard's submit key reaches check without it,
  // which is why check tests the password again itself; an address goes to the server either way.
  const showSubmitButton = asksForEmail ? isEmail(account.email) : isPassword(account.password);
  // Spread after the presets, so these win over them. With blurOnSubmit off the keyboard stays
  // open from the address to the password; check closes it once the password is accepted.
  const field = { autoFocus: true, blurOnSubmit: false, onChangeText: type, onSubmitEditing: check };

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled">
        {asksForEmail ? (
          <DefaultInput
            {...emailField()}
            {...field}
            // It comes back when the address is refused.
            defaultValue={isWeb ? account.email : undefined}
            placeholder={t('signUpScreen.enterEmail')}
            testID="SignUpScreen.EmailInput"
          />
        ) : (
          <SecureInput
            {...passwordField()}
            {...field}
            placeholder={t('signUpScreen.enterPassword')}
            autoComplete="new-password"
            error={passwordRule(account.password)}
            testID="SignUpScreen.PasswordInput"
          />
        )}
        {showSubmitButton && (
          <View style={authStyles.confirmButtonContainer}>
            <SubmitButton
              text={t('common.continue')}
              onPress={check}
              busy={isChecking}
              testID="SignUpScreen.SubmitButton"
            />
          </View>
        )}
      </ScrollView>
      <KeyboardAvoidingView
        enabled={!isAndroid11AndNewer}
        behavior={KEYBOARD_BEHAVIOR}
        keyboardVerticalOffset={KEYBOARD_PADDING}
      >
        <FootLink title={t('header.cancel')} onPress={onCancel} testID="SignUpScreen.CancelButton" />
      </KeyboardAvoidingView>
    </>
  );
}
