import BottomSheet, { BottomSheetScrollView } from '@gorhom/bottom-sheet';
import {
  type FocusEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { listenToEscape, offerFocus } from '@/platform/input/focus';
import { separateDragFromClick } from '@/platform/input/pointer';
import { NEVER_SCROLLED } from '@/platform/input/scrolling';
import { steppable } from '@/ui/buttons/steppable';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { sheetStyles } from './parts/sheetStyles';

/** The part of each snap point that the handle takes. */
export const SHEET_HANDLE_HEIGHT = 24;

const SLIDE = { duration: 250, easing: Easing.out(Easing.cubic) };
const DRAG_START = 8;

/**
 * Until its first rest the package may insist on the stop at which it was mounted. If it was sent elsewhere by then,
 * it is `redirected`: what it tells is passed over, and it is sent again when it rests.
 */
type Phase = 'closed' | 'opening' | 'redirected' | 'open';

export type SnapSheetHandle = {
  /** Slides to the snap point of this index; 0 closes. */
  snapTo: (index: number) => void;
};

type Props = {
  /** The heights at which it rests, the first of them 0. Android's navigation bar is added to them. */
  snapPoints: number[];
  initialIndex?: number;
  /** It was closed, and begins to open. Not called for `initialIndex`. */
  onOpenStart?: () => void;
  /** Called once for each closing. */
  onCloseEnd?: () => void;
  /** Each step of its travel: 0 at the highest snap point, 1 when closed. */
  onPositionChange?: (position: number) => void;
  /** Rides on its top edge. */
  above?: ReactNode;
  /** Mounted only while it is open. They scroll if they do not fit at the highest point, or in the parent. */
  children: ReactNode;
  testID?: string;
  ref?: Ref<SnapSheetHandle>;
};

/** A sheet over the bottom of its parent that is dragged from height to height, while the rest stays in use. */
export function SnapSheet({
  snapPoints,
  initialIndex = 0,
  onOpenStart,
  onCloseEnd,
  testID,
  ref,
  ...others
}: Props) {
  const sheet = useRef<BottomSheet>(null);
  const layer = useRef<View>(null);
  const phase = useRef<Phase>(initialIndex > 0 ? 'opening' : 'closed');
  const [hasRoom, setHasRoom] = useState(true);
  const [isShown, setShown] = useState(initialIndex > 0);
  const [goal, setGoal] = useState(initialIndex);
  const [lastOpened, setLastOpened] = useState(initialIndex);

  // A stop is a place among the different heights, lowest first. Stop 0 is closed.
  const heights = [...new Set(snapPoints)].sort((a, b) => a - b);
  const stopOf = (index: number) => heights.indexOf(snapPoints[Math.min(index, snapPoints.length - 1)] ?? 0);
  const indexOf = (stop: number) => snapPoints.indexOf(heights[stop] ?? 0);

  const slideTo = (stop: number) =>
    stop === 0 ? sheet.current?.close() : sheet.current?.snapToIndex(stop - 1);
  const snapTo = (index: number) => {
    const stop = stopOf(index);
    setGoal(index);
    slideTo(stop);
    if (stop > 0) setLastOpened(index);
    if (phase.current === 'opening') phase.current = 'redirected';
    if (phase.current !== 'closed' || stop === 0) return;
    phase.current = 'opening';
    setShown(true);
    onOpenStart?.();
  };
  useImperativeHandle(ref, () => ({ snapTo }));

  // By the clock, as the sheet tells of no closing that was cut short, by the keyboard or before it was laid out.
  const finish = () => {
    phase.current = 'closed';
    setShown(false);
    onCloseEnd?.();
  };
  useTimeout(finish, isShown && stopOf(goal) === 0 ? SLIDE.duration : null);

  const reach = (stop: number) => {
    if (phase.current !== 'redirected' && layer.current?.offsetHeight !== 0) setGoal(indexOf(stop));
  };
  const rest = useLatest(() => {
    if (phase.current === 'redirected') slideTo(stopOf(goal));
    if (phase.current !== 'closed') phase.current = 'open';
  });
  // On a browser's hidden screen all heights are 0, which the package takes for the lowest stop. So it starts afresh.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    setHasRoom(layout.height > 0);
    if (hasRoom || stopOf(goal) === 0) return;
    phase.current = 'opening';
    setLastOpened(goal);
  };
  const close = useLatest(() => snapTo(0));

  useEffect(() => separateDragFromClick(layer.current), []);
  useEffect(() => (isShown ? listenToEscape(layer.current, close) : undefined), [isShown, close]);

  return (
    <View ref={layer} testID={testID} style={styles.layer} onLayout={measure}>
      {isShown && hasRoom && (
        <Sheet
          {...others}
          ref={sheet}
          heights={heights}
          stop={stopOf(goal)}
          opensTo={stopOf(lastOpened)}
          onStep={(stop) => snapTo(indexOf(stop))}
          onReach={reach}
          onRest={rest}
        />
      )}
    </View>
  );
}

