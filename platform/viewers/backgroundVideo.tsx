import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { AppState, type StyleProp, type ViewStyle } from 'react-native';

export type BackgroundVideoProps = {
  /** A film that ships with the app. */
  source: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A film that covers its place and plays over and over, without a sound and without stopping anybody's music. */
export function BackgroundVideo({ source, style, testID }: BackgroundVideoProps) {
  const player = useVideoPlayer(source, (created) => {
    created.loop = true;
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
  });

  useEffect(() => {
    player.play();
    // The system stops the film whenever the app is left.
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && player.play());
    return () => subscription.remove();
  }, [player]);

  return (
    <VideoView
      player={player}
      contentFit="cover"
      nativeControls={false}
      surfaceType="textureView"
      testID={testID}
      style={style}
    />
  );
}
