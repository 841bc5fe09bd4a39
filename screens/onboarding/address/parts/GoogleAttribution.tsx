import { Image, type StyleProp, View, type ViewStyle } from 'react-native';

const ON_WHITE = require('@/src/images/powered_by_google_on_white.png');
const ON_OTHERS = require('@/src/images/powered_by_google_on_non_white.png');
const SIZE = { width: 128, height: 18 };

type Props = { style?: StyleProp<ViewStyle>; light?: boolean };

/** Names the maps service, as it asks for wherever its addresses are listed. */
export const GoogleAttribution = ({ style, light = true }: Props) => (
  <View style={style}>
    <Image alt="Google" source={light ? ON_OTHERS : ON_WHITE} style={SIZE} />
  </View>
);
