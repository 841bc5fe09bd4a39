import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { authStyles, BUTTONS_MARGIN } from '@/auth/kit/styles';
import { openContactSupportComposer } from '@/core/alerts/support';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/components/ActionButton';
import { Color, Padding } from '@/ui/tokens';
import { Acceptance } from './parts/Acceptance';
import { BigButton, ButtonColumn, CancelStrip } from './parts/buttons';

const FADE_COLORS = [
  Color.TRANSPARENT_GRADIENT,
  Color.DEFAULT_BACKGROUND_2,
  Color.DEFAULT_BACKGROUND_2,
] as const;
const FADE_STOPS = [0, 0.375, 1] as const;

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
  return (
    <View>
      {!showProblemsButton && (
        <LinearGradient colors={FADE_COLORS} locations={FADE_STOPS} style={styles.fade} />
      )}
      <ButtonColumn>
        {showProblemsButton && (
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
      </ButtonColumn>
    </View>
  );
});

const styles = StyleSheet.create({
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 256, pointerEvents: 'none' },
  problem: {
    marginBottom: BUTTONS_MARGIN,
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: Padding.SMALL,
  },
});
