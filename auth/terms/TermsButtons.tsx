/*
 * Lays out the foot under the short terms, from top to bottom: an optional way to support, the
 * button that creates the account, the note on acceptance and the cancel strip. It keeps no state;
 * presses go straight to the owner's callbacks, and `source` is only handed on to Acceptance.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { authStyles, BUTTONS_MARGIN } from '@/auth/kit/styles';
import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Padding } from '@/ui/tokens';
import { Acceptance } from './parts/Acceptance';
import { BigButton, CancelStrip } from './parts/buttons';
import { FADE, Foot } from './parts/Foot';

type Props = {
  onPressCreateAccount: () => void;
  onCancel: () => void;
  /** After a failure: a way to support, and no document to fade. */
  showProblemsButton?: boolean;
  /** One of `TERMS_AND_PRIVACY_SOURCE_SCREEN`. */
  source: string;
};

/** The foot of the terms in short: "Create account", what that means, and "Cancel". */
export const TermsButtons = memo(function TermsButtons({
  onPressCreateAccount,
  onCancel,
  showProblemsButton = false,
  source,
}: Props) {
  // The fade follows `showProblemsButton` alone, while the support button also needs hasSupport().
  // With the flag set and no support to offer, the foot has neither the fade nor that button.
  return (
    <Foot fade={showProblemsButton ? FADE.NONE : FADE.ONE_BUTTON}>
      {showProblemsButton && hasSupport() && (
        <ActionButton
          type={ACTION_BUTTON_TYPES.CANCEL}
          title={t('signUpScreen.problem')}
          onPress={openContactSupportComposer}
          containerStyle={styles.problem}
        />
      )}
      <BigButton
        title={t('signUpScreen.screenTitle')}
        onPress={onPressCreateAccount}
        containerStyle={authStyles.defaultBigButton}
        testID="Auth.TermsButtons.CreateAccountButton"
      />
      <Acceptance source={source} />
      <CancelStrip onPress={onCancel} />
    </Foot>
  );
});

const styles = StyleSheet.create({
  problem: {
    marginBottom: BUTTONS_MARGIN,
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: Padding.SMALL,
  },
});
