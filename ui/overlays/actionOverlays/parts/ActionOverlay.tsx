/*
 * Fades a picture in, holds it, fades it out and then calls `close`, through which its owner takes
 * it off the screen. Touches pass through to the app all the while. If the picture fails to load,
 * a plain tile takes its place with the words written on it.
 */
import { useState } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { AppImage } from '@/ui/icons/entry';
import { OVERLAY_PICTURE_SIZE, waitingTile } from '@/ui/icons/overlayPictures';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import { OverlayScreen } from './OverlayScreen';
import { type Timings, useAppearance } from './useAppearance';

type Props = Timings & {
  image: AppImage;
  /** What the picture says, for a screen reader and for a browser that cannot fetch the picture. */
  words?: string;
  close: () => void;
};

/** A picture that fades in and out by itself. */
export function ActionOverlay({
  image,
  words,
  delayIn = 0,
  fadeIn = 0,
  delayOut = 0,
  fadeOut = 0,
  close,
}: Props) {
  // Once set it stays set until the overlay is unmounted. Should the tile fail as well, setting it
  // again changes nothing, so there is no loop.
  const [missing, setMissing] = useState(false);
  // The fade out starts here and `close` follows when it has ended: with 100, 300, 500 and 400 ms,
  // at 900 and 1300.
  const leaveAt = delayIn + fadeIn + delayOut;
  const opacity = useAppearance({ delayIn, fadeIn, fadeOut }, leaveAt);
  useTimeout(close, leaveAt + fadeOut);

  return (
    <OverlayScreen takesTouches="nowhere">
      <Animated.View accessible role="alert" aria-live="polite" aria-label={words} style={{ opacity }}>
        <Image
          source={missing ? waitingTile : image}
          style={styles.picture}
          onError={() => setMissing(true)}
        />
        {missing && (
          <View style={styles.onTile}>
            <Text style={styles.words}>{words}</Text>
          </View>
        )}
      </Animated.View>
    </OverlayScreen>
  );
}

const styles = StyleSheet.create({
  picture: { width: OVERLAY_PICTURE_SIZE, height: OVERLAY_PICTURE_SIZE },
  onTile: { ...StyleSheet.absoluteFill, ...CENTRED, padding: Padding.SMALL },
  words: { ...FontStyle.PION_TITLE_FAT, color: Color.WHITE, textAlign: 'center' },
});
