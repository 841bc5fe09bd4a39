/*
 * Draws a white round button that holds one icon and reports its presses to the parent. It is
 * positioned absolutely, so it takes no room among its siblings.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, Padding, shadow } from '@/ui/tokens';

type Props = { label: string; icon: ImageSourcePropType; onPress: () => void };

/** The floating button, at the bottom right of its container. */
export const FabToggle = ({ label, icon, onPress }: Props) => (
  <Touchable label={label} onPress={onPress} style={styles.button}>
    <Image source={icon} style={styles.icon} />
  </Touchable>
);

/**
 * Both the button and the icon have this size, and half of it as radius makes the button a circle.
 */
const SIZE = 7 * Padding.SMALL;

const styles = StyleSheet.create({
  button: {
    ...shadow(4, 0.3, 8, 8),
    position: 'absolute',
    bottom: 2 * Padding.SMALL,
    right: 20,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: Color.WHITE,
  },
  icon: { width: SIZE, height: SIZE },
});
