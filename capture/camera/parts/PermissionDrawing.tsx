/*
 * Draws a still panel that shows a permission's setting with two radio rows, the allowing one
 * chosen and the refusing one faint. It keeps no state and takes no presses, and `aria-hidden`
 * keeps it from screen readers. The heading's key is built from `permissionType`, so every
 * permission passed in needs its own text under `camera.setting.`.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { PermissionName } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { Color, circle, FontStyle, Padding } from '@/ui/tokens';

/**
 * A chosen radio has a border of 7 on either side, which leaves a hole of 22 - 2 * 7 = 8.
 */
const RADIO_SIZE = 22;

const Choice = ({ title, chosen = false }: { title: string; chosen?: boolean }) => (
  <View style={[styles.choice, chosen && styles.chosen]}>
    <View style={[styles.radio, chosen && styles.radioOn]} />
    <Text allowFontScaling={false} style={[styles.text, !chosen && styles.faint]}>
      {title}
    </Text>
  </View>
);

/** The setting as it should stand. It is drawn, not a picture, so that it speaks the app's language. */
export const PermissionDrawing = ({ permissionType }: { permissionType: PermissionName }) => (
  <View aria-hidden style={styles.panel}>
    <Text allowFontScaling={false} style={styles.heading}>
      {t(`camera.setting.${permissionType}`)}
    </Text>
    <Choice chosen title={t('camera.setting.allow')} />
    <Choice title={t('camera.setting.deny')} />
  </View>
);

/**
 * It may stand below the components, since they read it only when they are drawn.
 */
const styles = StyleSheet.create({
  panel: {
    width: 240,
    padding: Padding.MEDIUM,
    borderRadius: 18,
    backgroundColor: Color.BLACK_5,
    // Askew, so that nobody takes it for a control.
    transform: [{ rotate: '-3deg' }],
  },
  heading: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100, margin: Padding.MEDIUM },
  choice: { flexDirection: 'row', alignItems: 'center', gap: Padding.MEDIUM, padding: Padding.MEDIUM },
  chosen: { borderRadius: 12, backgroundColor: Color.WHITE },
  radio: { ...circle(RADIO_SIZE), borderWidth: 2, borderColor: Color.BLACK_30 },
  radioOn: { borderWidth: 7, borderColor: Color.ACTION_PLATE_TOP_GREEN },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  faint: { color: Color.BLACK_50 },
});
