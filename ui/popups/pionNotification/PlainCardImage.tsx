import { Image } from 'expo-image';
import { type ImageStyle, type StyleProp, View, type ViewStyle } from 'react-native';

type Props = {
  imageUrl?: string;
  imageWidth?: number;
  imageHeight?: number;
  placeholder?: string;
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
    <Image source={imageUrl ?? placeholder} alt="" style={imageStyle} />
  </View>
);
