/*
 * Leads a person through the change of address, one step at a time. tabbarType holds the step:
 * null for the opening page, then PASSWORD, NEW_EMAIL and VERIFY. The first two steps await an
 * answer from functions that the wrappers supply and move on if it is true; the last sends a store
 * action, whose outcome useSubmission turns into popups. What is typed stays in this component's
 * state across the steps, because the final request needs the password and the address from the
 * earlier ones.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { showErrorOverlay } from '@/auth/kit/errorOverlay';
import { FormScreen } from '@/auth/kit/FormScreen';
import { emailField } from '@/auth/kit/fields';
import { SecureInput } from '@/auth/kit/SecureInput';
import { authStyles } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { type ChangeEmailStep, ChangeEmailTabs, ChangeEmailTabTypes } from '@/auth/signup/SignUpTabs';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { useRemoteFlag } from '@/core/remoteConfig';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { COMPLETE_CHANGE_EMAIL, completeChangeEmail, fetchUser } from '@/data/general/actions';
import { currentUserEmail } from '@/data/general/selectors';
import { RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { changeEmailCodeValid, isEmail, isPassword, password as passwordRule } from '@/ui/forms/validators';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { usePopup } from '@/ui/popups/context';
import { Padding } from '@/ui/tokens';
import { DefaultTitle } from './parts/DefaultTitle';
import { FootButtons } from './parts/FootButtons';
import { codeSent, emailChanged, emailRefused, incorrectCode, passwordRequired } from './parts/popups';
import { useSubmission } from './parts/useSubmission';
import { type WithChangeEmail, whithChangeEmail } from './whithChangeEmail';
import { type WithCheckPassword, withCheckPassword } from './withCheckPassword';

const { PASSWORD, NEW_EMAIL, VERIFY } = ChangeEmailTabTypes;
/**
 * Relies on the order in which ChangeEmailTabTypes lists its values, for the steps before the
 * current one are shown as checked. With PASSWORD, NEW_EMAIL, VERIFY the address step has index 1,
 * and slice(0, 1) checks the password alone.
 */
const STEPS = Object.values(ChangeEmailTabTypes);
/**
 * Limits what can be typed; whether a code may be sent is up to changeEmailCodeValid.
 */
const CODE_LENGTH = 6;
const BUTTON_WIDTH = 180;

type Props = ScreenProps<'ChangeEmailScreen'> & WithCheckPassword & WithChangeEmail;

/**
 * Must stay outside ChangeEmail: made inside, it would be a new component type at each draw, and
 * React would mount the button anew with every letter typed.
 */
const Continue = (button: { onPress: () => void; disabled?: boolean }) => (
  <View style={styles.control}>
    <RoundedButton {...button} width={BUTTON_WIDTH} title={t('settings.changeEmail.buttonContinue')} />
  </View>
);

