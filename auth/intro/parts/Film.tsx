import { useIsFocused } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { authStyles, PANEL_HEIGHT } from '@/auth/kit/styles';
import { isWeb } from '@/core/config';
import { BackgroundVideo } from '@/platform/viewers/backgroundVideo';
import { Color } from '@/ui/tokens';

/** The share of the film, from below, that is calm enough to write on. In a low window the rest leaves at the top. */
const CALM_SHARE = 0.76;

/** The intro's background. The film's first picture lies behind it, for as long as it loads or may not play. */
export const Film = memo(function Film() {
  const isSeen = useIsFocused();
  return (
    <View aria-hidden style={styles.film}>
      <Image
        source={require('@/src/images/vorla/IntroStill.png')}
        resizeMode="cover"
        style={styles.filling}
      />
      {isSeen && (
        <BackgroundVideo
          source={require('@/src/videos/vorla/IntroVideo.mp4')}
          testID="IntroScreen.Video"
          style={[styles.filling, !isWeb && authStyles.backgroundVideo]}
        />
      )}
      <LinearGradient colors={[Color.TRANSPARENT_GRADIENT, Color.BLACK(50)]} style={styles.shade} />
    </View>
  );
});

const styles = StyleSheet.create({
  film: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: '100%',
    minHeight: PANEL_HEIGHT / CALM_SHARE,
    pointerEvents: 'none',
  },
  filling: { position: 'absolute', width: '100%', height: '100%' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 200 },
});
