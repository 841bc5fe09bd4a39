import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { useSelector } from 'react-redux';
import { showErrorOverlay } from '@/auth/kit/errorOverlay';
import { FormScreen } from '@/auth/kit/FormScreen';
import { InputState, SecureInput } from '@/auth/kit/SecureInput';
import { authStyles } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { CHANGE_PASSWORD, changePassword } from '@/data/general/actions';
import { currentUserEmail } from '@/data/general/selectors';
import { isLeavingField, KEEPS_TYPING } from '@/platform/input/focus';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { isPassword, password as passwordRule } from '@/ui/forms/validators';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { usePopup } from '@/ui/popups/context';
import { FootButtons } from './parts/FootButtons';
import { passwordChanged, passwordConfirmation } from './parts/popups';
import { useSubmission } from './parts/useSubmission';
import { type WithCheckPassword, withCheckPassword } from './withCheckPassword';

type Props = ScreenProps<'ChangePasswordScreen'> & WithCheckPassword;

/** The old password is checked as soon as its field is left, and again by the server when the change is sent. */
function ChangePassword({ navigation, checkPassword }: Props) {
  const { showOverlay } = usePopup();
  const id = useSelector(userId) ?? '';
  const email = useSelector(currentUserEmail) ?? '';

  const [oldPass, setOldPass] = useState('');
  const [newPass, setNewPass] = useState('');
  const [isNewFocused, setIsNewFocused] = useState(false);
  const [restored, setRestored] = useState({ refusals: 0, newPass: '' });
  const [inputState, setInputState] = useState<InputState>(InputState.DEFAULT);
  const oldField = useRef<TextInput>(null);
  const newField = useRef<TextInput>(null);
  /** Each refusal brings the account closer to being locked. */
  const refused = useRef<string>(null);
  const isChecking = useRef(false);

  // Only once it is drawn: a locked field takes no focus. The new password may be typed while the old one is checked.
  useOnChange(inputState, () => {
    if (inputState === InputState.DEFAULT) oldField.current?.focus();
    else newField.current?.focus();
  });

  const checkOldPassword = async () => {
    if (!isPassword(oldPass) || isChecking.current) return;
    isChecking.current = true;
    setInputState(InputState.LOADING);
    const result = await checkPassword({ password: oldPass });
    isChecking.current = false;
    refused.current = result === true ? null : oldPass;
    if (result !== true) showErrorOverlay({ type: result });
    // What was typed on meanwhile is no part of the new password. The field keeps its text itself, so it is made anew.
    if (result && result !== true) {
      setNewPass(newPass);
      setIsNewFocused(false);
      setRestored(({ refusals }) => ({ refusals: refusals + 1, newPass }));
    }
    setInputState(result === true ? InputState.SUCCESS : InputState.DEFAULT);
  };
  const handlePassBlur = () => {
    if (inputState === InputState.DEFAULT && oldPass !== refused.current) void checkOldPassword();
  };

  const leave = () => navigation.goBack();
  const submit = useSubmission({
    family: CHANGE_PASSWORD,
    reset: changePassword.reset,
    changedPopup: passwordChanged,
    leave,
  });
  const handleSubmit = () =>
    submit(
      changePassword.fetch({
        id,
        email,
        oldPassword: oldPass,
        newPassword: newPass,
        newPasswordConfirm: newPass,
      }),
    );
  const showConfirmationPopup = () => showOverlay(passwordConfirmation(handleSubmit));

  const isComplete = isPassword(oldPass) && isPassword(newPass);
  /** What stands beside "Cancel" follows from what has been typed so far. */
  const renderRightButton = () => {
    if (isComplete)
      return <RoundedButton title={t('settings.changeEmail.buttonDone')} onPress={showConfirmationPopup} />;
    if (isNewFocused && !isPassword(newPass)) return <Text style={styles.rule}>{passwordRule(newPass)}</Text>;
    if (isPassword(oldPass) && !isNewFocused)
      return <RoundedButton title={t('settings.changePassword.buttonNext')} onPress={checkOldPassword} />;
    return (
      <RoundedButton
        title={t('settings.changePassword.buttonForgot')}
        buttonColor={ButtonColors.RED}
        onPress={() => navigation.navigate(RouteNames.RESET_PASSWORD)}
      />
    );
  };

  const buttons = (
    <FootButtons size={RoundedButtonSize.MEDIUM} onCancel={leave}>
      {renderRightButton()}
    </FootButtons>
  );

  return (
    // A press on a button is no end of typing: in a browser it would leave the field, and send the password.
    <View style={styles.screen} {...KEEPS_TYPING}>
      <FormScreen title={t('settings.changePassword.title')} onLeave={leave} buttons={buttons}>
        <SecureInput
          autoFocus
          handleRef={oldField}
          placeholder={t('settings.changePassword.oldPassPlaceholder')}
          returnKeyType="next"
          textContentType="password"
          inputState={inputState}
          editable={inputState === InputState.DEFAULT}
          onChangeText={setOldPass}
          onBlur={(event) => isLeavingField(event) && handlePassBlur()}
          onSubmitEditing={handlePassBlur}
          containerStyle={authStyles.firstInput}
        />
        <SecureInput
          key={restored.refusals}
          defaultValue={restored.newPass}
          handleRef={newField}
          placeholder={t('settings.changePassword.newPassPlaceholder')}
          returnKeyType="done"
          textContentType="newPassword"
          onChangeText={setNewPass}
          onFocus={() => {
            setIsNewFocused(true);
            // By keyboard the way here may lead over a button, for which the old password was not left yet.
            handlePassBlur();
          }}
          onBlur={() => setIsNewFocused(false)}
          onSubmitEditing={() => isComplete && showConfirmationPopup()}
          containerStyle={authStyles.input}
        />
      </FormScreen>
    </View>
  );
}

export const ChangePasswordScreen = withCheckPassword(ChangePassword);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  rule: authStyles.descriptionText,
});
