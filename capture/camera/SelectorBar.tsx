/*
 * Draws a strip of buttons and recent photos that grows from no height to BAR_HEIGHT and back. The
 * parent owns isVisible: a press or a spell without use merely calls onAutoClose, and the bar
 * slides shut once the parent passes false. useFirstChange decides whether the bar may open at
 * all, useSlide turns that into an animated share and keeps the bar mounted until the closing
 * slide has ended. Scrolling and picking a photo both restart the inactivity time.
 */
import { use, useEffect, useState } from 'react';
import { Animated, Easing, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import type { LocalImage } from '@/platform/pictures/localFile';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { Strip } from '@/ui/components/Strip';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { ThemeContext } from '@/ui/looks/cardLook';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { asCaptured } from '../upload/capturedImage';
import type { CapturedImage } from '../upload/types';
import { CameraRollThumbnail } from './parts/CameraRollThumbnail';
import { useInactivity } from './parts/useInactivity';
import { useRecentPhotos } from './parts/useRecentPhotos';

const BAR_HEIGHT = 12 * Padding.SMALL;
/**
 * Height and margin are layout properties, which the native driver cannot animate, so the slide
 * has to run in JavaScript.
 */
const SLIDE = { duration: 400, easing: Easing.linear, useNativeDriver: false };

export type Selector = {
  /**
   * Also serves as the React key, the spoken label and the end of the testID, so two selectors of
   * one bar must not share a title.
   */
  title: string;
  imageSource: ImageSourcePropType;
  width: number;
  height: number;
  onPress: () => void;
};

type Props = {
  selectors: readonly Selector[];
  isVisible: boolean;
  /** The indent of the first item. Only its first change counts: the plus moves on as photos are added. */
  plusOffset?: number;
  /** Seconds without use after which the owner is asked to close it. */
  inactivityTimer?: number;
  autoClose?: boolean;
  pauseTimer?: boolean;
  /** Gets true when an item was pressed. The bar never closes itself. */
  onAutoClose?: (afterPress?: true) => void;
  hideOnItemPress?: boolean;
  onCameraRollSelect?: (images: CapturedImage[]) => void;
  testID?: string;
};

/** How far the bar is open, from 0 to 1, and whether any of it shows. */
function useSlide(isOpen: boolean) {
  const share = useAnimatedValue(0);
  const [isShown, setShown] = useState(false);
  // Set during rendering, so React renders again at once and the bar is mounted before the effect
  // below starts the slide.
  if (isOpen && !isShown) setShown(true);
  useEffect(() => {
    if (!isShown) return;
    const slide = Animated.timing(share, { toValue: isOpen ? 1 : 0, ...SLIDE });
    // On closing, this takes the bar away after the share has reached 0. A slide that was stopped
    // reports finished as false and changes nothing, so a bar reopened halfway stays mounted and
    // slides on from where it was.
    slide.start(({ finished }) => finished && setShown(isOpen));
    return () => slide.stop();
  }, [share, isOpen, isShown]);
  return { share, isShown };
}

/** The first value, until another comes; then that one for good. */
function useFirstChange<Value>(value: Value) {
  const [kept, setKept] = useState({ value, hasChanged: false });
  // Values 16, 40, 64 in turn give 16, then 40, and 40 from then on. The hasChanged test also ends
  // the rendering loop that setting state here would otherwise cause.
  if (!kept.hasChanged && value !== kept.value) setKept({ value, hasChanged: true });
  return kept;
}

/** Slides open under an album: the ways to add photos, then the newest photos of the device. It starts closed. */
export function SelectorBar({
  selectors,
  isVisible,
  plusOffset = 2 * Padding.SMALL,
  inactivityTimer,
  autoClose = true,
  pauseTimer = false,
  onAutoClose,
  hideOnItemPress = false,
  onCameraRollSelect,
  testID = 'SelectorBar',
}: Props) {
  const isLight = use(ThemeContext);
  // Mounted with false, the bar opens at the first true. Mounted with true, it stays closed until
  // it has seen false and then true again.
  const isOpen = useFirstChange(isVisible).hasChanged && isVisible;
  const indent = useFirstChange(plusOffset).value;
  const { share, isShown } = useSlide(isOpen);
  const photos = useRecentPhotos(isOpen);

  const isTimed = isOpen && autoClose && !pauseTimer;
  // Closed, paused or without autoClose, the hook gets undefined in place of a number of seconds.
  // The callback passes no argument, which lets the parent tell a timeout from a press.
  const restartTimer = useInactivity(() => onAutoClose?.(), isTimed ? inactivityTimer : undefined);

  const choose = (selector: Selector) => {
    selector.onPress();
    if (hideOnItemPress) onAutoClose?.(true);
  };
  // Does not ask to be closed, whatever hideOnItemPress says, so several photos can be picked one
  // after another. Each goes out alone, in an array of one.
  const pick = (photo: LocalImage) => {
    restartTimer();
    onCameraRollSelect?.([asCaptured(photo)]);
  };

  // Must stay below all the hooks, since React needs them to run in the same order on each render.
  if (!isShown) return null;
  // Both follow the same share: at 0.5 the bar has half its height and half its negative margin.
  // The strip inside keeps its full height, so its items are uncovered instead of squeezed.
  const size = {
    height: Animated.multiply(share, BAR_HEIGHT),
    marginVertical: Animated.multiply(share, -Padding.TINY),
  };
  return (
    <Animated.View testID={testID} style={[styles.bar, size]}>
      <Strip
        onScroll={restartTimer}
        style={styles.strip}
        contentContainerStyle={[styles.items, { paddingLeft: indent }]}
      >
        {selectors.map((selector) => (
          <View key={selector.title} style={styles.item}>
            <Text aria-hidden allowFontScaling={false} style={[styles.title, !isLight && styles.onDark]}>
              {selector.title}
            </Text>
            <ImageButton
              withShadow
              label={selector.title}
              testID={`${testID}#${selector.title}`}
              source={selector.imageSource}
              width={selector.width}
              height={selector.height}
              onPress={() => choose(selector)}
            />
          </View>
        ))}
        {photos.map((photo, index) => (
          <CameraRollThumbnail key={photo.uri} image={photo} index={index} onPress={pick} />
        ))}
      </Strip>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: { overflow: 'hidden' },
  strip: { flexShrink: 0, height: BAR_HEIGHT },
  items: { alignItems: 'flex-end', paddingBottom: 4 * Padding.TINY },
  item: { alignItems: 'center', marginRight: 2 * Padding.SMALL },
  title: { ...FontStyle.TEXT_SMALL, marginBottom: Padding.TINY, color: Color.BLACK(80) },
  onDark: { color: Color.WHITE },
});
