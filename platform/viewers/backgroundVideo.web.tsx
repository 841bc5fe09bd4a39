import { Asset } from 'expo-asset';
import { View } from 'react-native';
import type { BackgroundVideoProps } from './backgroundVideo';

const COVERING = { width: '100%', height: '100%', objectFit: 'cover' } as const;

/** Starting it is left to the browser, which may refuse; what lies behind it then shows. */
export const BackgroundVideo = ({ source, style, testID }: BackgroundVideoProps) => (
  <View testID={testID} style={style}>
    <video
      src={Asset.fromModule(source).uri}
      autoPlay
      loop
      muted
      playsInline
      disablePictureInPicture
      style={COVERING}
    />
  </View>
);
