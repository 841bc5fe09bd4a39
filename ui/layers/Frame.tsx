import { type ReactNode, useLayoutEffect } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { getFrame, isWeb, MAX_FRAME_WIDTH } from '@/core/config';
import { GestureRoot } from '@/platform/input/gestures';
import { useTapFilter } from '@/platform/input/pointer';
import { TELLS_TOUCHES } from '@/platform/input/scrolling';
import { useFontsReady } from '@/platform/system/fonts';
import { appFonts } from '../icons/fonts';
import { useIsPanMode } from '../keyboard/panMode';
import { Color } from '../tokens';
import { doubleTapFilter } from './doubleTap';
import { bringToFront, RootContext, type RootName } from './roots';

/** Android draws the app from edge to edge and leaves its window as it is, but screens count on it to shrink. */
const MAKES_WAY_FOR_KEYBOARD = !isWeb;

/** A browser tells the true ones in the same turn. With none to begin with, nothing would be drawn until the next. */
const FIRST_METRICS = {
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
  frame: { x: 0, y: 0, ...getFrame() },
};

type Props = { root?: RootName; children: ReactNode };

/** The ground that everything is drawn on: the whole screen of a phone, a phone's width of a browser window. */
export function Frame({ root = 'vorla', children }: Props) {
  const canDraw = useFontsReady(appFonts);
  const makesWay = !useIsPanMode() && MAKES_WAY_FOR_KEYBOARD;

  const tapFilter = useTapFilter(doubleTapFilter);

  useLayoutEffect(() => {
    bringToFront(root);
    return () => bringToFront('vorla');
  }, [root]);

  const isOverOtherApp = root === 'vorlaShare';
  return (
    <RootContext value={root}>
      <GestureRoot
        style={[styles.window, isOverOtherApp && styles.seeThrough]}
        onTouchStart={isWeb ? undefined : () => bringToFront(root)}
      >
        <KeyboardAvoidingView
          behavior={makesWay ? 'padding' : undefined}
          style={[styles.frame, isOverOtherApp && styles.seeThrough]}
          {...TELLS_TOUCHES}
          {...tapFilter}
        >
          <SafeAreaProvider initialMetrics={isWeb ? FIRST_METRICS : undefined}>
            {canDraw ? children : null}
          </SafeAreaProvider>
        </KeyboardAvoidingView>
      </GestureRoot>
    </RootContext>
  );
}

const styles = StyleSheet.create({
  seeThrough: { backgroundColor: Color.TRANSPARENT },
  window: { flex: 1, alignItems: 'center', backgroundColor: '#E4E2DC' },
  frame: {
    flex: 1,
    width: '100%',
    maxWidth: isWeb ? MAX_FRAME_WIDTH : undefined,
    overflow: 'hidden',
    backgroundColor: Color.WHITE,
  },
});
