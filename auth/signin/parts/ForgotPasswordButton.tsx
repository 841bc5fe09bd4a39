/*
 * Draws the text button for somebody who has forgotten the password. It holds no state, and where
 * a press leads is up to the screen that passes onPress.
 */
import { StyleSheet } from 'react-native';
import { authStyles } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { t } from '@/core/i18n/translate';
import { Color } from '@/ui/tokens';

export const ForgotPasswordButton = ({ onPress }: { onPress: () => void }) => (
  <TextButton
    title={t('loginScreen.forgotPassword')}
    onPress={onPress}
    style={authStyles.forgotPasswordWrapper}
    titleStyle={styles.title}
    testID="LoginScreenForgotPasswordButton"
  />
);

const styles = StyleSheet.create({ title: { color: Color.DEFAULT_BUTTON_TEXT_COLOR } });
