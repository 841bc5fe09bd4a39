/*
 * Draws a pressable plate of 44 by 28 with a 24 by 24 icon centred on it. The caller's style goes
 * to the touchable around the plate, so it can place the tag but leaves the plate's size and
 * colour alone.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import type { AppImage } from '@/ui/icons/entry';
import { Color } from '@/ui/tokens';

type Props = {
  icon: AppImage;
  label: string;
  onPress: () => void;
  touchableStyle?: StyleProp<ViewStyle>;
};

/** A small plate with an icon. */
export const TagIcon = ({ icon, label, onPress, touchableStyle }: Props) => (
  <Touchable label={label} onPress={onPress} style={touchableStyle}>
    <View style={styles.plate}>
      <Image source={icon} style={styles.icon} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  plate: {
    width: 44,
    height: 28,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  icon: { width: 24, height: 24 },
});
