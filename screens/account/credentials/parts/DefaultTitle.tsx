import { StyleSheet, Text, View } from 'react-native';
import { hasChoiceOfMethod } from '@/auth/intro/offeredProviders';
import { t } from '@/core/i18n/translate';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** Before the first step: the address that is to change, and what the change means for other ways to sign in. */
export const DefaultTitle = ({ userEmail }: { userEmail: string }) => (
  <View style={styles.column}>
    <Text style={styles.subtitle}>{t('settings.changeEmail.subtitle')}</Text>
    <Text selectable style={styles.email}>
      {userEmail}
    </Text>
    {hasChoiceOfMethod() && <Text style={styles.warning}>{t('settings.changeEmail.mainText')}</Text>}
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: Padding.BIG },
  subtitle: {
    ...FontStyle.CAPS_SMALL,
    textTransform: 'uppercase',
    textAlign: 'center',
    color: Color.BLACK(50),
  },
  email: { ...FontStyle.TEXT_BIG, marginTop: Padding.SMALL, textAlign: 'center' },
  warning: { ...FontStyle.TITLE_NORMAL, marginTop: 2 * Padding.BIG, textAlign: 'center' },
});
