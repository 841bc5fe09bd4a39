/*
 * Draws two buttons side by side, one to cancel and one to confirm, and leaves what they do to the
 * caller.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Padding } from '@/ui/tokens';

/** Floats over the bottom of the list. */
export function ConfirmBar({ onCancel, onConfirm }: { onCancel: () => void; onConfirm: () => void }) {
  // The system bar's size comes on top of the usual gap, so the buttons stay clear of it.
  const bottom = useSystemBar() + 2 * Padding.SMALL;
  const look = { size: RoundedButtonSize.LARGE, touchableContainerStyle: styles.button };
  return (
    <View style={[styles.bar, { bottom }]}>
      <RoundedButton
        {...look}
        title={t('common.cancel')}
        buttonColor={ButtonColors.GREY}
        onPress={onCancel}
      />
      <RoundedButton {...look} title={t('common.confirm')} withShadow onPress={onConfirm} />
    </View>
  );
}

/**
 * The left and right offsets give the bar its width, and flex: 1 on both buttons splits that width
 * equally.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 2 * Padding.SMALL,
    right: 2 * Padding.SMALL,
    flexDirection: 'row',
    gap: 2 * Padding.SMALL,
  },
  button: { flex: 1 },
});
