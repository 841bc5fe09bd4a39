/*
 * Draws a titled panel with one button for each way into an account, and a link to cancel. The
 * parent supplies the words, the test ids and the handlers, and gets the type of the pressed
 * button back; nothing is remembered here. E-mail is put in front of whatever `offeredProviders`
 * returns, so it is there even when no provider is.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { authStyles, BUTTONS_MARGIN } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { Color, Padding } from '@/ui/tokens';
import { SIGN_UP_BUTTON_TYPES, type SignUpButtonType } from '../constants';
import { offeredProviders } from '../offeredProviders';
import { Panel } from './Panel';
import { SignUpTypeButton } from './SignUpTypeButton';

const { EMAIL, FACEBOOK, GOOGLE, APPLE } = SIGN_UP_BUTTON_TYPES;

type Props = {
  title: string;
  appleTitle: string;
  /** A provider or the server has been asked. */
  busy?: boolean;
  /**
   * Called even while `busy`, which only shows the spinner. Whether a second press counts is for
   * the parent to decide.
   */
  onChoose: (type: SignUpButtonType) => void;
  onCancel: () => void;
  testIDs: { panel: string; title?: string; email: string };
};

/** The ways into an account that this build has, under a title, the same for signing up and for signing in. */
export function MethodChooser({ title, appleTitle, busy, onChoose, onCancel, testIDs }: Props) {
  // All four are described, but only the offered ones are drawn. The providers keep the same test
  // ids in both flows.
  const buttons = {
    [EMAIL]: { title: t('signUpScreen.email'), testID: testIDs.email },
    [FACEBOOK]: { title: t('signUpScreen.facebook'), testID: 'SignUpScreenFacebookSignUpButton' },
    [GOOGLE]: { title: t('signUpScreen.google'), testID: 'SignUpScreenGoogleSignUpButton' },
    [APPLE]: { title: appleTitle, testID: 'SignUpScreenAppleSignUpButton' },
  };
  const button = (type: SignUpButtonType) => (
    <SignUpTypeButton key={type} type={type} {...buttons[type]} onPress={() => onChoose(type)} />
  );

  return (
    <Panel
      testID={testIDs.panel}
      link={{ title: t('header.cancel'), onPress: onCancel, testID: 'SignUpScreenCancelButton' }}
    >
      <View testID={testIDs.title} style={authStyles.titleContainer}>
        <Text role="heading" style={authStyles.mainTitle}>
          {title}
        </Text>
        {busy && (
          <ActivityIndicator aria-label={t('controls.loading')} color={Color.WHITE} style={styles.spinner} />
        )}
      </View>
      <View style={[authStyles.buttonsContainer, styles.buttons]}>
        {[EMAIL, ...offeredProviders()].map(button)}
      </View>
    </Panel>
  );
}

/**
 * The spinner is taken out of the layout, so the title and the buttons do not jump when it comes
 * and goes.
 */
const styles = StyleSheet.create({
  buttons: { gap: BUTTONS_MARGIN },
  spinner: { position: 'absolute', bottom: Padding.MEDIUM },
});