type SheetProps = Pick<Props, 'above' | 'children' | 'onPositionChange'> & {
  heights: number[];
  stop: number;
  /** The open stop that was last asked for. The package slides to each new one, so no drag or closing may change it. */
  opensTo: number;
  /** Keys or a screen reader ask for this stop. */
  onStep: (stop: number) => void;
  /** It is at this stop, or slides to it. */
  onReach: (stop: number) => void;
  onRest: () => void;
  ref: Ref<BottomSheet>;
};

function Sheet({
  heights,
  stop,
  opensTo,
  onStep,
  onReach,
  onRest,
  onPositionChange,
  above,
  children,
  ref,
}: SheetProps) {
  const top = heights.length - 1;
  const systemBar = useSystemBar();
  const body = useRef<View>(null);
  // The package counts from the lowest open height, and calls closed -1.
  const index = useSharedValue(-1);
  const edge = useSharedValue(0);
  const onEdge = useAnimatedStyle(() => ({
    opacity: Math.min(1, index.get() + 1),
    transform: [{ translateY: edge.get() }],
  }));

  const follow = useLatest((at: number) => {
    // A drag that ends just at a stop is followed by no slide, and the package says nothing of it.
    if (Number.isInteger(at)) onReach(at);
    onPositionChange?.(1 - interpolate(at, [...heights.keys()], heights) / Math.max(...heights));
  });
  useAnimatedReaction(
    () => index.get(),
    (now, before) => {
      if (before !== null && now !== before) scheduleOnRN(follow, now + 1);
    },
  );

  useEffect(() => offerFocus(body.current), []);

  const handle = steppable('slider', {
    label: t('controls.sheetHeight'),
    min: 0,
    max: top,
    now: stop,
    text: t('controls.place', { place: stop, count: top }),
    onChange: onStep,
  });
  // What Tab has reached may lie below the screen.
  const riseToFocus = ({ target }: FocusEvent) => stop > 0 && target.matches(':focus-visible') && onStep(top);

  return (
    <>
      <BottomSheet
        ref={ref}
        index={Math.max(0, opensTo - 1)}
        snapPoints={heights.slice(1).map((height) => height + systemBar)}
        animatedIndex={index}
        animatedPosition={edge}
        animationConfigs={SLIDE}
        onAnimate={(_from, to) => onReach(to + 1)}
        // One that closed before it was laid out may still come to rest while the next one opens.
        onChange={() => body.current && onRest()}
        activeOffsetY={[-DRAG_START, DRAG_START]}
        enablePanDownToClose
        enableDynamicSizing={false}
        android_keyboardInputMode="adjustResize"
        accessible={false}
        accessibilityLabel={null}
        accessibilityRole={null}
        handleComponent={null}
        backgroundComponent={null}
        style={sheetStyles.panel}
        containerStyle={NEVER_SCROLLED}
      >
        <View ref={body} style={styles.body}>
          <View {...handle} style={[styles.handle, isWeb && GRABBED]}>
            <View style={sheetStyles.bar} />
          </View>
          <BottomSheetScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
            <View style={{ paddingBottom: systemBar }} {...(isWeb && { onFocus: riseToFocus as () => void })}>
              {children}
            </View>
          </BottomSheetScrollView>
        </View>
      </BottomSheet>
      {above && <Animated.View style={[styles.above, onEdge]}>{above}</Animated.View>}
    </>
  );
}

const GRABBED: object = { cursor: 'grab' };

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  body: { flex: 1 },
  handle: { height: SHEET_HANDLE_HEIGHT, justifyContent: 'center', borderRadius: 20, outlineOffset: -2 },
  above: { position: 'absolute', bottom: '100%', left: 0, right: 0, pointerEvents: 'box-none' },
});
