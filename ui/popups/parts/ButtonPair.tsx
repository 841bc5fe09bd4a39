/*
 * Lays two buttons side by side in equal halves and passes their props through unchanged.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RoundedButton, type RoundedButtonProps, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Padding } from '@/ui/tokens';

type Props = { first: RoundedButtonProps; second: RoundedButtonProps; style?: StyleProp<ViewStyle> };

/**
 * The button's props are spread last, so its own size or container style wins over these defaults.
 * A button with a `width` is centred in its half; one without fills the half up to the margins.
 */
const Half = (button: RoundedButtonProps) => (
  <RoundedButton
    size={RoundedButtonSize.LARGE}
    touchableContainerStyle={styles.half}
    containerStyle={button.width ? styles.centred : styles.stretched}
    {...button}
  />
);

/** Two large buttons that share the width of a sheet. */
export const ButtonPair = ({ first, second, style }: Props) => (
  <View style={[styles.row, style]}>
    <Half {...first} />
    <Half {...second} />
  </View>
);

/**
 * An equal `flex` gives both halves the same width, however long their titles are.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
  stretched: { marginHorizontal: Padding.MEDIUM },
  centred: { alignSelf: 'center' },
});
