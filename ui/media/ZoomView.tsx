import {
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ResumableZoom, type ResumableZoomRefType } from 'react-native-zoom-toolkit';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { listenToWheelZoom, separateDragFromClick } from '@/platform/input/pointer';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTaps } from './parts/useTaps';
import { MAX_SCALE, type Point, type Transform, toContent, zoomAbout } from './parts/zoom';

const DOUBLE_TAP_SCALE = 2.5;
/** How far a finger may slide in a tap. */
const TAP_DRIFT = 10;
/** A long press means nothing here, and must not end a pan that begins late. */
const NEVER = 60 * 60 * 1000;

const STEP = 1.5;
const ZOOM_BY_KEY: Partial<Record<string, number>> = { '+': STEP, '=': STEP, '-': 1 / STEP, '0': 0 };
const PAN = 60;
const PAN_BY_KEY: Partial<Record<string, Point>> = {
  ArrowLeft: { x: PAN, y: 0 },
  ArrowRight: { x: -PAN, y: 0 },
  ArrowUp: { x: 0, y: PAN },
  ArrowDown: { x: 0, y: -PAN },
};

export type ZoomViewHandle = { reset: () => void };

type Props = {
  /** The area in which the content shows. Another width, as after a turn of the phone, ends the zoom. */
  width: number;
  height: number;
  /** The content is as wide as the area, and centred in it if its height is another. */
  contentHeight?: number;
  /** What is shown, for a screen reader. */
  label: string;
  /** A single tap. `x` and `y` are measured in the content at its own size, `pageY` on the screen. */
  onTap?: (tap: Point & { pageY: number }) => void;
  /** Each step of a zoom or pan, whatever causes it. The last step back has a scale of exactly 1. */
  onMove?: (scale: number) => void;
  /** Only to look at: fields and buttons belong over the view. */
  children: ReactNode;
  testID?: string;
  ref?: Ref<ZoomViewHandle>;
};

/**
 * Zooms by pinch, double tap, wheel and the keys +, - and 0. While zoomed it pans by drag and arrow keys; until then it
 * leaves those to the list around it. Where the wheel has something to scroll, it zooms with Control held.
 */
export function ZoomView({
  width,
  height,
  contentHeight = height,
  label,
  onTap,
  onMove,
  children,
  testID,
  ref,
}: Props) {
  const area = useRef<View>(null);
  const content = useRef<ResumableZoomRefType>(null);
  const transform = useSharedValue<Transform>({ scale: 1, translateX: 0, translateY: 0 });
  const [isZoomed, setZoomed] = useState(false);

  const zoomBy = useLatest((factor: number, at?: Point, animated?: boolean) => {
    const now = content.current?.getState();
    if (now) content.current?.setTransformState(zoomAbout(now, now.scale * factor, at), animated ?? false);
  });
  const panBy = ({ x, y }: Point) => {
    const { scale, translateX, translateY } = transform.get();
    content.current?.setTransformState(
      { scale, translateX: translateX + x, translateY: translateY + y },
      false,
    );
  };
  const tap = (at: Point, pageY: number) => {
    const now = content.current?.getState();
    if (now) onTap?.({ ...toContent(now, at), pageY });
  };
  const hearTap = useTaps<Point & { absoluteY: number }>({
    onTap: (at) => tap(at, at.absoluteY),
    onDoubleTap: (at) => zoomBy(isZoomed ? 0 : DOUBLE_TAP_SCALE, at, true),
  });
  const tapMiddle = () =>
    area.current?.measureInWindow((_x, top) => tap({ x: width / 2, y: height / 2 }, top + height / 2));
  const report = useLatest((scale: number) => {
    setZoomed(scale !== 1);
    onMove?.(scale);
  });

  useAnimatedReaction(
    () => transform.get(),
    (now, before) => {
      if (!before) return;
      const hasPanned = now.translateX !== before.translateX || now.translateY !== before.translateY;
      if (now.scale !== before.scale || hasPanned) scheduleOnRN(report, now.scale);
    },
  );
  useImperativeHandle(ref, () => ({ reset: () => content.current?.reset() }), []);
  useEffect(() => separateDragFromClick(area.current), []);
  useEffect(() => listenToWheelZoom(area.current, zoomBy), [zoomBy]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a pan made at one width is out of bounds at another
  useEffect(() => content.current?.reset(false), [width]);

  const taps = Gesture.Tap().withTestId('tap').runOnJS(true).maxDistance(TAP_DRIFT).onStart(hearTap);

  // Enter and Space are taps to the gesture kit.
  const onKeyDown = (event: KeyboardEvent) => {
    const factor = ZOOM_BY_KEY[event.key];
    const pan = isZoomed && PAN_BY_KEY[event.key];
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    if (factor !== undefined) zoomBy(factor);
    else if (pan) panBy(pan);
    else return;
    event.preventDefault();
    event.stopPropagation();
  };
  const inBrowser: object = { role: 'group', tabIndex: 0, 'aria-keyshortcuts': 'Plus - 0', onKeyDown };
  const onPhone: ViewProps = {
    accessible: true,
    role: 'img',
    accessibilityActions: [
      { name: 'activate' },
      { name: 'zoomIn', label: t('controls.zoomIn') },
      { name: 'zoomOut', label: t('controls.zoomOut') },
    ],
    onAccessibilityAction: ({ nativeEvent: { actionName } }) =>
      actionName === 'activate' ? tapMiddle() : zoomBy(actionName === 'zoomIn' ? STEP : 1 / STEP),
  };

  return (
    <GestureDetector gesture={taps} touchAction={isZoomed ? 'none' : 'manipulation'}>
      <View
        ref={area}
        collapsable={false}
        testID={testID}
        aria-label={label}
        style={[styles.area, { width, height }]}
        {...(isWeb ? inBrowser : onPhone)}
      >
        <ResumableZoom
          ref={content}
          maxScale={MAX_SCALE}
          scaleMode="clamp"
          panEnabled={isZoomed}
          tapsEnabled={false}
          longPressDuration={NEVER}
          onUpdate={({ scale, translateX, translateY }) => {
            'worklet';
            transform.set({ scale, translateX, translateY });
          }}
        >
          <View style={[{ width, height: contentHeight }, isWeb && (isZoomed ? PANNED : SCROLLED_PAST)]}>
            {children}
          </View>
        </ResumableZoom>
      </View>
    </GestureDetector>
  );
}

/** Where gestures are recognised, a browser lets no finger scroll. Within a scrolling element it does so again. */
const SCROLLED_PAST: object = { overflow: 'auto', scrollbarWidth: 'none' };
const PANNED: object = { overflow: 'clip', cursor: 'grab' };

const styles = StyleSheet.create({ area: { overflow: 'hidden', outlineOffset: -2 } });
