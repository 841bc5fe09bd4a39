import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import type { AppImage } from '@/ui/icons/entry';
import { CENTRED, Color } from '@/ui/tokens';

export const AvatarTypes = { SMALL: 'small', BIG: 'big' } as const;
const DIAMETERS = { small: 20, big: 80 };

export type AvatarProps = {
  avatarImageUrl?: string | null;
  /** Shows while there is no picture, and when it cannot be fetched. */
  placeholderImage?: AppImage;
  size?: keyof typeof DIAMETERS | number;
  rounded?: boolean;
  /** A thin white ring. */
  withBorder?: boolean;
  /** A thick white ring. */
  active?: boolean;
  /** What a screen reader calls it, when it can be pressed. */
  label?: string;
  onPress?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Of the view that holds the picture or the placeholder. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Of the placeholder. */
  imageStyle?: StyleProp<ImageStyle>;
};

/** The round picture of a person or a home. */
export function Avatar({
  avatarImageUrl,
  placeholderImage,
  size = AvatarTypes.SMALL,
  rounded = true,
  withBorder = false,
  active = false,
  label,
  onPress,
  buttonStyle,
  containerStyle,
  imageStyle,
}: AvatarProps) {
  const diameter = typeof size === 'number' ? size : DIAMETERS[size];
  const corners = { borderRadius: rounded ? diameter / 2 : 0 };
  const shape = [{ width: diameter, height: diameter }, corners];

  const face = (
    <View style={[CENTRED, shape, containerStyle]}>
      {placeholderImage && <CachedImage source={placeholderImage} style={[shape, imageStyle]} />}
      {avatarImageUrl ? (
        <CachedImage source={{ uri: avatarImageUrl }} contentFit="cover" style={[styles.over, corners]} />
      ) : null}
      {(active || withBorder) && <View style={[styles.over, corners, active ? styles.thick : styles.thin]} />}
    </View>
  );

  if (!onPress) return <View style={[shape, buttonStyle]}>{face}</View>;
  return (
    <Touchable label={label} onPress={onPress} style={[shape, buttonStyle]}>
      {face}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  over: StyleSheet.absoluteFill,
  thin: { borderWidth: 1, borderColor: Color.WHITE },
  thick: { borderWidth: 4, borderColor: Color.WHITE },
});
