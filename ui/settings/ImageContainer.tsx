import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { BackgroundVideo } from '@/platform/viewers/backgroundVideo';
import { CachedImage } from '@/ui/components/CachedImage';
import { CENTRED, Color } from '@/ui/tokens';
import { TOP_OFFSET } from './constants';
import { Gradients } from './Gradients';
import { useEntry } from './parts/useEntry';

const PLACEHOLDER = require('@/src/images/various/defaultHome.png');
const LARGEST_STRETCH = 5;

export type ImageContainerProps = {
  imageHeight: number;
  /** How far the sheet is scrolled. The header grows while that is below 0. */
  scrollY: Animated.Value;
  /** The address of the picture. Without one a placeholder shows. */
  imageSource?: string | null;
  /** Of the placeholder. */
  tintColor?: string | null;
  /** A film that ships with the app, in place of a picture. */
  videoSource?: number | null;
  /** In the middle of the part that the sheet leaves free. The sheet lies above it and gets the presses. */
  renderOverlay?: () => ReactNode;
};

/** The header of a settings page. It waits above the screen until it has something to show. */
export function ImageContainer({
  imageHeight,
  scrollY,
  imageSource,
  tintColor,
  videoSource,
  renderOverlay,
}: ImageContainerProps) {
  const [isReady, setReady] = useState(false);
  const dropIn = useEntry(-imageHeight, isReady || Boolean(videoSource));
  const scale = scrollY.interpolate({
    inputRange: [-2 * imageHeight, 0],
    outputRange: [LARGEST_STRETCH, 1],
    extrapolate: 'clamp',
  });

  return (
    <Animated.View style={[styles.header, dropIn]}>
      <Animated.View style={{ height: imageHeight, transform: [{ scale }] }}>
        {videoSource ? (
          <BackgroundVideo source={videoSource} style={StyleSheet.absoluteFill} />
        ) : (
          <>
            <CachedImage
              key={imageSource}
              testID="SettingsPicture"
              source={imageSource ? { uri: imageSource } : PLACEHOLDER}
              priority="high"
              onLoad={() => setReady(true)}
              // Without a connection the screen below would show through.
              onError={() => setReady(true)}
              style={StyleSheet.absoluteFill}
            />
            {/* The placeholder has no clear parts, so a layer is its tint, also where a browser has none. */}
            {!imageSource && tintColor ? (
              <View style={[StyleSheet.absoluteFill, { backgroundColor: tintColor }]} />
            ) : null}
            <Gradients />
          </>
        )}
      </Animated.View>
      <View style={[styles.overlay, { height: imageHeight - TOP_OFFSET }]}>{renderOverlay?.()}</View>
    </Animated.View>
  );
}

const AT_THE_TOP = { position: 'absolute', top: 0, left: 0, right: 0 } as const;

const styles = StyleSheet.create({
  header: { ...AT_THE_TOP, backgroundColor: Color.VORLA_BRIGHT_SAND },
  overlay: { ...AT_THE_TOP, ...CENTRED },
});
