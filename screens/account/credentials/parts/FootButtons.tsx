/*
 * Sets a grey cancel button and the caller's own content side by side in one row. The size reaches
 * only the cancel button, so a caller that wants a matching pair gives its button the same size.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ButtonColors, RoundedButton, type RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Padding } from '@/ui/tokens';

type Props = { size: RoundedButtonSize; onCancel: () => void; children: ReactNode };

/** "Cancel", and beside it what leads on. */
export const FootButtons = ({ size, onCancel, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.half}>
      <RoundedButton
        size={size}
        title={t('settings.changeEmail.buttonCancel')}
        buttonColor={ButtonColors.GREY}
        onPress={onCancel}
      />
    </View>
    <View style={styles.half}>{children}</View>
  </View>
);

/**
 * Both halves have flex: 1, so the width is shared evenly whatever the titles' lengths.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * Padding.SMALL,
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: 2 * Padding.SMALL,
  },
  half: { flex: 1 },
});
