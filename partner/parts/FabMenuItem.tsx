/*
 * Draws one entry of a menu, a pill with the title beside the icon, and runs the entry's action on
 * a press anywhere in the row. The entry carries its own action, while the way to close the menu
 * comes from the parent.
 */
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding, shadow } from '@/ui/tokens';

export type FabEntry = {
  title: string;
  icon: ImageSourcePropType;
  onPress: () => void;
  /** The menu closes first. */
  closeOnPress?: boolean;
};

export function FabMenuItem({ item, closeModal }: { item: FabEntry; closeModal: () => void }) {
  const { title, icon, onPress, closeOnPress } = item;
  const press = () => {
    // An entry without the flag leaves the menu open, unless its own `onPress` closes it.
    if (closeOnPress) closeModal();
    onPress();
  };
  return (
    <Touchable onPress={press} style={styles.entry}>
      <View style={styles.pill}>
        <Text style={styles.title}>{title}</Text>
      </View>
      <Image source={icon} style={styles.icon} />
    </Touchable>
  );
}

/**
 * Half of it, 26, is the pill's radius, which makes its ends half circles. The icon is as high.
 */
const HEIGHT = 52;

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', marginBottom: 2 * Padding.SMALL, gap: 2 * Padding.SMALL },
  pill: {
    ...shadow(3, 0.2, 6, 6),
    height: HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 3 * Padding.SMALL,
    borderRadius: HEIGHT / 2,
    backgroundColor: Color.WHITE,
  },
  title: { ...FontStyle.ID_TITLE, color: Color.BLACK_100 },
  icon: { width: HEIGHT, height: HEIGHT },
});
