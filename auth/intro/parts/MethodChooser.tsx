import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { authStyles, BUTTONS_MARGIN } from '@/auth/kit/styles';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { Color, Padding } from '@/ui/tokens';
import { SIGN_UP_BUTTON_TYPES, type SignUpButtonType } from '../constants';
import { Panel } from './Panel';
import { SignUpTypeButton } from './SignUpTypeButton';

const { EMAIL, FACEBOOK, GOOGLE, APPLE } = SIGN_UP_BUTTON_TYPES;

type Props = {
  title: string;
  appleTitle: string;
  /** A provider or the server has been asked. */
  busy?: boolean;
  onChoose: (type: SignUpButtonType) => void;
  onCancel: () => void;
  testIDs: { panel: string; title?: string; email: string };
};

/** The ways into an account under a title, the same for signing up and for signing in. */
export function MethodChooser({ title, appleTitle, busy, onChoose, onCancel, testIDs }: Props) {
  const button = (type: SignUpButtonType, label: string, testID: string) => (
    <SignUpTypeButton
      type={type}
      title={label}
      onPress={() => onChoose(type)}
      containerStyle={(type === EMAIL || type === FACEBOOK) && styles.spaced}
      testID={testID}
    />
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
      <View style={authStyles.buttonsContainer}>
        {button(EMAIL, t('signUpScreen.email'), testIDs.email)}
        {isVorlaApp && (
          <>
            {button(FACEBOOK, t('signUpScreen.facebook'), 'SignUpScreenFacebookSignUpButton')}
            {button(GOOGLE, t('signUpScreen.google'), 'SignUpScreenGoogleSignUpButton')}
            {button(APPLE, appleTitle, 'SignUpScreenAppleSignUpButton')}
          </>
        )}
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  spaced: { marginBottom: BUTTONS_MARGIN },
  spinner: { position: 'absolute', bottom: Padding.MEDIUM },
});
