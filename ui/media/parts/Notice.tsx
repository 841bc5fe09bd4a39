/*
 * Centres an optional text and an optional button in the room its parent leaves, with `dark`
 * choosing the white look of both.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';

type Props = { message?: string; action?: { title: string; onPress: () => void }; dark?: boolean };

/** Stands in the place of a video or a document that is not shown. */
export function Notice({ message, action, dark = false }: Props) {
  return (
    <View style={styles.notice}>
      {message && (
        <Text role="alert" style={[styles.message, dark && styles.onDark]}>
          {message}
        </Text>
      )}
      {action && (
        <RoundedButton {...action} inversed buttonColor={dark ? ButtonColors.WHITE : ButtonColors.GREY} />
      )}
    </View>
  );
}

/**
 * `onDark` follows `message` in the style list, so it replaces the colour alone and keeps font and
 * alignment.
 */
const styles = StyleSheet.create({
  notice: { ...CENTRED, flex: 1, gap: Padding.MEDIUM, padding: Padding.MEDIUM },
  message: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_70, textAlign: 'center' },
  onDark: { color: Color.WHITE },
});
