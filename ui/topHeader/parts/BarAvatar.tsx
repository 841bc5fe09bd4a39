import { StyleSheet } from 'react-native';
import { Color, ShadowStyles } from '@/ui/tokens';
import { Avatar, type AvatarProps } from '../Avatar';

const DIAMETER = 36;
const ICON_SIZE = 24;

type Props = Omit<AvatarProps, 'size'> & {
  withShadow?: boolean;
  /** The placeholder fills the circle, where an icon would leave a margin. */
  filled?: boolean;
};

/** An avatar as the top header draws it: on a circle of sand. */
export const BarAvatar = ({ withShadow, filled, buttonStyle, imageStyle, ...avatar }: Props) => (
  <Avatar
    {...avatar}
    size={DIAMETER}
    buttonStyle={[styles.circle, withShadow && ShadowStyles.SHADOW_4, buttonStyle]}
    imageStyle={[!filled && styles.icon, imageStyle]}
  />
);

const styles = StyleSheet.create({
  circle: { backgroundColor: Color.VORLA_SAND_MEDIUM },
  icon: { width: ICON_SIZE, height: ICON_SIZE, borderRadius: 0 },
});
