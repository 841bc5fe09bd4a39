import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { CameraStatus } from '@/platform/pictures/camera';
import { AcceptButton } from '@/ui/buttons/decisionButtons';
import { openSettings } from '@/ui/device/permissions';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';

const TEXTS = {
  dialog: 'camera.opensDialog',
  unavailable: 'camera.unavailable',
  refused: 'moduleNotAuthorizedMessage.camera',
} as const;

type Props = {
  status: CameraStatus;
  /** What to say when the camera cannot be started: what can be done without it. */
  unavailable?: TextKey;
  style?: StyleProp<ViewStyle>;
};

/** Stands in place of the camera's picture when there is none. It says what can be done then. */
export function CameraNotice({ status, unavailable = TEXTS.unavailable, style }: Props) {
  if (status === 'live' || status === 'starting') return null;
  return (
    <View style={[styles.notice, style]}>
      <Text style={styles.text}>{t(status === 'unavailable' ? unavailable : TEXTS[status])}</Text>
      {status === 'refused' &&
        (isWeb ? (
          <Text style={styles.text}>{t('camera.allowInBrowser')}</Text>
        ) : (
          <AcceptButton title={t('settings.settingsSectionTitle')} onPress={openSettings} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    ...CENTRED,
    position: 'absolute',
    left: 5 * Padding.SMALL,
    right: 5 * Padding.SMALL,
    gap: 3 * Padding.SMALL,
  },
  text: { ...FontStyle.TEXT_BIG, color: Color.WHITE, textAlign: 'center' },
});
