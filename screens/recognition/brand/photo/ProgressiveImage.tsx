import type { ImageProps } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color } from '@/ui/tokens';

const FADE = 300;

type Props = Omit<ImageProps, 'source' | 'style'> & {
  source: { uri?: string | null };
  /** The small version, which comes sooner. */
  thumbnailSource?: { uri?: string | null };
  /** The size and shape of the picture. */
  style?: ImageProps['style'];
  containerStyle: StyleProp<ViewStyle>;
};

const addressOf = (source?: { uri?: string | null }) => (source?.uri ? { uri: source.uri } : null);

/** A picture over its blurred small version. Each fades in when it has come. */
export const ProgressiveImage = ({ source, thumbnailSource, style, containerStyle, ...others }: Props) => (
  <View style={[styles.container, containerStyle]}>
    <CachedImage
      {...others}
      alt=""
      source={addressOf(thumbnailSource)}
      priority="low"
      transition={FADE}
      blurRadius={1}
      style={style}
    />
    <CachedImage
      {...others}
      source={addressOf(source)}
      priority="low"
      transition={FADE}
      style={[style, StyleSheet.absoluteFill]}
    />
  </View>
);

const styles = StyleSheet.create({ container: { backgroundColor: Color.WHITE } });
