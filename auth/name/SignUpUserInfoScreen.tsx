/*
 * Asks for a name and then opens the invitations overlay, whose finish ends the sign-up. Saving
 * and skipping meet in `goOn`; saving gets there only if the server accepted the name. Which field
 * has focus decides what stands under the inputs.
 */
import { useEffect, useRef, useState } from 'react';
import { Text, type TextInput, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CheckInvitesOverlay } from '@/auth/invites/CheckInvitesOverlay';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { FormScreen } from '@/auth/kit/FormScreen';
import { logSingleStep, logStep } from '@/auth/kit/logStep';
import { NextButton } from '@/auth/kit/NextButton';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles } from '@/auth/kit/styles';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { endSignUp } from '@/auth/signup/signUpSession';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { userId } from '@/core/session/selectors';
import { updateUserNameRequest } from '@/data/account/requests';
import { dismissKeyboard } from '@/platform/input/keyboard';

/**
 * `blurOnSubmit: false` keeps the keyboard up while the focus moves from the first name to the
 * last.
 */
const NAME_FIELD = {
  returnKeyType: 'next',
  autoCapitalize: 'sentences',
  autoCorrect: true,
  blurOnSubmit: false,
} as const;
const BUTTON_ID = 'LoginScreenSubmitButton';

/** The end of a sign-up by e-mail: a name, if the person wants to give one, and then their invitations. */
export function SignUpUserInfoScreen() {
  const id = useSelector(userId);
  const [firstName, setFirstName] = useState('');
  const [lastName, setLastName] = useState('');
  // The field focused last. Nothing sets it back to null, so the button stays when the keyboard
  // closes.
  const [inFocus, setInFocus] = useState<'firstName' | 'lastName' | null>(null);
  const [isSaving, setIsSaving] = useState(false);
  const [checkInvitations, setCheckInvitations] = useState(false);
  const lastNameField = useRef<TextInput>(null);

  useEffect(() => logSingleStep(EVENTS.SCR_WHAT_SHOULD_WE_CALL_YOU), []);
  // The account exists: there is no way back.
  useScreenBackButton(() => {});

  const focusLastName = () => lastNameField.current?.focus();

  // Mounts the overlay over the form, which stays rendered beneath it.
  const goOn = () => {
    dismissKeyboard();
    setCheckInvitations(true);
  };

  // Runs from the button and from the keyboard's return key on the last name. The names are sent
  // as typed, and either may be empty.
  const save = async () => {
    logStep(EVENTS.BTN_GET_STARTED_WHATS_SHOULD_WE_CALL_YOU);
    setIsSaving(true);
    // After a failure the screen stays as it is: the person can press again, or skip.
    await updateUserNameRequest({ id, firstName, lastName }).then(goOn, () => {});
    // Reached after a failure too, because the rejection is swallowed above; otherwise the button
    // would stay busy.
    setIsSaving(false);
  };

  // Typed names live only in this component's state, so they are dropped without a request.
  const skip = () => {
    logSingleStep(EVENTS.BTN_SKIP_WHAT_SHOULD_WE_CALL_YOU);
    goOn();
  };

  // With focus on the first name, an empty field shows the explanation and 'Anna' shows "Next". On
  // the last name the saving button shows even if both names are empty. Before any focus there is
  // nothing.
  const buttonArea = () => {
    if (inFocus === 'lastName')
      return (
        <SubmitButton text={t('signUpScreen.getStarted')} onPress={save} busy={isSaving} testID={BUTTON_ID} />
      );
    if (!inFocus) return null;
    // "Next" does what the return key does in the first field: it focuses the last name, which in
    // turn brings up the saving button.
    if (firstName) return <NextButton text={t('common.next')} onPress={focusLastName} testID={BUTTON_ID} />;
    return (
      <Text textBreakStrategy="balanced" style={authStyles.descriptionText}>
        {t('signUpScreen.namesDescription')}
      </Text>
    );
  };

  return (
    <>
      <FormScreen title={t('signUpScreen.infoTitle')} leaveTitle={t('common.skipThis')} onLeave={skip}>
        <DefaultInput
          {...NAME_FIELD}
          autoFocus
          placeholder={t('signUpScreen.firstName')}
          textContentType="givenName"
          onChangeText={setFirstName}
          onFocus={() => setInFocus('firstName')}
          onSubmitEditing={focusLastName}
          containerStyle={authStyles.firstInput}
          testID="SignUpScreenFirstNameField"
        />
        <DefaultInput
          {...NAME_FIELD}
          handleRef={lastNameField}
          placeholder={t('signUpScreen.lastName')}
          textContentType="familyName"
          onChangeText={setLastName}
          onFocus={() => setInFocus('lastName')}
          onSubmitEditing={save}
          testID="SignUpScreenLastNameField"
        />
        <View style={authStyles.confirmButtonContainer}>{buttonArea()}</View>
      </FormScreen>
      {checkInvitations && <CheckInvitesOverlay onFinish={endSignUp} />}
    </>
  );
}