/** Moves the account to another address: first its password, then the address, then the code that was sent there. */
function ChangeEmail({ navigation, checkPassword, changeEmail }: Props) {
  const { showOverlay } = usePopup();
  const id = useSelector(userId) ?? '';
  const email = useSelector(currentUserEmail) ?? '';
  const mail = useRemoteFlag('mail');

  const [tabbarType, setTabbarType] = useState<ChangeEmailStep | null>(null);
  // Kept apart from the step, which stays at VERIFY after success. It makes all the steps show as
  // checked.
  const [isDone, setIsDone] = useState(false);
  // As typed: blanks are part of a password.
  const [password, setPassword] = useState('');
  const [newEmail, setNewEmail] = useState('');
  const [code, setCode] = useState('');

  const leave = () => navigation.goBack();
  const submit = useSubmission({
    family: COMPLETE_CHANGE_EMAIL,
    reset: completeChangeEmail.reset,
    // The user is fetched again so that the store, and with it currentUserEmail, follows the
    // change.
    onChanged: () => {
      dispatch(fetchUser.fetch({ id }));
      setIsDone(true);
    },
    changedPopup: emailChanged,
    // The one failure without a value is a refusal.
    failedPopup: (error) => error === undefined && incorrectCode(),
    leave,
  });

  // Runs when the step has changed, so a popup belongs to the step that is being shown. The second
  // argument of codeSent is false just when the mail flag is off and its source is not 'default';
  // an off flag that still has its default source counts as on.
  useOnChange(tabbarType, () => {
    if (tabbarType === PASSWORD) showOverlay(passwordRequired());
    if (tabbarType === VERIFY) showOverlay(codeSent(newEmail, mail.value || mail.source === 'default'));
  });

  /** An answer to a second press must not lead back from a later step. */
  const goOn = (from: ChangeEmailStep, to: ChangeEmailStep) =>
    setTabbarType((current) => (current === from ? to : current));

  // An answer of true moves on; anything else is the type of error to show. With two quick presses
  // the first answer moves to NEW_EMAIL, and the second finds that the step is no longer PASSWORD,
  // so goOn leaves it alone.
  const handlePasswordCheck = async () => {
    const result = await checkPassword({ password });
    if (result === true) goOn(PASSWORD, NEW_EMAIL);
    else showErrorOverlay({ type: result });
  };
  // Works like the password check, but a refusal is explained in a popup. The change is not
  // complete with this: that takes the code of the VERIFY step.
  const handleChangeEmail = async () => {
    const result = await changeEmail({ newEmail });
    if (result === true) goOn(NEW_EMAIL, VERIFY);
    else showOverlay(emailRefused(result));
  };
  // Sends the password once more, along with the address and the code. All come from state, as the
  // fields of the earlier steps are no longer mounted by now.
  const handleCompleteEmailChange = () =>
    submit(completeChangeEmail.fetch({ newEmail, confirmationCode: code, password, id }));

  const title = t('settings.changeEmail.title');

  // The opening page shows the current address. Nothing has been sent at this point, so Cancel
  // just goes back.
  if (!tabbarType) {
    const start = (
      <FootButtons size={RoundedButtonSize.LARGE} onCancel={leave}>
        <RoundedButton
          size={RoundedButtonSize.LARGE}
          title={t('settings.changeEmail.buttonContinue')}
          onPress={() => setTabbarType(PASSWORD)}
        />
      </FootButtons>
    );
    return (
      <FormScreen title={title} onLeave={leave} buttons={start}>
        <DefaultTitle userEmail={email} />
      </FormScreen>
    );
  }

  // The fields of the current step alone are mounted. Address and code are trimmed on their way
  // into state, so '1234 ' is kept as '1234', while the password is taken as it is. The keyboard's
  // done key sends the code under the same changeEmailCodeValid check as the button; without it a
  // half typed code would go out.
  return (
    <FormScreen title={title} onLeave={leave}>
      <View style={styles.steps}>
        <ChangeEmailTabs
          tabbarType={tabbarType}
          checkedButtons={isDone ? STEPS : STEPS.slice(0, STEPS.indexOf(tabbarType))}
        />
      </View>
      {tabbarType === PASSWORD && (
        <>
          <SecureInput
            placeholder={t('settings.changeEmail.passwordPlaceholder')}
            keyboardType="email-address"
            returnKeyType="next"
            textContentType="password"
            error={passwordRule(password)}
            onChangeText={setPassword}
            onSubmitEditing={handlePasswordCheck}
          />
          {isPassword(password) ? (
            <Continue onPress={handlePasswordCheck} />
          ) : (
            <TextButton
              title={t('loginScreen.forgotPassword')}
              onPress={() => navigation.navigate(RouteNames.RESET_PASSWORD)}
              style={styles.control}
              titleStyle={authStyles.cancel}
              testID="LoginScreenForgotPasswordButton"
            />
          )}
        </>
      )}
      {tabbarType === NEW_EMAIL && (
        <>
          <DefaultInput
            {...emailField()}
            value={newEmail}
            placeholder={t('settings.changeEmail.newEmailPlaceholder')}
            onChangeText={(text) => setNewEmail(text.trim())}
            onSubmitEditing={handleChangeEmail}
          />
          <Continue disabled={!isEmail(newEmail)} onPress={handleChangeEmail} />
        </>
      )}
      {tabbarType === VERIFY && (
        <>
          <DefaultInput
            value={code}
            placeholder={t('settings.changeEmail.verifyPlaceholder')}
            keyboardType="number-pad"
            returnKeyType="done"
            autoComplete="one-time-code"
            maxLength={CODE_LENGTH}
            onChangeText={(text) => setCode(text.trim())}
            onSubmitEditing={() => changeEmailCodeValid(code) && handleCompleteEmailChange()}
          />
          <Continue disabled={!changeEmailCodeValid(code)} onPress={handleCompleteEmailChange} />
        </>
      )}
    </FormScreen>
  );
}

/**
 * The wrappers supply checkPassword and changeEmail, so whoever draws the screen has to give it
 * the navigation props alone.
 */
export const ChangeEmailScreen = withCheckPassword(whithChangeEmail(ChangeEmail));

const styles = StyleSheet.create({
  steps: { paddingTop: Padding.MEDIUM, marginBottom: 38 },
  control: { marginTop: Padding.BIG, alignItems: 'center' },
});
