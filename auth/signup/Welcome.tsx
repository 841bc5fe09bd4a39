import { Text, View } from 'react-native';
import { authStyles } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { useTimeout } from '@/ui/hooks/useTimeout';

const WELCOME_TIME = 3000;

/** Greets the owner of a new account, and says when there has been time to read it. */
export function Welcome({ onRead }: { onRead: () => void }) {
  useTimeout(onRead, WELCOME_TIME);
  return (
    <View style={authStyles.welcomeContainer}>
      <Text role="alert" aria-live="polite" style={authStyles.welcomeText}>
        {t('signUpScreen.welcome')}
      </Text>
    </View>
  );
}
