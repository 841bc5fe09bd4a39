/*
 * Draws a picture on a background colour and falls back to `placeholder` when `imageUrl` is null
 * or undefined, though not when it is an empty string.
 */
import { type ImageStyle, type StyleProp, View, type ViewStyle } from 'react-native';
import { CachedImage } from '@/ui/components/CachedImage';

type Props = {
  imageUrl?: string;
  imageWidth?: number;
  imageHeight?: number;
  placeholder?: string;
  /**
   * Applied before `containerStyle`, which can therefore override it.
   */
  backgroundColor?: string;
  isDocument?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** A folder's picture, or its placeholder, on its colour. */
export const PlainCardImage = ({
  imageUrl,
  placeholder,
  backgroundColor,
  containerStyle,
  imageStyle,
}: Props) => (
  <View style={[{ backgroundColor }, containerStyle]}>
    <CachedImage source={imageUrl ?? placeholder} style={imageStyle} />
  </View>
);
