/*
 * Embeds an outside page and follows its loading through a single status. While loading, the page
 * is mounted with a spinner over it; success removes the spinner, and failure replaces the page by
 * a notice. Trying again sets the status back to loading, which mounts the page anew and so starts
 * a fresh load.
 */
import { useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { OutsidePage } from '@/platform/viewers/webView';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Color, Padding } from '@/ui/tokens';

type Props = { address: string; containerStyle?: StyleProp<ViewStyle> };

/** The partner's own news page, in place of the articles. */
export function PartnerNews({ address, containerStyle }: Props) {
  const [status, setStatus] = useState<'loading' | 'done' | 'failed'>('loading');

  return (
    <View style={[styles.page, containerStyle]}>
      <View style={styles.page}>
        {status === 'failed' ? (
          <View style={styles.notice}>
            <LoadNotice load={{ status, retry: () => setStatus('loading') }} hasContent={false} />
          </View>
        ) : (
          <OutsidePage
            uri={address}
            label={t('quickStartScreen.articles')}
            onLoad={() => setStatus('done')}
            onFailure={() => setStatus('failed')}
          />
        )}
        {status === 'loading' && (
          <ActivityIndicator
            size="large"
            aria-label={t('controls.loading')}
            color={Color.TOP_NAVIGATION}
            style={styles.spinner}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The spinner fills the inner view, so any padding from containerStyle stays around it, and it
 * lets touches through to the page below.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  notice: { margin: 2 * Padding.SMALL },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
