import { BackHandler, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ActionButton } from '@/ui/components/ActionButton';
import { Frame } from '@/ui/layers/Frame';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** The root for what other apps share with this one. It keeps nothing, and says so. */
export const ShareAndroid = () => (
  <Frame>
    <View style={styles.screen}>
      <Text style={styles.text}>{t('plainPage.noSharing')}</Text>
      <ActionButton
        title={t('controls.close')}
        size={ACTION_BUTTON_SIZE.LARGE}
        onPress={BackHandler.exitApp}
      />
    </View>
  </Frame>
);

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', gap: 3 * Padding.SMALL, padding: 3 * Padding.SMALL },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100, textAlign: 'center' },
});
