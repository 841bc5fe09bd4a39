import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { getFrame, isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { playHaptic } from '@/platform/system/haptics';
import { SheetScroller } from '@/ui/components/SheetScroller';
import { HapticFeedback } from '@/ui/device/haptics';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, Padding } from '@/ui/tokens';

export const SHEET_RADIUS = 36;
export const HEADING_HEIGHT = 52;
/** A heading with an icon above its text. */
export const TALL_HEADING_HEIGHT = 92;
export const SHEET_BOTTOM_PADDING = 5 * Padding.SMALL;

const BACKDROP_FADE = 800;

/** A rest offset that leaves so much of the backdrop in view above a long sheet. */
export const leavingAbove = (backdrop: number) => (height: number) =>
  Math.min(height, getFrame().height - backdrop);
export const belowBackdrop = leavingAbove(140);

type Props = {
  visible: boolean;
  /** A tap above the sheet, Escape, or a drag below the close line. Without it only the sheet's own buttons close it. */
  onDismiss?: () => void;
  /** A drag that leaves less of the sheet in view dismisses it, after `closeDelay` milliseconds. */
  closeLine?: number;
  closeDelay?: number;
  /** How much of a sheet of this height is shown at first. All of it, by default. */
  restOffset?: (height: number) => number;
  /** A drag was released so many points above the rest offset. */
  onPullUp?: (distance: number) => void;
  /** The light impact as the sheet rises. "always" does not ask the user's setting. */
  haptic?: boolean | 'always';
  /** Floats directly above the sheet and moves with it. */
  above?: ReactNode;
  /** The sheet's name for a screen reader. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
};

/** Mounted anew for each showing. The scroll offset is the part of the sheet that shows. */
function ScrollingSheet({
  onDismiss,
  closeLine = HEADING_HEIGHT + SHEET_BOTTOM_PADDING,
  closeDelay = 0,
  restOffset = (height) => height,
  onPullUp,
  haptic = true,
  above,
  label,
  style,
  testID,
  children,
}: Omit<Props, 'visible'>) {
  const [height, setHeight] = useState(0);
  const sheet = useKeyboardFocus(onDismiss);
  const closing = useRef(false);
  const systemBar = useSystemBar();
  const rest = height && restOffset(height);

  const closeIfLow = (offset: number) => {
    // A sheet that rests at or below its close line must still be pulled down to close.
    if (closing.current || offset - systemBar >= Math.min(closeLine, rest - 1)) return;
    closing.current = true;
    if (closeDelay) setTimeout(() => onDismiss?.(), closeDelay);
    else onDismiss?.();
  };

  const scroll = useScrollRest({
    onRelease: (offset, stopsAt) => {
      if (offset - systemBar > rest) onPullUp?.(offset - systemBar - rest);
      closeIfLow(Math.min(offset, stopsAt));
    },
    onRest: closeIfLow,
  });

  const rise = useEffectEvent((offset: number) => {
    if (haptic === 'always') playHaptic('impactLight');
    else if (haptic) HapticFeedback.trigger('impactLight');
    // A browser scrolls to what is typed, and that would end the rise.
    const holdsField = isWeb && (sheet.current as unknown as Element).querySelector('input');
    scroll.ref.current?.scrollTo({ y: offset + systemBar, animated: !holdsField });
  });
  useEffect(() => {
    if (rest) rise(rest);
  }, [rest]);
  // A browser reports a layout two frames late, but tells it at once when asked.
  useLayoutEffect(() => {
    if (isWeb && sheet.current) setHeight(sheet.current.getBoundingClientRect().height);
  }, [sheet]);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setHeight((known) => (Math.abs(layout.height - known) > 1 ? layout.height : known));

  return (
    <SheetScroller
      {...scroll}
      testID={testID}
      onDismiss={onDismiss}
      scrollEnabled={Boolean(onDismiss) || height > getFrame().height}
    >
      <View ref={sheet} testID="PopupSheet" role="group" aria-label={label} onLayout={measure}>
        {above}
        <View style={[styles.sheet, style]}>{children}</View>
      </View>
      <View style={{ height: systemBar, backgroundColor: groundOf(style) }} />
    </SheetScroller>
  );
}

const groundOf = (style: Props['style']) => StyleSheet.flatten([styles.sheet, style]).backgroundColor;

/** The bottom sheet that every popup is drawn on: it dims the screen, rises, can be dragged, and takes Back. */
export function PopupSheet({ visible, ...sheet }: Props) {
  // Outlives a showing: a sheet that stays mounted finds the screen dimmed at once the next time.
  const dimming = useAnimatedValue(0);
  const dim = () =>
    Animated.timing(dimming, { toValue: 1, duration: BACKDROP_FADE, ...NATIVE_DRIVER }).start();

  return (
    <ModalLayer visible={visible} label={sheet.label || t('pion.options')} onShow={dim}>
      <Animated.View style={[styles.backdrop, { opacity: dimming }]} />
      <ScrollingSheet {...sheet} />
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK_50 },
  sheet: {
    backgroundColor: Color.WHITE,
    borderTopLeftRadius: SHEET_RADIUS,
    borderTopRightRadius: SHEET_RADIUS,
  },
});
