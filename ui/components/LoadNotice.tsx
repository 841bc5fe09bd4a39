/*
 * Shows how a request stands: nothing, a spinner, or a notice with a retry button. The load brings
 * its own `retry`, which goes to both the button and the recovery hook.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useRecovery } from '@/ui/hooks/useRecovery';
import type { Load } from '@/ui/hooks/useRequest';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** A page that has something to show is brought up to date without a spinner. A failure is always told. */
export function LoadNotice({ load: { status, retry }, hasContent }: { load: Load; hasContent: boolean }) {
  // Stands above the early returns because hooks must run in the same order on every render. The
  // first argument is true only while the request is offline or has failed.
  useRecovery(status === 'offline' || status === 'failed', retry);
  if (status === 'done' || (status === 'loading' && hasContent)) return null;
  if (status === 'loading') {
    return (
      <ActivityIndicator
        aria-label={t('controls.loading')}
        color={Color.TOP_NAVIGATION}
        style={styles.spinner}
      />
    );
  }
  // Neither done nor loading gets this far, so every other status needs a text of its own, such as
  // `request.offline`.
  return (
    <View role="alert" style={styles.notice}>
      <Text style={styles.text}>{t(`request.${status}`)}</Text>
      <Touchable onPress={retry}>
        <Text style={styles.retry}>{t('request.retry')}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { margin: 4 * Padding.SMALL },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.MEDIUM,
    padding: Padding.MEDIUM,
    marginBottom: Padding.SMALL,
    borderRadius: 10,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  text: { ...FontStyle.TEXT_NORMAL, flex: 1, color: Color.GRAY_5 },
  retry: { ...FontStyle.TITLE_TINY, color: Color.TOP_NAVIGATION },
});
