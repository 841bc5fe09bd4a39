import { Animated, Image } from 'react-native';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { AppImage } from '@/ui/icons/entry';
import { OVERLAY_PICTURE_SIZE } from '@/ui/icons/overlayPictures';
import { OverlayScreen } from './OverlayScreen';
import { type Timings, useAppearance } from './useAppearance';

type Props = Timings & {
  image: AppImage;
  /** What the picture says, for a screen reader. */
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
  const leaveAt = delayIn + fadeIn + delayOut;
  const opacity = useAppearance({ delayIn, fadeIn, fadeOut }, leaveAt);
  useTimeout(close, leaveAt + fadeOut);

  return (
    <OverlayScreen takesTouches="nowhere">
      <Animated.View accessible role="alert" aria-live="polite" aria-label={words} style={{ opacity }}>
        <Image source={image} style={{ width: OVERLAY_PICTURE_SIZE, height: OVERLAY_PICTURE_SIZE }} />
      </Animated.View>
    </OverlayScreen>
  );
}
