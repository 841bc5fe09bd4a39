import { useEffect, useEffectEvent, useState } from 'react';
import { LayoutAnimation, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { AnimationSource } from '@/ui/animations/animation';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { CachedImage } from '@/ui/components/CachedImage';
import {
  CENTRED,
  Color,
  FontStyle,
  getHexColorWithOpacity,
  ICON_BIG_MARGIN,
  ICON_BIG_RADIUS,
  ICON_BIG_SIZE,
  ICON_LARGE_MARGIN,
  ICON_LARGE_RADIUS,
  ICON_LARGE_SIZE,
  ICON_NORMAL_MARGIN,
  ICON_NORMAL_RADIUS,
  ICON_NORMAL_SIZE,
  ICON_SMALL_MARGIN,
  ICON_SMALL_RADIUS,
  ICON_SMALL_SIZE,
  type IconSize,
  Padding,
} from '@/ui/tokens';
import type { RowIconSource } from './types';

const slot = (edge: number, marginRight: number, borderRadius: number) => ({
  width: edge,
  height: edge,
  marginRight,
  borderRadius,
});

export const ICON_SLOTS = {
  big: slot(ICON_BIG_SIZE, ICON_BIG_MARGIN, ICON_BIG_RADIUS),
  large: slot(ICON_LARGE_SIZE, ICON_LARGE_MARGIN, ICON_LARGE_RADIUS),
  normal: slot(ICON_NORMAL_SIZE, ICON_NORMAL_MARGIN, ICON_NORMAL_RADIUS),
  small: slot(ICON_SMALL_SIZE, ICON_SMALL_MARGIN, ICON_SMALL_RADIUS),
};

/** How long the last picture of the animation stays. */
const LINGER = 500;

function PlayedOnce({ source, onDone }: { source: AnimationSource; onDone?: () => void }) {
  const [finished, setFinished] = useState(false);
  const giveWay = useEffectEvent(() => {
    onDone?.();
    LayoutAnimation.easeInEaseOut();
  });

  useEffect(() => {
    if (!finished) return;
    const timer = setTimeout(() => giveWay(), LINGER);
    return () => clearTimeout(timer);
  }, [finished]);

  return (
    <VectorAnimation source={source} onFinish={() => setFinished(true)} style={StyleSheet.absoluteFill} />
  );
}

type Props = {
  icon?: RowIconSource | null;
  counter?: number;
  color?: string | null;
  size?: IconSize;
  iconStyle?: StyleProp<ViewStyle>;
  /** The image is not kept on the device. */
  isShareModal?: boolean;
  animationSource?: AnimationSource;
  /** The animation plays in place of the icon. `onToggle` says that it has run. */
  toggled?: boolean;
  onToggle?: () => void;
};

/** The width of a digit, as a share of the font size. */
const DIGIT_WIDTH = 0.65;
/** How much of the slot's width the number may take. */
const COUNTER_SHARE = 0.7;

function counterSize(counter: number, size: IconSize) {
  const fitting = (COUNTER_SHARE * ICON_SLOTS[size].width) / (DIGIT_WIDTH * String(counter).length);
  return Math.min(fitting, size === 'small' ? 12 : FontStyle.CARD_TITLE_NORMAL.fontSize);
}

function StillIcon({ icon, counter, size = 'normal', isShareModal }: Props) {
  return (
    <>
      {icon && typeof icon === 'string' ? (
        <Text allowFontScaling={false} style={glyphs[size]}>
          {icon}
        </Text>
      ) : null}
      {icon && typeof icon !== 'string' ? (
        <CachedImage
          source={icon}
          cachePolicy={isShareModal ? 'none' : 'disk'}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {counter ? (
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          style={[styles.counter, { fontSize: counterSize(counter, size) }]}
        >
          {counter}
        </Text>
      ) : null}
    </>
  );
}

/** A square slot of a row: an image, an emoji, or a coloured square with a number. */
export function RowIcon(props: Props) {
  const { icon, color, size = 'normal', iconStyle, animationSource, toggled, onToggle } = props;
  const isGlyph = Boolean(icon) && typeof icon === 'string';
  const backgroundColor = color ? getHexColorWithOpacity(color, isGlyph ? 0.1 : 1) : Color.TRANSPARENT;
  const plays = toggled && animationSource;

  return (
    <View style={[styles.slot, ICON_SLOTS[size], iconStyle, { backgroundColor }]}>
      {/* Out of sight it stays: an image that is made anew leaves the slot empty for a moment. */}
      <View style={[StyleSheet.absoluteFill, CENTRED, plays && styles.hidden]}>
        <StillIcon {...props} />
      </View>
      {plays && <PlayedOnce source={animationSource} onDone={onToggle} />}
    </View>
  );
}

const glyphs = StyleSheet.create({
  big: { fontSize: 32, paddingLeft: Padding.MINIMAL },
  large: {},
  normal: { fontSize: 22, paddingLeft: Padding.MINIMAL / 2 },
  small: { fontSize: 12, paddingLeft: Padding.MINIMAL / 2 },
});

const styles = StyleSheet.create({
  slot: { overflow: 'hidden' },
  hidden: { display: 'none' },
  counter: { ...FontStyle.CARD_TITLE_NORMAL, lineHeight: undefined, color: Color.WHITE },
});
